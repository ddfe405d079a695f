// The kitchen on the main screen. It slides over the building and shows its tray, where food earns and helpers work.
#include "engine/core/Templates.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Picture.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/boosts/ShopIncomePropController.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/maps/MapWork.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ColorUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/kitchen/FoodContainer.h"

namespace game
{

namespace
{

// Seconds.
constexpr float inTime = 0.3f;
constexpr float outTime = 0.2f;
constexpr float beforeNewFood = 0.15f; // is presented

// Measured from the food's own place in the units of its parent, so that a food falls straight
// down onto it.
constexpr float dropHeight = 900;

FoodDataManager& Kitchen()
{
    return Managers().FoodDataManager();
}

// This state lives in KitchenViewUtil. OnAddFood and OnMergeFood update the items while the page
// is hidden too, and leave out only movement and sound.
bool IsShown()
{
    return KitchenViewUtil::KitchenShown();
}

// The kitchen's data belongs to FoodDataManager; the items on the tray hold copies to show. A
// change arrives as a message. The handlers that move food first note where the old pictures are,
// then copy the new state with Update, and last start the way from the noted point.
class KitchenView final : public ItemBase
{
    engine::Ref<engine::PositionTween> _Room;
    engine::Ref<engine::Picture> _Wall;
    engine::Ref<engine::Node> _FoodGrid, _Counter, _BuyBtn, _CloseBtn, _IncomeObj;
    engine::Ref<engine::Sprite> _QuickBuyFoodSpr;
    engine::Ref<engine::Label> _FoodPrice, _IncomeLabel;
    FIELDS(_Room, _Wall, _FoodGrid, _Counter, _BuyBtn, _CloseBtn, _IncomeObj, _QuickBuyFoodSpr, _FoodPrice,
           _IncomeLabel)

    std::vector<engine::Ref<FoodContainer>> places; // the first is place 1
    // It is 0 while the hand is empty. FoodItem sends DragFoodRelease only after it has tried the
    // drop, so the handlers of a merge or move can still tell here that the food came from the
    // hand.
    int inHand = 0;                                 // the place of the food that the player drags

    void OnItemInit() override
    {
        _Wall->SetTexture(engine::Picture::Load("Texture/kitchen_" + ThemeUtil::ThemeId()));
        // The board comes before the messages, as their handlers reach into places.
        BuildBoard();
        RefreshBuyFood();
        RefreshIncomeBuff();
        OnClick(_BuyBtn, [] { OnClickBuy(); }, {});
        OnClick(_CloseBtn, [] { KitchenViewUtil::CloseKitchen(); });
        // The page is no window: one goes back from it to the building.
        if (auto* window = Host().GetInParents<WindowBase>())
            window->RegisterReturnLogic([this]
                                        { return IsShown() && engine::InputDriver::Instance().Tap(*_CloseBtn); });

        using enum MessageName;
        On(SwitchKitchenShowState, [this] { Slide(); });
        // ShowFits listens to the same food messages further down and reads the levels from the
        // items, so these handlers have to bring the items up to date first.
        On(AddFood, [this](int position, bool isDropped) { OnAddFood(position, isDropped); });
        On(MergeFood, [this](int source, int target) { OnMergeFood(source, target); });
        On(ExchangeFood, [this](int source, int target) { OnExchangeFood(source, target); });
        On(MoveFood, [this](int from, int to) { OnMoveFood(from, to); });
        // Unlike Update, this lets the food be seen going, yet its level is 0 at once.
        On(RemoveFood, [this](int position) { FoodAt(position).Leave(); });
        On(MaxFoodLevelChange,
           [this]
           {
               RefreshBuyFood();
               StartRoutine(ShowUnlockView());
           });
        On(OnWindowShow, [this] { OnShow(); });
        On(FoodPositionNumChange, [this] { ShowUnlockedPositions(); });
        On(CoinsChange, [this] { UpdatePriceColor(); });
        On(ShopIncomePropBuffStateChange, [this] { RefreshIncomeBuff(); });
        // Helpers work on while the player holds a food.
        On({AddFood, MergeFood, ExchangeFood, MoveFood, RemoveFood}, [this] { ShowFits(inHand); });
        On({ShopIncomePropBuffStateChange, OrderStateChange, OrderFoodStateChange}, [this] { UpdateSigns(); });
        On({SpeedUpStateChange, AutoMergeStateChange, AutoBuyFoodStateChange}, [this] { UpdateHelpers(); });
        On(DragFoodStart, [this](bool, int position) { ShowFits(position); });
        On(DragFoodRelease, [this] { ShowFits(0); });
    }

    void OnItemUpdate() override
    {
        if (!IsShown())
            return;
        const auto paid = MapWork::Instance().Kitchen().Paid();
        if (paid.empty())
            return;
        for (const int position : paid)
            FoodAt(position).PlayEarnCoins();
        // One sound serves all places that were paid in this update.
        SoundManager::Instance().PlayEarnCoinsClip();
    }

    void BuildBoard()
    {
        for (int position = 1; position <= Managers().FoodPositionManager().PositionCount(); ++position)
        {
            auto& cell =
                ResourceUtil::MakeItem(ResourceName::FoodContainer, *_FoodGrid, {{"tint", position % 2 ? "a" : "b"}});
            // Appended in order, so that place n always lies at index n - 1. PlaceAt and
            // ShowUnlockedPositions count on it.
            places.emplace_back(cell.Get<FoodContainer>());
            places.back()->SetPosition(position);
        }
    }

    // Place 3 is places[2]. For position 0 the subtraction wraps to the largest size_t and at()
    // throws, so an empty hand has to be ruled out before, as OnShow does.
    FoodContainer& PlaceAt(int position) const { return *places.at(static_cast<std::size_t>(position) - 1); }
    FoodItem& FoodAt(int position) const { return PlaceAt(position).Food(); }

    // Copies what the kitchen has at a place into its item. UpdateFood also ends a drag and puts
    // the item back at home, so whoever needs the old point on the screen must read it before this
    // call.
    FoodItem& Update(int position) const
    {
        auto& item = FoodAt(position);
        const auto* food = Kitchen().Foods().Find(position);
        // Level 0 stands for no food and makes UpdateFood switch the item off.
        item.UpdateFood(food ? *food : OwnFoodModel{0, position});
        return item;
    }

    void UpdateSigns() const
    {
        for (const auto& place : places)
            place->Food().UpdateSigns();
    }

    void UpdateHelpers() const
    {
        for (const auto& place : places)
            place->UpdateHelpers();
    }

    // The page comes in, or goes and is switched off.
    void Slide()
    {
        auto& room = _Room->Host();
        if (IsShown())
        {
            room.SetActive(true);
            for (const auto& place : places)
            {
                // Foods are set to rest and locks made current before the page is seen; only then
                // are newly opened places celebrated.
                Update(place->Position());
                place->UpdateLockState();
            }
            ShowUnlockedPositions();
        }
        _Room->duration = IsShown() ? inTime : outTime;
        _Room->Play(IsShown());
        room.Get<engine::AlphaTween>()->Play(IsShown());
        // IsShown is asked when the slide ends, not when it starts: if the kitchen was opened
        // again meanwhile, the page stays on. The lambda refers to the node itself, so it may
        // outlive this call.
        _Room->OnFinish([&room] { room.SetActive(IsShown()); });
    }

    // Bought food comes out of the green button. Others fall from above, or come back from a guest.
    void OnAddFood(int position, bool isDropped) const
    {
        // Read before Update overwrites it. A food that was already here has only grown, so it
        // hops on the spot and comes from nowhere.
        const bool isRaised = FoodAt(position).Food().FoodLevel > 0;
        const auto& item = Update(position);
        if (!IsShown())
            return;
        PlaceAt(position).GreetBought();
        // Told by level alone: if level 3 is on sale, a new food of level 3 comes from the button
        // and one of level 5 from the counter. While a guest returns food, level 3 comes from the
        // counter too.
        const bool isBought = item.Food().FoodLevel == Kitchen().BuyFoodConfigModel().FoodLevel &&
                              !Managers().OrderManager().InReturnFoodState();
        if (isRaised)
            item.Hop();
        else if (isDropped)
            item.HopFrom(item.Host().Parent()->ToWorld({0, dropHeight, 0}));
        else
            item.HopFrom((isBought ? _QuickBuyFoodSpr->Host() : *_Counter).WorldPosition());
    }

    void OnMergeFood(int source, int target) const
    {
        // The point of the picture, not of the item, since the two lie apart while a food is held.
        const auto place = FoodAt(source).PicturePlace();
        Update(source);
        // MergeFrom draws both halves one level below the item's own, so the target must have its
        // new level by now: two foods of level 3 show a 4 that is made of two 3s.
        const auto& merged = Update(target);
        if (!IsShown())
            return;
        merged.MergeFrom(place, inHand == source);
        SoundManager::Instance().PlayMergeClip();
    }

    void OnMoveFood(int from, int to) const
    {
        // For a food from the hand this is where the finger let it go, and it glides on from
        // there.
        const auto place = FoodAt(from).Host().WorldPosition();
        Update(from);
        Update(to).GlideFrom(place, inHand == from);
    }

    void OnExchangeFood(int source, int target) const
    {
        // Both points are read before either item is reset. If the food of place 2 is dropped on
        // place 5, the item of 2 now shows the other food and starts at 5, while the item of 5
        // starts where the finger was. Only the latter was in the hand.
        const auto place = FoodAt(source).Host().WorldPosition();
        const auto otherPlace = FoodAt(target).Host().WorldPosition();
        Update(source).GlideFrom(otherPlace, false);
        Update(target).GlideFrom(place, inHand == source);
        if (IsShown())
            SoundManager::Instance().PlayAudioClip(AudioClipType::Food_Exchange);
    }

    // Shows what goes together with the food at a place; at none, all is as ever.
    void ShowFits(int position)
    {
        inHand = position;
        // Position 0 holds no food, and a helper may have used up the held one. In both cases held
        // is null and every mark and fade goes off.
        const auto* held = Kitchen().Foods().Find(position);
        for (const auto& place : places)
        {
            const bool isOther = held && place->Position() != position;
            // With a level 4 in the hand, other 4s are marked and all else fades; if 4 is the
            // highest level, nothing is marked. FoodItem looks for a near place only among the
            // marked ones, so this also decides where a drop is drawn to.
            const bool fits = isOther && place->Food().Food().FoodLevel == held->FoodLevel &&
                              !Kitchen().FoodLevelIsMax(held->FoodLevel);
            place->ShowFit(fits);
            place->Food().Fade(isOther && !fits);
        }
    }

    static engine::Routine ShowUnlockView()
    {
        // Each new best level starts its own routine. Those that find the window waiting already
        // add no second one.
        co_await engine::Seconds{beforeNewFood};
        if (!WindowControlUtil::IsWaiting(WindowID::FoodUnlockView)) // it presents the newest
            WindowControlUtil::ShowWindow(WindowID::FoodUnlockView);
    }

    // A food in the hand goes home when something covers the tray.
    void OnShow() const
    {
        if (inHand > 0 && WindowControlUtil::HasPopUpWindow())
            FoodAt(inHand).CancelDrag();
    }

    // Those that were opened while the player looked elsewhere wait for him.
    void ShowUnlockedPositions() const
    {
        if (!IsShown())
            return;
        const auto opened = Managers().FoodPositionManager().TakeNewPositions();
        if (opened.empty())
            return;
        for (const int position : opened)
            PlaceAt(position).UnlockContainer();
        // Positions count from 1, so the last opened one is the index of the place after it: after
        // 5 and 6, places[6] is place 7, which now gets the mark of the next lock. After the last
        // place of the tray there is none. The list has to end with the highest position.
        if (const auto next = static_cast<std::size_t>(opened.back()); next < places.size())
            places[next]->UpdateLockState();
        SoundManager::Instance().PlayAudioClip(AudioClipType::FoodPositionUnlock);
    }

    void RefreshBuyFood() const
    {
        const auto& food = Kitchen().BuyFoodConfigModel();
        _FoodPrice->SetText(food.BuyPrice.ToString());
        ThemeUtil::SetFoodSprite(*_QuickBuyFoodSpr, food.FoodLevel);
        // The price has changed, so its colour is judged anew, even if the coins are the same.
        UpdatePriceColor();
    }

    static bool HasEnoughCoins()
    {
        return Managers().CurrencyManager().CurrencyEnough(CurrencyType::Coin, Kitchen().BuyFoodConfigModel().BuyPrice);
    }

    void UpdatePriceColor() const { ColorUtil::UpdateEnoughColor(*_FoodPrice, HasEnoughCoins()); }

    void RefreshIncomeBuff() const
    {
        const auto& boost = Managers().ShopManager().ShopIncomePropController();
        _IncomeObj->SetActive(boost.InBuffState());
        _IncomeLabel->SetText(fmt::format("x{}", boost.CashBonus()));
    }

    // The guide is asked first, so that its step works on a full tray too. Coins play no part
    // here; HasEnoughCoins serves only the colour of the price.
    static void OnClickBuy()
    {
        // The tutorial's food is a present.
        if (GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OrderGuide))
            return GuideEventListener::Instance().SendTrigger(GuideTrigger::BuyFoodInKitchen);
        if (Managers().FoodPositionManager().HasEmptyPos())
        {
            Kitchen().BuyFood();
            return;
        }
        SoundManager::Instance().PlayBtnClip();
        ToastUtil::ShowToastView(ToastConst::NO_SPACE);
    }
};
COMPONENT(KitchenView)

} // namespace

} // namespace game
