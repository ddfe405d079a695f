// Presents the best food, which was made for the first time, and any better one that helpers make meanwhile.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// It is given no level: Present asks the kitchen for the best one each time, so a window that had
// to wait still shows the newest food.
class FoodUnlockView final : public WindowBase
{
    engine::Ref<engine::Label> _LevelLabel, _FoodName;
    engine::Ref<engine::Sprite> _FoodSpr;
    FIELDS(_LevelLabel, _FoodName, _FoodSpr)

    void OnShowWindow() override
    {
        Present();
        // A better food replaces the shown one in the same window. The guide and the log below
        // hear of the opening only, not of each such change.
        On(MessageName::MaxFoodLevelChange, [this] { Present(); });
        GuideEventListener::Instance().SendTrigger(GuideTrigger::MergeFoodAndUnlock);
        EventLogger::Instance().LogOpenPageEvent("food_unlock_view");
    }

    void Present() const
    {
        const int level = Managers().FoodDataManager().MaxFoodLevel();
        Host().Get<engine::ClipPlayer>()->Play();
        SoundManager::Instance().PlayAudioClip(AudioClipType::Food_Unlock);
        _LevelLabel->SetText(fmt::format("Lv.{}", level));
        // The sprite has just been exchanged, so the size is taken from the new picture and not
        // kept from the one before.
        ThemeUtil::SetFoodSprite(*_FoodSpr, level).SetNativeSize();
        LocalizationUtil::SetFoodNameLabel(*_FoodName, level);
    }

    void OnClickClose() override
    {
        // The window is closed first, then the guide hears of that, and only then of the orders.
        Close();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::CloseUnlockFoodView);
        GuideEventListener::Instance().SendTrigger(GuideTrigger::OrderBegin);
    }
};
COMPONENT(FoodUnlockView)

} // namespace

} // namespace game
