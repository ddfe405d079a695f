// Shows the player what a milestone has made of a floor: the place with its new piece, how much faster it works now,
// and what else the level has brought. The floor itself gets the piece when the window is gone.
#include "engine/core/Templates.h"
#include "engine/widgets/Sprite.h"
#include "game/building/Place.h"
#include "game/SingletonManager.h"
#include "scene/BusinessDecoration.h"
#include "scene/Decoration.h"
#include "scene/ElevatorDecoration.h"
#include "scene/HallDecoration.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/Window.h"
#include "views/building/PaceText.h"
#include "views/common/ValueChange.h"

namespace game
{

namespace
{

class DecorationView final : public Window
{
    engine::Ref<BusinessDecoration> _Business;
    engine::Ref<HallDecoration> _Hall;
    engine::Ref<ElevatorDecoration> _Elevator;
    engine::Ref<engine::Label> _NameLabel, _PaceLabel, _WorthLabel;
    engine::Ref<engine::Sprite> _WorthIcon;
    ValueChange _Pace, _Worth;
    FIELDS(_Business, _Hall, _Elevator, _NameLabel, _PaceLabel, _WorthLabel, _WorthIcon, _Pace, _Worth)

    void OnShowWindow() override
    {
        Listen(); // also to who has held the button until now
        const auto& data = DataAs<DecorationViewData>();
        ShowPlace(data.BusinessType);
        ShowTexts(data.BusinessType, DecorationStage(data.DecorationLevel));
        const int level = Managers().Place(data.BusinessType).Level();
        _Pace.Show(PaceText(data.BusinessType, level - 1), PaceText(data.BusinessType, level));
        _Worth.Show(WorthText(data.BusinessType, level - 1), WorthText(data.BusinessType, level));
    }

    // Whichever way the window went.
    void OnDestroyWindow() override
    {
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
        _Business->Init(static_cast<int>(place));
        _Business->UpdateDecoration(true);
    }

    void ShowTexts(BusinessType place, const DecorationStage& stage) const
    {
        struct Texts
        {
            std::string_view name, pace, worth, icon;
        };
        const auto [name, pace, worth, icon] =
            place == BusinessType::Hall
                ? Texts{"HALL", "HallInfoView/CoolTime", "BusinessInfoView/HallEnterLabel", "icon/guests"}
            : place == BusinessType::Elevator
                ? Texts{"EL", "ElevatorInfoView/MoveSpeed", "BusinessInfoView/ElevatorLoadLabel", "icon/guests"}
                : Texts{"BI", "BusinessInfoView/PayTime", "BusinessInfoView/FoodPriceLabel", "cash"};
        LocalizationUtil::SetLocalize(*_NameLabel, fmt::format("Decoration_{}_{}", name, stage.IsWallNew() ? 1 : 2));
        LocalizationUtil::SetLocalize(*_PaceLabel, pace);
        LocalizationUtil::SetLocalize(*_WorthLabel, worth);
        _WorthIcon->SetSprite(icon);
    }
};
COMPONENT(DecorationView)

} // namespace

} // namespace game
