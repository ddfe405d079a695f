#include "views/main/BottomBar.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/directors/CardManager.h"
#include "game/shop/ShopManager.h"
#include "game/shop/SpinDataManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "guide/GuideManager.h"
#include "ui/ShopViewUtil.h"
#include "ui/WindowControlUtil.h"
#include "views/common/FeatureUtil.h"
#include "views/common/NormalWindowUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<BottomBar> bottomBar("BottomBar");

// An event map can always be left.
bool CanTravel()
{
    return SceneLevelManager::Instance().IsEvent() || GameStateManager::Instance().UnlockMap();
}

auto IsShown(WindowID window)
{
    return [window] { return WindowControlUtil::HasShowWindow(window); };
}

} // namespace

void BottomBar::Bind(engine::Fields& fields)
{
    fields("_BuildingBtn", _BuildingBtn)("_CollectionBtn", _CollectionBtn)("_StoreBtn", _StoreBtn)("_MapBtn", _MapBtn);
}

void BottomBar::OnItemInit()
{
    const auto toggleStore = []
    {
        // The shop stays open while a tutorial shows its boxes.
        const bool isNeeded = GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OpenBoxGuide);
        if (!isNeeded || !WindowControlUtil::HasShowWindow(WindowID::ShopView))
            TogglePage(WindowID::ShopView, std::make_shared<ShopViewData>(ShopViewItemType::Default));
    };
    const auto toggleMap = []
    {
        if (CanTravel())
            TogglePage(WindowID::MapView);
        else
            FeatureUtil::ShowLockedToast(GameStateManager::Instance().UnlockConfig().JapanMap);
    };
    SetPress(_BuildingBtn, [] { NormalWindowUtil::CloseNormalWindowsOnWindowShow(WindowID::MainView); });
    AddPage(
        _CollectionBtn, [this] { OnCollectionClick(); }, IsShown(WindowID::CollectionView));
    AddPage(_StoreBtn, toggleStore, IsShown(WindowID::ShopView));
    AddPage(_MapBtn, toggleMap, IsShown(WindowID::MapView));
    UpdateSelection();
    UpdateLocks();
    UpdateShopRedDot();
    UpdateCollectionRedDot();
}

void BottomBar::OnItemUpdate()
{
    if (tick.IsDue())
        UpdateShopRedDot();
}

std::vector<MessageName> BottomBar::AddMessage()
{
    using enum MessageName;
    return {UnlockAction, BiCardNumChange, DirectorNumChange,     DiamondChange,
            OnWindowShow, OnWindowClose,   SwitchKitchenShowState};
}

void BottomBar::HandleMessage(const MessageBody& message)
{
    switch (message.name)
    {
    case MessageName::UnlockAction:
        return UpdateLocks();
    case MessageName::OnWindowShow:
    case MessageName::OnWindowClose:
    case MessageName::SwitchKitchenShowState:
        return UpdateSelection();
    case MessageName::BiCardNumChange:
    case MessageName::DirectorNumChange:
    case MessageName::DiamondChange:
        return UpdateCollectionRedDot();
    default:
        return;
    }
}

void BottomBar::SetPress(engine::Ref<BottomTab> tab, std::function<void()> press)
{
    const auto handler = [press = std::move(press)](auto&)
    {
        if (!GuideManager::Instance().CanClickBtn() || SpinDataManager::Instance().InSpinAnim())
            return;
        SoundManager::Instance().PlayBtnClip();
        press();
    };
    engine::Button::Of(tab->Host()).SetClick(handler);
}

void BottomBar::AddPage(engine::Ref<BottomTab> tab, std::function<void()> press, std::function<bool()> isOpen)
{
    SetPress(tab, std::move(press));
    pages.push_back({tab, std::move(isOpen)});
}

void BottomBar::TogglePage(WindowID page, std::shared_ptr<BaseWindowContextData> context)
{
    if (WindowControlUtil::HasShowWindow(page))
        return WindowControlUtil::CloseWindow(page);
    if (FeatureUtil::IsMissing(page))
        return;
    WindowControlUtil::ShowWindow(page, std::move(context));
    NormalWindowUtil::CloseNormalWindowsOnWindowShow(page);
}

void BottomBar::OnCollectionClick() const
{
    const auto& features = GameStateManager::Instance();
    if (!features.UnlockCardSystem())
        return FeatureUtil::ShowLockedToast(features.UnlockConfig().Collection);
    _CollectionBtn->SetUnlockAnim(false);
    TogglePage(WindowID::CollectionView);
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickCollectionButton);
}

void BottomBar::UpdateSelection() const
{
    bool anyOpen = false;
    for (const auto& [tab, isOpen] : pages)
    {
        const bool selected = isOpen();
        tab->SetSelected(selected);
        anyOpen |= selected;
    }
    _BuildingBtn->SetSelected(!anyOpen);
}

void BottomBar::UpdateLocks() const
{
    const auto& features = GameStateManager::Instance();
    _CollectionBtn->SetLocked(!features.UnlockCardSystem());
    _MapBtn->SetLocked(!CanTravel());
    if (features.UnlockingCardSystem())
        _CollectionBtn->SetUnlockAnim(true);
    if (features.UnlockingMap())
        _MapBtn->SetUnlockAnim(true); // until the player has been there
}

void BottomBar::UpdateShopRedDot() const
{
    _StoreBtn->SetRedDot(SingletonManager::Instance().ShopManager().ShopBoxController().FreeBoxReady());
}

void BottomBar::UpdateCollectionRedDot() const
{
    _CollectionBtn->SetRedDot(SingletonManager::Instance().CardManager().ShowRedDot());
}

} // namespace game
