// The card on the kitchen's wall with the dish that the player is to make next. When it is made, a tap takes the gift.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

const auto unknown = engine::Color::FromBytes(132, 80, 111); // a dish that nobody has seen yet

FoodDataManager& Kitchen()
{
    return Managers().FoodDataManager();
}

class KitchenTaskContent final : public ItemBase
{
    engine::Ref<engine::Label> _Title, _TaskSliderLabel;
    engine::Ref<engine::Sprite> _FoodIcon;
    engine::Ref<engine::ProgressBar> _TaskSlider;
    engine::Ref<engine::ClipPlayer> _Effect;
    FIELDS(_Title, _TaskSliderLabel, _FoodIcon, _TaskSlider, _Effect)

    void OnItemInit() override
    {
        OnClick(Host(), [] { Kitchen().GetKitchenFoodReward(); });
        RefreshTask();
        On(MessageName::KitchenTaskStateChange, [this] { RefreshTask(); });
    }

    void RefreshTask() const
    {
        Host().SetActive(!Kitchen().KitchenTaskFinished());
        if (Kitchen().KitchenTaskFinished())
            return;
        const bool isReached = Kitchen().KitchenTaskComplete();
        Host().Get<engine::Sprite>()->SetSprite(isReached ? "recipe-done" : "recipe");
        _Title->SetKey(isReached ? "KitchenTask/Done" : "KitchenTask/Next");
        ThemeUtil::SetFoodSprite(*_FoodIcon, Kitchen().KitchenTaskFoodLevel());
        _FoodIcon->SetColor(isReached ? engine::Color{} : unknown);
        _TaskSlider->SetValue(isReached ? 1 : 0);
        _TaskSliderLabel->SetText(isReached ? "1/1" : "0/1");
        _Effect->Play(isReached ? "reached" : "rest");
    }
};
COMPONENT(KitchenTaskContent)

} // namespace

} // namespace game
