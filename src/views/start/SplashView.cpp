#include "views/start/SplashView.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/DebugManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SoundManager.h"
#include "services/CommonDataManager.h"
#include "services/EventLogger.h"
#include "ui/MessageManager.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<SplashView> splashView("SplashView");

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

} // namespace

void SplashView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_Slider", _Slider)("_Bg", _Bg);
}

void SplashView::OnShowWindow(BaseWindowContextData*)
{
    SoundManager::Instance().ChangeAudioSourceState(false);
    const bool isChinese = GameStateManager::Instance().IsUseChinese();
    _Bg->SetTexture(engine::Picture::Load(isChinese ? "Texture/splash_chinese" : "Texture/splash_english"));
    EventLogger::Instance().LogOpenPageEvent("Splash_loading");
    StartRoutine(UpdateProgress());
}

engine::Routine SplashView::UpdateProgress()
{
    const auto& clock = engine::World::Instance().Time();
    const float start = clock.Now();
    co_await engine::EndOfFrame{}; // the splash itself is there first
    ReadDrawings();
    float share = 0;
    while (share <= 1)
    {
        _Slider->SetValue(share);
        co_await engine::NextFrame{};
        share = (clock.Now() - start) / duration;
        if (share >= latestStart)
            ApplyNumericalGroup();
    }
    Finish();
}

void SplashView::ApplyNumericalGroup()
{
    if (std::exchange(groupApplied, true))
        return;
    UserGroupUtil::FixTestGroup(CommonDataManager::Instance().LastPlayInfo());
    MessageManager::Instance().SendMessage(MessageName::AddGameInitManager);
}

// The intro is shown once, also to players who leave during it. It brings back the sound itself.
void SplashView::Finish() const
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
    WindowControlUtil::CloseWindow(ID());
}

} // namespace game
