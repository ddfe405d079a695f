#include "views/building/DecorationView.h"

#include "engine/core/Templates.h"
#include "game/economy/BusinessDataManager.h"
#include "game/economy/ElevatorManager.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/MessageManager.h"
#include "views/building/PaceText.h"
#include "views/common/CloseButtons.h"

namespace game
{

namespace
{

const engine::ComponentType<DecorationView> decorationView("DecorationView");

int LevelOf(BusinessType place)
{
    auto& managers = SingletonManager::Instance();
    return BusinessTypeUtil::IsHall(place)       ? managers.HallManager().HallLevel()
           : BusinessTypeUtil::IsElevator(place) ? managers.ElevatorManager().CurElevatorLevel()
                                                 : managers.BiDataManager().GetBiLevel(place);
}

} // namespace

void DecorationView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CloseBtn", _CloseBtn)("_ClaimBtn", _ClaimBtn)("_NameLabel", _NameLabel);
    fields("_Business", _Business)("_Hall", _Hall)("_Elevator", _Elevator)("_PaceLabel", _PaceLabel)("_Pace", _Pace);
}

void DecorationView::OnShowWindow(BaseWindowContextData* context)
{
    const auto& data = DataAs<DecorationViewData>(context);
    place = data.BusinessType;
    SetCloseButtons(*this, {_CloseBtn, _ClaimBtn});
    ShowPlace();
    ShowTexts(DecorationStage(data.DecorationLevel));
    const int level = LevelOf(place);
    _Pace.Show(PaceText(place, level - 1), PaceText(place, level));
}

// Whichever way the window went.
void DecorationView::OnDestroyWindow()
{
    MessageManager::Instance().SendMessage(MessageName::CloseDecorationView, place);
}

void DecorationView::ShowPlace() const
{
    const bool isHall = BusinessTypeUtil::IsHall(place);
    const bool isElevator = BusinessTypeUtil::IsElevator(place);
    _Hall->Host().SetActive(isHall);
    _Elevator->Host().SetActive(isElevator);
    _Business->Host().SetActive(!isHall && !isElevator);
    if (isHall)
        return _Hall->UpdateDecoration(true);
    if (isElevator)
        return _Elevator->UpdateDecoration(true);
    _Business->Init(static_cast<int>(place));
    _Business->UpdateDecoraSpr(true);
}

void DecorationView::ShowTexts(const DecorationStage& stage) const
{
    struct Texts
    {
        std::string_view name, pace;
    };
    const auto [name, pace] = BusinessTypeUtil::IsHall(place)       ? Texts{"HALL", "HallInfoView/CoolTime"}
                              : BusinessTypeUtil::IsElevator(place) ? Texts{"EL", "ElevatorInfoView/MoveSpeed"}
                                                                    : Texts{"BI", "BusinessInfoView/PayTime"};
    LocalizationUtil::SetLocalize(*_NameLabel, fmt::format("Decoration_{}_{}", name, stage.IsWallNew() ? 1 : 2));
    LocalizationUtil::SetLocalize(*_PaceLabel, pace);
}

} // namespace game
