// Shows the player what a milestone has made of a floor: the place with its new piece, and how much faster it works.
// The floor itself gets the piece when the window is gone.
#include "engine/core/Templates.h"
#include "game/building/Place.h"
#include "game/SingletonManager.h"
#include "scene/BusinessDecoration.h"
#include "scene/Decoration.h"
#include "scene/ElevatorDecoration.h"
#include "scene/HallDecoration.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/building/PaceText.h"
#include "views/common/ValueChange.h"

namespace game
{

namespace
{

// Switches on the one of three decorations that fits the place in the record, brings it up to
// date, and sets the name of the new piece beside the old and the new pace. The place must have
// its new level before the window opens, because both paces are worked out from the current one.
// OnDestroyWindow then sends the message that names the place.
class DecorationView final : public WindowBase
{
    engine::Ref<BusinessDecoration> _Business;
    engine::Ref<HallDecoration> _Hall;
    engine::Ref<ElevatorDecoration> _Elevator;
    engine::Ref<engine::Label> _NameLabel, _PaceLabel;
    ValueChange _Pace;
    FIELDS(_Business, _Hall, _Elevator, _NameLabel, _PaceLabel, _Pace)

    void OnShowWindow() override
    {
        Listen(); // also to who has held the button until now
        const auto& data = DataAs<DecorationViewData>();
        ShowPlace(data.BusinessType);
        ShowTexts(data.BusinessType, DecorationStage(data.DecorationLevel));
        const auto& place = Managers().Place(data.BusinessType);
        // The old pace is that of one level below: a place that has just reached 25 compares 24
        // with 25.
        _Pace.Show(PaceText(place, place.Level() - 1), PaceText(place, place.Level()));
    }

    // Whichever way the window went.
    void OnDestroyWindow() override
    {
        // Without a record there is no place to name, and DataAs would have nothing to read.
        if (HasData())
            MessageManager::Instance().SendMessage(MessageName::CloseDecorationView,
                                                   DataAs<DecorationViewData>().BusinessType);
    }

    void ShowPlace(BusinessType place) const
    {
        const bool isHall = place == BusinessType::Hall;
        const bool isElevator = place == BusinessType::Elevator;
        _Hall->Host().SetActive(isHall);
        _Elevator->Host().SetActive(isElevator);
        _Business->Host().SetActive(!isHall && !isElevator);
        if (isHall)
            return _Hall->UpdateDecoration(true);
        if (isElevator)
            return _Elevator->UpdateDecoration(true);
        // A business has to learn its floor before it can update; hall and elevator exist once and
        // need no number.
        _Business->Init(static_cast<int>(place));
        _Business->UpdateDecoration(true);
    }

    void ShowTexts(BusinessType place, const DecorationStage& stage) const
    {
        // Picks the part of the key and the label of the pace together. A business with a new wall
        // gets Decoration_BI_1, and with another piece Decoration_BI_2.
        const auto [name, pace] = place == BusinessType::Hall       ? std::pair("HALL", "HallInfoView/CoolTime")
                                  : place == BusinessType::Elevator ? std::pair("EL", "ElevatorInfoView/MoveSpeed")
                                                                    : std::pair("BI", "BusinessInfoView/PayTime");
        LocalizationUtil::SetLocalize(*_NameLabel, fmt::format("Decoration_{}_{}", name, stage.IsWallNew() ? 1 : 2));
        LocalizationUtil::SetLocalize(*_PaceLabel, pace);
    }
};
COMPONENT(DecorationView)

} // namespace

} // namespace game
