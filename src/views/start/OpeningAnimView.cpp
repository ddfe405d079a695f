#include "views/start/OpeningAnimView.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Button.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<OpeningAnimView> openingAnimView("OpeningAnimView");

// Seconds of each step
constexpr float leastTime = 1;
constexpr float mostTime = 1.7f;
constexpr float lastPageTime = 3.5f;

} // namespace

void OpeningAnimView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_AninObjS", _AninObjS)("_Anim2Dig2", _Anim2Dig2)("_Anim2Dig3", _Anim2Dig3);
    fields("_MaskBtn", _MaskBtn)("_NextToastBtn", _NextToastBtn);
}

void OpeningAnimView::OnShowWindow(BaseWindowContextData*)
{
    engine::Button::Of(*_MaskBtn).SetClick([this](auto&) { OnClickMask(); });
    StartRoutine(Play());
}

engine::Routine OpeningAnimView::Play()
{
    co_await ShowStep();
    _AninObjS.at(1)->SetActive(true); // over the first one
    StartRoutine(PlayOpeningGameSound(AudioClipType::OpeningGame_1, 0.3f));

    co_await ShowStep();
    _AninObjS.at(1)->SetActive(false);
    _AninObjS.at(2)->SetActive(true);
    StartRoutine(PlayOpeningGameSound(AudioClipType::OpeningGame_2, 0));

    co_await ShowStep();
    _Anim2Dig2->SetActive(true);

    co_await ShowStep();
    _Anim2Dig2->SetActive(false);
    _Anim2Dig3->SetActive(true);

    co_await ShowStep();
    for (std::size_t page = 0; page < 3; ++page)
        _AninObjS.at(page)->SetActive(false);
    _AninObjS.at(3)->SetActive(true);
    _NextToastBtn->SetActive(false);
    StartRoutine(PlayOpeningGameSound(AudioClipType::OpeningGame_3, 0.43f));

    co_await engine::Seconds{lastPageTime};
    WindowControlUtil::CloseWindow(ID());
    SoundManager::Instance().ChangeAudioSourceState(true);
}

engine::Routine OpeningAnimView::ShowStep()
{
    const auto& clock = engine::World::Instance().Time();
    const float start = clock.Now();
    isTapped = false;
    while (!isTapped && clock.Now() - start < mostTime)
    {
        co_await engine::NextFrame{};
        canNext = clock.Now() - start >= leastTime;
    }
    canNext = false;
}

engine::Routine OpeningAnimView::PlayOpeningGameSound(AudioClipType clip, float delay) const
{
    if (delay > 0)
        co_await engine::Seconds{delay};
    SoundManager::Instance().PlayOpeningGameClip(clip);
}

void OpeningAnimView::OnClickMask()
{
    if (!canNext)
        return;
    SoundManager::Instance().PlayBtnClip();
    isTapped = true;
}

} // namespace game
