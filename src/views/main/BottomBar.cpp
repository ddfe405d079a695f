// The bar at the foot of the main screen. Each button opens its page, or closes it when it is open. A dot says where
// something waits for the player. Event maps have no kitchen and no event button.
#include "engine/core/Templates.h"
#include "engine/widgets/Touch.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/TimeManager.h"
#include "game/building/GameStateManager.h"
#include "game/collections/CardManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/maps/SceneLevelManager.h"
#include "game/orders/OrderManager.h"
#include "game/shop/ShopBoxController.h"
#include "game/SingletonManager.h"
#include "game/spin/SpinDataManager.h"
#include "guide/GuideManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/CollectionViewUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/main/BottomTab.h"

namespace game
{

namespace
{

// An event map can always be left.
bool CanTravel()
{
    return SceneLevelManager::Instance().IsEvent() || GameStateManager::Instance().UnlockMap();
}

// A page that is shown is closed, whichever opener it has. Collection and shop have openers of
// their own that are told where the player came from; other pages go through the plain ShowWindow.
void TogglePage(WindowID page)
{
    if (WindowControlUtil::HasShowWindow(page))
        WindowControlUtil::CloseWindow(page);
    else if (page == WindowID::CollectionView)
        CollectionViewUtil::ShowCollectionView(PageFrom::manager);
    else if (page == WindowID::ShopView)
        ShopViewUtil::ShowShopView(ShopViewItemType::Default, PageFrom::store);
    else
        WindowControlUtil::ShowWindow(page);
}

// The shop stays open while a tutorial shows its boxes.
bool IsShopNeeded()
{
    // Both halves count: while the shop is still closed the button must work, or it could not be
    // opened from here during the tutorial; once it is open, a press would close it, and the lock
    // on the button prevents that.
    return GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OpenBoxGuide) &&
           WindowControlUtil::HasShowWindow(WindowID::ShopView);
}

// Binds its tabs, gives each a press, then keeps three things up to date: selection, locks and
// dots. Each has one update method that reads the present state from the managers, so the messages
// serve just as signals and need carry nothing. The kitchen and event tabs may be missing; the
// update methods check for them, while their click methods need not, as they are bound only when
// the tab exists.
class BottomBar final : public ItemBase
{
    engine::Ref<BottomTab> _CollectionBtn, _StoreBtn, _MapBtn;
    engine::Ref<BottomTab> _KitchenBtn, _EventBtn;

    void Bind(engine::Fields& fields) override
    {
        Parent::Bind(fields);
        fields("_CollectionBtn", _CollectionBtn)("_StoreBtn", _StoreBtn)("_MapBtn", _MapBtn);
        fields.Optional("_KitchenBtn", _KitchenBtn).Optional("_EventBtn", _EventBtn);
    }

    struct Page
    {
        engine::Ref<BottomTab> tab;
        std::vector<WindowID> windows; // it is open while one of them is shown
    };
    // The kitchen is not in this list: whether it is open comes from KitchenShown and not from a
    // window, so UpdateSelection asks for it apart.
    std::vector<Page> pages;
    std::optional<EverySecond> tick;

    void OnItemInit() override
    {
        // This lock covers the whole bar; the one on the shop's button below adds a second
        // condition for that button alone.
        engine::Need<engine::TouchLock>(Host()).CloseWhile(
            [] { return !GuideManager::Instance().CanClickBtn() || SpinDataManager::Instance().InSpinAnim(); });
        engine::Need<engine::TouchLock>(_StoreBtn->Host()).CloseWhile(IsShopNeeded);
        OnSingleClick(_CollectionBtn, [this] { OnCollectionClick(); });
        OnSingleClick(_StoreBtn, [] { TogglePage(WindowID::ShopView); });
        OnSingleClick(_MapBtn, OnMapClick);
        pages = {{_CollectionBtn, {WindowID::CollectionView}},
                 {_StoreBtn, {WindowID::ShopView}},
                 {_MapBtn, {WindowID::MapView}}};
        if (_EventBtn)
        {
            OnSingleClick(_EventBtn, [this] { OnEventClick(); });
            pages.push_back({_EventBtn, {WindowID::EventView, WindowID::EventPreparationView}});
        }
        if (_KitchenBtn)
            OnSingleClick(_KitchenBtn, [this] { OnKitchenClick(); });
        UpdateSelection();
        UpdateLocks();
        UpdateRedDots();

        using enum MessageName;
        On({OnWindowShow, OnWindowClose, SwitchKitchenShowState}, [this] { UpdateSelection(); });
        On({UnlockAction, EventStateChange, ShowKitchenFoodGuide}, [this] { UpdateLocks(); });
        On({DirectorNumChange, DiamondChange, OrderStateChange, AddFood, MergeFood, RemoveFood, KitchenTaskStateChange},
           [this] { UpdateRedDots(); });
        // None of the messages above speaks of a free shop box, so the dots are also renewed each
        // second. The tick starts last, when the tabs are bound and shown, and as a member it ends
        // with the bar.
        tick.emplace([this] { UpdateRedDots(); });
    }

    // A collection that is not open ends the press before the unlock animation is cleared. The
    // trigger goes out after the toggle, whether that opened or closed the page.
    void OnCollectionClick() const
    {
        if (!Features::Instance().CheckOpen(Feature::Collection))
            return;
        _CollectionBtn->SetUnlockAnim(false);
        TogglePage(WindowID::CollectionView);
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickCollectionButton);
    }

    static void OnMapClick()
    {
        if (CanTravel())
            return TogglePage(WindowID::MapView);
        const auto opening = GameStateManager::Instance().MapUnlockBi(GameStateManager::FirstCountry());
        ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC, std::to_string(opening.BiId));
    }

    // The kitchen is switched first and asked for afterwards, so a press that closes it clears the
    // animation but sends no triggers.
    void OnKitchenClick() const
    {
        if (!KitchenViewUtil::CanShowKitchen())
            return ToastUtil::ShowToastView(ToastConst::UNLOCK_KITCHEN);
        KitchenViewUtil::ChangeKitchenState();
        _KitchenBtn->SetUnlockAnim(false);
        if (!KitchenViewUtil::KitchenShown())
            return;
        for (const auto trigger :
             {GuideTrigger::KitchenFoodBegin, GuideTrigger::EnterKitchen, GuideTrigger::OrderBegin})
            GuideEventListener::Instance().SendTrigger(trigger);
    }

    void OnEventClick() const
    {
        if (!Features::Instance().CheckOpen(Feature::Event))
            return;
        _EventBtn->SetUnlockAnim(false);
        const auto& event = EventLeaderboardManager::Instance();
        auto& saved = CommonDataHandle::Instance();
        // The saved flag has to go as well as the animation: UpdateLocks starts it again whenever
        // ShowBottomEventAnim still holds.
        if (event.ShowBottomEventAnim())
            saved.ShowBottomEventAnim.Set(false);

        // Who has been there and has chosen all businesses goes on playing.
        const bool isReady = event.OnGoing() && saved.EnteredEvent.Get() &&
                             EventDataManager::Instance().EventBusinessManager().SelectedAllBI();
        // An open event view takes precedence: the press closes it even when everything is ready.
        // Otherwise an event that is running, entered before and fully chosen skips the view and
        // launches its scene.
        if (!isReady || WindowControlUtil::HasShowWindow(WindowID::EventView))
            return TogglePage(WindowID::EventView);
        KitchenViewUtil::CloseKitchen(); // the event's map has none
        SceneLevelManager::Instance().LaunchEventScene();
    }

    void UpdateSelection() const
    {
        if (_KitchenBtn)
            _KitchenBtn->SetSelected(KitchenViewUtil::KitchenShown());
        for (const auto& [tab, windows] : pages)
            tab->SetSelected(std::ranges::any_of(windows, WindowControlUtil::HasShowWindow));
    }

    void UpdateLocks() const
    {
        const auto& features = Features::Instance();
        _CollectionBtn->SetLocked(!features.IsOpen(Feature::Collection));
        _MapBtn->SetLocked(!CanTravel());
        // For the collection, the map and the event the animation is only started in this method,
        // never stopped. The kitchen's is set both ways.
        if (features.IsNew(Feature::Collection))
            _CollectionBtn->SetUnlockAnim(true);
        if (_KitchenBtn)
        {
            _KitchenBtn->SetLocked(!KitchenViewUtil::CanShowKitchen());
            _KitchenBtn->SetUnlockAnim(features.IsNew(Feature::AutoBuy) || features.IsNew(Feature::AutoMerge) ||
                                       features.IsNew(Feature::Order));
        }
        // Without an event button, as on an event map, the map's animation is not touched either.
        if (!_EventBtn)
            return;
        if (GameStateManager::Instance().UnlockingMap())
            _MapBtn->SetUnlockAnim(true); // until the player has been there
        _EventBtn->SetLocked(!features.IsOpen(Feature::Event));
        if (EventLeaderboardManager::Instance().ShowBottomEventAnim())
            _EventBtn->SetUnlockAnim(true);
    }

    void UpdateRedDots() const
    {
        _StoreBtn->SetRedDot(ShopBoxController::FreeBoxReady());
        // Features is asked first, so the card manager's dot counts only once the collection is
        // offered.
        _CollectionBtn->SetRedDot(Features::Instance().IsOffered(Feature::Collection) &&
                                  Managers().CardManager().ShowRedDot());
        if (_KitchenBtn)
            _KitchenBtn->SetRedDot(Managers().OrderManager().CanPackagedFood() ||
                                   Managers().FoodDataManager().KitchenTaskComplete());
    }
};
COMPONENT(BottomBar)

} // namespace

} // namespace game
