// Hides the start of the game, and each change of map, behind a picture and a bar that always takes the same time. The
// game begins beneath it as soon as the player's test group is known, since the tables depend on that.
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Picture.h"
#include "engine/widgets/ProgressBar.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/DebugManager.h"
#include "foundation/settings/UserGroupUtil.h"
#include "game/building/GameStateManager.h"
#include "services/connection/CommonDataManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

constexpr float duration = 5;
constexpr float latestStart = 0.9f; // of the game, whether or not the service has named a test group

// Those with which the game begins, so that the bar does not stop then.
void ReadDrawings()
{
    for (const auto* name : {"BusinessAtlas", "People", "MainAtlas"})
    {
        if (const auto* atlas = engine::Atlases::Instance().Find(name))
            atlas->Prepare();
    }
}

class SplashView final : public WindowBase
{
    engine::Ref<engine::ProgressBar> _Slider;
    engine::Ref<engine::Picture> _Bg;
    FIELDS(_Slider, _Bg)

    bool groupApplied = false;

    void OnShowWindow() override
    {
        SoundManager::Instance().ChangeAudioSourceState(false);
        const bool isChinese = GameStateManager::Instance().IsUseChinese();
        _Bg->SetTexture(engine::Picture::Load(isChinese ? "Texture/splash_chinese" : "Texture/splash_english"));
        On(MessageName::NumericalGroupReceived, [this] { ApplyNumericalGroup(); });
        EventLogger::Instance().LogOpenPageEvent("Splash_loading");
        StartRoutine(UpdateProgress());
    }

    engine::Routine UpdateProgress()
    {
        const double start = engine::Now();
        co_await engine::EndOfFrame{}; // the splash itself is there first
        ReadDrawings();
        float share = 0;
        while (share <= 1)
        {
            _Slider->SetValue(share);
            co_await engine::NextFrame{};
            share = engine::Since(start) / duration;
            if (share >= latestStart)
                ApplyNumericalGroup();
        }
        Finish();
    }

    void ApplyNumericalGroup()
    {
        if (std::exchange(groupApplied, true))
            return;
        UserGroupUtil::FixTestGroup(CommonDataManager::Instance().LastPlayInfo.Get());
        MessageManager::Instance().SendMessage(MessageName::AddGameInitManager);
    }

    // The intro is shown once, also to players who leave during it. It brings back the sound itself.
    void Finish() const
    {
        auto& shown = CommonDataHandle::Instance().ShownOpeningAnim;
        if (shown.Get() || DebugManager::Instance().IsSkipOpeningAnim())
        {
            SoundManager::Instance().ChangeAudioSourceState(true);
        }
        else
        {
            shown.Set(true);
            WindowControlUtil::ShowWindow(WindowID::OpeningAnimView);
        }
        Close();
    }
};
COMPONENT(SplashView)

} // namespace

} // namespace game
