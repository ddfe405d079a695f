// The counter in the kitchen at which guests order. It shows who waits, for what and how long; a tap tells more. Foods
// that are dragged onto it go into the bag.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/DropArea.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/time/TimeUtil.h"
#include "game/features/Features.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "ui/ItemBase.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

OrderManager& Orders()
{
    return Managers().OrderManager();
}

bool IsOpen()
{
    return Features::Instance().IsOpen(Feature::Order);
}

// One row of the order. It keeps no food of its own, so OrderContent can reuse it for another one
// by calling Show again.
class OrderWish final : public ItemBase
{
    engine::Ref<engine::Sprite> _Food;
    engine::Ref<engine::Label> _Number;
    engine::Ref<engine::Node> _Done;
    FIELDS(_Food, _Number, _Done)

public:
    void Show(const OrderFoodModel& food) const
    {
        ThemeUtil::SetFoodSprite(*_Food, food.Level);
        _Number->SetText(fmt::format("{}/{}", food.CurrentNum, food.TargetNum));
        // The number and the sign for done take turns: one is on exactly when the other is off.
        _Number->Host().SetActive(!food.IsCompleted());
        _Done->SetActive(food.IsCompleted());
    }
};
COMPONENT(OrderWish)

class OrderContent final : public ItemBase
{
    engine::Ref<engine::ScaleTween> _Body, _Shutter;
    engine::Ref<engine::ClipPlayer> _PackageAnim;
    engine::Ref<engine::Node> _Glow, _Hint; // while a food that fits is in the hand
    engine::Ref<engine::Node> _Lock, _Cooling, _Returning;
    std::vector<engine::Ref<engine::Node>> _Ordering;
    engine::Ref<engine::Figure> _Guest;
    engine::Ref<engine::Grid> _Wishes;
    engine::Ref<engine::Label> _CoolTime, _OrderingTime;
    engine::Ref<engine::Node> _RedDot;
    FIELDS(_Body, _Shutter, _PackageAnim, _Glow, _Hint, _Lock, _Cooling, _Returning, _Ordering, _Guest, _Wishes,
           _CoolTime, _OrderingTime, _RedDot)

    std::vector<engine::Ref<OrderWish>> wishes;

    // Fills everything once from OrderManager, then each message renews only the part that it
    // concerns. A change of state also renews the countdown, so that the new state does not start
    // with the old time.
    void OnItemInit() override
    {
        Refresh();
        RefreshCountDown();
        OnClick(Host(), [] { OnClickOrder(); });
        auto& area = engine::DropArea::Of(Host());
        // Whatever the area reports as dragged over it plays this tween, whether it fits or not;
        // the fit shows only in the glow and the hint.
        area.AddOver([this](engine::Node&) { _Body->PlayForward(); });
        area.AddOut([this](engine::Node&) { _Body->PlayReverse(); });

        using enum MessageName;
        On({OrderStateChange, UnlockAction},
           [this]
           {
               Refresh();
               RefreshCountDown();
           });
        On(OrderTimeChange, [this] { RefreshCountDown(); });
        On(OrderFoodNumChange,
           [this]
           {
               RefreshFoods();
               // The counts can also change while foods go back, and only then does this message
               // play a clip; packing has its own message below.
               if (Orders().InReturnFoodState())
                   _PackageAnim->Play("return");
           });
        // The order itself is unchanged here, but whether something can be packed may have changed
        // with the foods at hand.
        On({AddFood, MergeFood, RemoveFood}, [this] { UpdateRedDot(); });
        On(DragFoodStart, [this](bool fits) { ShowHint(fits); });
        On(DragFoodRelease, [this] { ShowHint(false); });
        On(DragPackageOrderFood, [this] { _PackageAnim->Play("pack"); });
    }

    static void OnClickOrder()
    {
        if (!Features::Instance().CheckOpen(Feature::Order))
            return;
        // The lock is checked first, then the cooling time. The guide hears of the tap only after
        // both have let it through to the window.
        if (Orders().InCoolingTime())
            return ToastUtil::ShowToastView(ToastConst::ORDER_COOLING);
        WindowControlUtil::ShowWindow(WindowID::OrderView);
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickOrderBtn);
    }

    void Refresh()
    {
        const bool isClosed = Orders().InCoolingTime();
        _Lock->SetActive(!IsOpen());
        // Only an open feature can show the cooling sign, so it does not stand beside the lock;
        // the shutter goes by the cooling time alone.
        _Cooling->SetActive(IsOpen() && isClosed);
        _Returning->SetActive(Orders().InReturnFoodState());
        for (const auto& part : _Ordering)
            part->SetActive(Orders().InOrdering());
        _Shutter->Play(!isClosed);
        if (Orders().InOrdering())
        {
            _Guest->SetData(ThemeUtil::GetCustomerActionDataAsset(Orders().Guest()));
            _Guest->Play("daiji", true);
        }
        RefreshFoods();
    }

    void RefreshCountDown() const
    {
        const auto time = TimeUtil::GetTimeStrFromSeconds(static_cast<double>(Orders().CountDown()));
        // One countdown serves both labels, so neither has to ask which state the order is in.
        _CoolTime->SetText(time);
        _OrderingTime->SetText(time);
    }

    void RefreshFoods()
    {
        const auto& foods = Orders().OrderFoods();
        // Rows are added but not removed: after four foods, an order of two reuses the first two
        // rows and switches the other two off.
        while (wishes.size() < foods.size())
            wishes.push_back(ResourceUtil::MakeItem(ResourceName::OrderWish, _Wishes->Host()).Get<OrderWish>());
        for (std::size_t i = 0; i < wishes.size(); ++i)
        {
            wishes[i]->Host().SetActive(i < foods.size());
            if (i < foods.size())
                wishes[i]->Show(std::next(foods.begin(), static_cast<std::ptrdiff_t>(i))->second);
        }
        constexpr float mostAtFullSize = 3;
        // Up to three foods keep the full size, as 3 / 2 is held at 1; six are drawn at 3 / 6,
        // half the size.
        const float size = std::min(1.0f, mostAtFullSize / static_cast<float>(foods.size()));
        _Wishes->Host().SetScale(size);
        // Comes after the rows were added, switched and scaled, so that the grid arranges the
        // final set.
        _Wishes->Reposition();
        UpdateRedDot();
    }

    void UpdateRedDot() const { _RedDot->SetActive(Orders().CanPackagedFood()); }

    void ShowHint(bool on) const
    {
        _Glow->SetActive(on);
        _Hint->SetActive(on);
    }
};
COMPONENT(OrderContent)

} // namespace

} // namespace game
