// What the kitchen's button shows of it: the best food and, over the building, what helps at the moment and that no
// food fits on the board.
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "views/common/PageUtil.h"

namespace game
{

namespace
{

// Each update method reads its managers afresh and keeps nothing, so it can run at any time and in
// any order. The messages only decide which of them runs.
class KitchenTab final : public ItemBase
{
    engine::Ref<engine::Label> _KitchenLevel;
    engine::Ref<engine::Sprite> _FoodSpr;
    engine::Ref<engine::Node> _AutoMergeIcon, _AutoBuyIcon, _IncomeUpIcon, _SpeedUpIcon;
    engine::Ref<engine::Grid> _Icons; // of these four
    engine::Ref<engine::Node> _KitchenFull;
    FIELDS(_KitchenLevel, _FoodSpr, _AutoMergeIcon, _AutoBuyIcon, _IncomeUpIcon, _SpeedUpIcon, _Icons, _KitchenFull)

    void OnItemInit() override
    {
        UpdateLevel();
        UpdateHelpers();
        UpdateFull();
        using enum MessageName;
        On(MaxFoodLevelChange, [this] { UpdateLevel(); });
        // Four messages, one for each icon's source, lead to the same method, which sets all four
        // icons again.
        On({ShopIncomePropBuffStateChange, SpeedUpStateChange, AutoBuyFoodStateChange, AutoMergeStateChange},
           [this] { UpdateHelpers(); });
        On(FoodPositionNumChange, [this] { UpdateFull(); });
        // Both methods ask whether a page is open, and that answer can change with a window or the
        // kitchen while helpers and board stay as they are. Without this the signs would keep
        // their old visibility.
        On({SwitchKitchenShowState, OnWindowShow, OnWindowClose},
           [this]
           {
               UpdateHelpers();
               UpdateFull();
           });
    }

    void UpdateLevel() const
    {
        // Label and picture take the same level, so they cannot disagree: level 7 gives "Lv.7" and
        // the picture for 7.
        const int level = Managers().FoodDataManager().MaxFoodLevel();
        _KitchenLevel->SetText(fmt::format("Lv.{}", level));
        ThemeUtil::SetFoodSprite(*_FoodSpr, level);
    }

    void UpdateHelpers() const
    {
        auto& managers = Managers();
        const auto& food = managers.FoodDataManager();
        _AutoMergeIcon->SetActive(food.AutoMergeController.IsRunning());
        _AutoBuyIcon->SetActive(food.AutoBuyFoodController.IsRunning());
        _SpeedUpIcon->SetActive(managers.SpeedUpManager().InSpeedUp());
        _IncomeUpIcon->SetActive(managers.ShopManager().ShopIncomePropController().InBuffState());
        // The group is hidden as a whole while a page is open; the icons inside still keep their
        // own state.
        _Icons->Host().SetActive(!PageUtil::AnyOpen());
        // Comes after the icons are switched, so that the grid is laid out for those active now.
        _Icons->Reposition();
    }

    void UpdateFull() const
    {
        // Shown only when no page is open and no position is empty; one free position is enough to
        // hide it.
        _KitchenFull->SetActive(!PageUtil::AnyOpen() && !Managers().FoodPositionManager().HasEmptyPos());
    }
};
COMPONENT(KitchenTab)

} // namespace

} // namespace game
