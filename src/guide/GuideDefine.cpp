/*
 * Turns the table of steps into GuideDefine records, one for each row, and hands them out by
 * group. The table is made at the first call of GetGuideConfig and then kept, so GuideBase can
 * hold a reference to its steps.
 */
#include "guide/GuideDefine.h"

#include "config/ReadTable.h"

namespace game
{

namespace
{

template <class E> void ReadName(const CSVRecord& row, std::string_view column, E& member)
{
    row.Parse(column,
              [&member](std::string_view cell)
              {
                  // A name that the enum does not have throws, with the cell in its text, instead
                  // of leaving the default value in the step unnoticed.
                  const auto value = engine::ParseEnum<E>(cell);
                  if (!value)
                      throw std::invalid_argument(fmt::format("there is no '{}'", cell));
                  member = *value;
              });
}

} // namespace

void GuideDefine::Read(const CSVRecord& row)
{
    ReadName(row, "group", Group);
    ReadName(row, "type", GuideType);
    ReadName(row, "mood", GuideEmoji);
    row("step", StepName)("text", IntroContent)("target", ClickObjName)("light", MaskTargetObjName)("radius",
                                                                                                    MaskRadius);
    row("offset", MaskOffset)("static", MaskIsStatic)("action", GuideLogicName);
    row("no_mask", NoNeedMask)("pause", PausesBuilding)("wait", Wait);
}

const GuideConfig& GetGuideConfig(GuideGroup group)
{
    static const CommonTable<std::map<GuideGroup, GuideConfig>> steps{"Common/Guide_Step"};
    return steps().at(group);
}

} // namespace game
