// The take-out orders of a map's kitchen. A guest asks for some foods and waits for a while; the player packs them from
// the board. A full bag is delivered and pays. When the guest waits in vain, what was packed for him comes back to the
// board. After each order there is a pause, and only so many of them pay on one day. No guest waits for a food that the
// shop no longer sells.
//
// Orders go on only while their map is in play, and catch up when the player comes back to it.
#pragma once

#include <optional>
#include <string>

#include "foundation/Json.h"
#include "foundation/saves/LateSave.h"
#include "foundation/time/TimeManager.h"
#include "foundation/towns/SceneId.h"
#include "game/kitchen/OwnFood.h"
#include "ui/messages/MessageListener.h"

namespace game
{

class FoodDataManager;
class FoodPositionManager;
struct OrderConfig;
enum class WindowID : int;

// Some pieces of one food.
struct OrderFoodModel
{
    int Level = 0;
    int CurrentNum = 0; // in the bag
    int TargetNum = 0;
    JSON_RECORD(OrderFoodModel, Level, CurrentNum, TargetNum)

    bool IsCompleted() const { return CurrentNum >= TargetNum; }
};

struct OrderSaveModel
{
    int RewardTimes = 0;                 // orders of the day that have paid
    int Day = 0;                         // that day
    std::int64_t LastTime = 0;           // since when the order or the pause goes on
    std::optional<BigNumber> CashNumber; // what the order pays
    int Diamonds = 0;
    bool InOrdering = false;    // until it is delivered, or its foods are back
    bool InitReward = false;    // it is fixed what the order pays
    bool ShowFailToast = false; // it has failed
    std::size_t Guest = 0;      // who waits, or waited last: his place among the looks, to which others are added
    std::size_t Payer = 0;      // the last one who got his bag, likewise
    JSON_RECORD(OrderSaveModel, RewardTimes, LastTime, CashNumber, Diamonds, InOrdering, InitReward, ShowFailToast, Day,
                Guest, Payer)
};

// For the window that tells that a guest has left.
struct FailedOrder
{
    std::string Guest;           // his look
    std::vector<int> FoodLevels; // of what comes back, piece by piece
};

class OrderManager : public MessageListener
{
public:
    static constexpr int adRate = 2; // times what a guest pays, for a video

    OrderManager(SceneId map, FoodDataManager& kitchen, const FoodPositionManager& places);

    // A guest waits; he has left in vain, and his foods come back; the pause until the next one.
    bool InOrdering() const { return order.InOrdering && !order.ShowFailToast; }
    bool InReturnFoodState() const { return order.InOrdering && order.ShowFailToast; }
    bool InCoolingTime() const { return !order.InOrdering; }
    std::int64_t CountDown() const; // seconds left of the order or the pause

    const Dictionary<std::string, OrderFoodModel>& OrderFoods() const { return foods; }
    const game::OrderSaveModel& OrderSaveModel() const { return order; }
    // The look of the one who waits, or waited last; and of the last one who got his bag, and pays.
    const std::string& Guest() const { return LookOf(order.Guest); }
    const std::string& Payer() const { return LookOf(order.Payer); }

    // Foods go into the bag while it needs them.
    bool CanPackagedFood(int level) const;
    bool CanPackagedFood() const;             // one that is on the board
    bool OwnFoodCanPackaged(int level) const; // likewise
    bool TryPackageFood(OwnFoodModel food);   // false, and nothing has happened, when it can't
    bool TryPackageFood(int level);

    void CheckGuideOrder(); // the tutorial's guest also wants a food that the player can buy, and pays for it

private:
    const std::string& LookOf(std::size_t guest) const;
    bool IsInPlay() const;
    std::int64_t End() const;
    void CheckDay();
    void Pass();
    bool IsUnknown() const; // the player still learns to serve the kitchen's guests, and is not blamed when one leaves
    void BeginPhase(bool isOrder);
    void Start();
    void Fail();
    void TellOfFailure();
    void OnShow(WindowID window);
    void ReturnFood();
    void EndFailedOrder();
    void CheckComplete();
    void FinishOrder();
    void FollowSale();
    void Save() const;

    const SceneId map;
    FoodDataManager& kitchen;
    const FoodPositionManager& places;
    game::OrderSaveModel order;
    Dictionary<std::string, OrderFoodModel> foods;
    std::int64_t firstOrderStartTime;
    std::optional<FailedOrder> untold; // the player has not heard of it yet
    EverySecond tick{[this] { Pass(); }};
    LateSave save{[this] { Save(); }};
};

} // namespace game
