// What the guest at the kitchen's counter wants, how long he waits, and what he pays. Each tap on a green bag packs one
// food. When he has left, the window tells how his foods come back.
#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/time/TimeUtil.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/ItemBase.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

OrderManager& Orders()
{
    return Managers().OrderManager();
}

// One row of the order. It keeps nothing of the food but its level, which is all that a tap needs
// to pack one.
class OrderItem final : public ItemBase
{
    engine::Ref<engine::Sprite> _FoodIcon;
    engine::Ref<engine::Label> _FoodNameLabel, _FoodLevel, _SliderLabel;
    engine::Ref<engine::ProgressBar> _Slider;
    engine::Ref<engine::Sprite> _Producing;
    engine::Ref<engine::Node> _Returning, _Packaged;
    FIELDS(_FoodIcon, _FoodNameLabel, _FoodLevel, _SliderLabel, _Slider, _Producing, _Returning, _Packaged)

    int level = 0;

    void OnItemInit() override
    {
        OnClick(_Producing, [this] { OnClickPackage(); }, {});
    }

    // Changes nothing in the row itself: OrderView listens for the changes of foods and calls Show
    // again.
    void OnClickPackage() const
    {
        auto& sounds = SoundManager::Instance();
        // A refused food gives only the plain click, and the guide hears nothing of it.
        if (!Orders().TryPackageFood(level))
            return sounds.PlayBtnClip();
        sounds.PlayMergeClip();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::DragOrderFood); // as if it had been dragged
    }

public:
    // Runs again on the same row whenever the foods change, so it sets every part both ways and
    // relies on nothing from the last call.
    void Show(const OrderFoodModel& food)
    {
        level = food.Level;
        ThemeUtil::SetFoodSprite(*_FoodIcon, level);
        LocalizationUtil::SetFoodNameLabel(*_FoodNameLabel, level);
        _FoodLevel->SetText(fmt::format("Lv.{}", level));
        _SliderLabel->SetText(fmt::format("{}/{}", food.CurrentNum, food.TargetNum));
        // Cast before dividing, so that 2 of 4 fills half the bar instead of giving a whole-number
        // quotient.
        _Slider->SetValue(static_cast<float>(food.CurrentNum) / static_cast<float>(food.TargetNum));

        const bool isReturned = Orders().InReturnFoodState();
        // The count runs the other way once foods are returned: a row is then done at 0, not at
        // its target. One of the three nodes below is active at a time. With 2 foods still to
        // return that is _Returning, and at 0 it is _Packaged.
        const bool isDone = isReturned ? food.CurrentNum == 0 : food.IsCompleted();
        _Packaged->SetActive(isDone);
        _Returning->SetActive(!isDone && isReturned);
        _Producing->Host().SetActive(!isDone && !isReturned);
        _Producing->SetSprite(Orders().OwnFoodCanPackaged(level) ? "pack-on" : "pack-none");
    }
};
COMPONENT(OrderItem)

class OrderView final : public WindowBase
{
    engine::Ref<engine::Node> _Frame;
    engine::Ref<engine::Sprite> _Paper;
    engine::Ref<engine::Label> _Title, _Info;
    engine::Ref<engine::Figure> _Guest;
    engine::Ref<engine::Node> _Time;
    engine::Ref<engine::Label> _CountTimeLabel, _CashRewardLabel, _DiamondRewardLabel;
    engine::Ref<engine::Node> _DiamondRewardObj;
    engine::Ref<engine::Grid> _OrderGrid;
    FIELDS(_Frame, _Paper, _Title, _Info, _Guest, _Time, _CountTimeLabel, _CashRewardLabel, _DiamondRewardLabel,
           _DiamondRewardObj, _OrderGrid)

    static constexpr std::size_t usualFoods = 3; // the paper of the template has room for them
    float paperHeight = 0, infoHeight = 0;       // with them
    std::vector<engine::Ref<OrderItem>> items;

    void OnShowWindow() override
    {
        // Both are measured before the first Refresh, because RefreshFoods moves and resizes these
        // same nodes. Measured later, they would already include the extra rows, and the paper
        // would grow with each refresh.
        paperHeight = _Paper->Height();
        infoHeight = _Info->Host().Position().y;
        Refresh();
        RefreshCountDown();
        using enum MessageName;
        // A change of state can also turn the order into a return, which alters title, hint and
        // clock, so the whole window is drawn anew unless the cooling time has begun.
        On(OrderStateChange,
           [this]
           {
               if (Orders().InCoolingTime())
                   Close();
               else
                   Refresh();
           });
        On(OrderTimeChange, [this] { RefreshCountDown(); });
        // Foods that come or go in the kitchen decide whether a bag is green, so they matter here
        // as much as the order's own counts.
        On({OrderFoodNumChange, AddFood, MergeFood, RemoveFood}, [this] { RefreshFoods(); });
        EventLogger::Instance().LogOpenPageEvent("order_view");
    }

    void Refresh()
    {
        const bool isReturned = Orders().InReturnFoodState();
        LocalizationUtil::SetLocalize(*_Title, isReturned ? "OrderView/ReturnTitle" : "OrderView/Title");
        LocalizationUtil::SetLocalize(*_Info, isReturned ? "OrderView/Return" : "OrderView/Drag");
        _Time->SetActive(!isReturned);
        _Guest->SetData(ThemeUtil::GetCustomerActionDataAsset(Orders().Guest()));
        _Guest->Play("daiji", true);

        const auto& order = Orders().OrderSaveModel();
        // An order without cash shows "+0", while diamonds vanish altogether when there are none.
        _CashRewardLabel->SetText("+" + order.CashNumber.value_or(0).ToString());
        _DiamondRewardLabel->SetText(fmt::format("+{}", order.Diamonds));
        _DiamondRewardObj->SetActive(order.Diamonds > 0);
        RefreshFoods();
    }

    void RefreshCountDown() const
    {
        _CountTimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(Orders().CountDown())));
    }

    // Rows are made as needed and kept: a shorter order hides the surplus ones, and a longer one
    // later uses them again.
    void RefreshFoods()
    {
        const auto& foods = Orders().OrderFoods();
        while (items.size() < foods.size())
            items.push_back(ResourceUtil::MakeItem(ResourceName::OrderItem, _OrderGrid->Host()).Get<OrderItem>());
        for (std::size_t i = 0; i < items.size(); ++i)
        {
            items[i]->Host().SetActive(i < foods.size());
            if (i < foods.size())
                items[i]->Show(std::next(foods.begin(), static_cast<std::ptrdiff_t>(i))->second);
        }
        _OrderGrid->Reposition();

        // With 5 foods and cells 100 high, more is 200: the paper grows by 200, the frame shifts
        // by 100 and the hint by -200. With 2 foods it is -100 and all of it turns round. The size
        // becomes a float before the subtraction, since unsigned sizes would wrap below 3.
        const float more = _OrderGrid->CellHeight() * (static_cast<float>(foods.size()) - usualFoods);
        _Paper->SetHeight(paperHeight + more);
        _Frame->SetPosition(0, more / 2);
        _Info->Host().SetPosition(0, infoHeight - more);
    }

    // Only this way out tells the guide; the closing at the start of the cooling time does not.
    void OnClickClose() override
    {
        Close();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickOrderClose);
    }
};
COMPONENT(OrderView)

} // namespace

} // namespace game
