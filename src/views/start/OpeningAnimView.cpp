// The story before the first game, in a few pictures: how the player comes by the building. It goes on by itself, and
// faster with taps.
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// Seconds of each step
constexpr float leastTime = 1;
constexpr float mostTime = 1.7f;
constexpr float lastPageTime = 3.5f;

class OpeningAnimView final : public WindowBase
{
    std::vector<engine::Ref<engine::Node>> _Pages;
    engine::Ref<engine::Node> _Addition1, _Addition2; // to the third page
    engine::Ref<engine::Node> _MaskBtn, _NextToastBtn;
    FIELDS(_Pages, _Addition1, _Addition2, _MaskBtn, _NextToastBtn)

    bool canNext = false; // taps count, until one comes

    void OnShowWindow() override
    {
        OnClick(_MaskBtn, [this] { OnClickMask(); }, {});
        StartRoutine(Play());
    }

    engine::Routine Play()
    {
        co_await ShowStep();
        _Pages.at(1)->SetActive(true); // over the first one
        StartRoutine(PlaySound(AudioClipType::OpeningGame_1, 0.3f));

        co_await ShowStep();
        _Pages.at(2)->SetActive(true); // fades in over both, as the last one does over all
        StartRoutine(PlaySound(AudioClipType::OpeningGame_2, 0));

        co_await ShowStep();
        _Addition1->SetActive(true);

        co_await ShowStep();
        _Addition1->SetActive(false);
        _Addition2->SetActive(true);

        co_await ShowStep();
        _Pages.at(3)->SetActive(true);
        _NextToastBtn->SetActive(false);
        StartRoutine(PlaySound(AudioClipType::OpeningGame_3, 0.43f));

        co_await engine::Seconds{lastPageTime};
        for (std::size_t page = 0; page < 3; ++page)
            _Pages.at(page)->SetActive(false); // they would shine through the last one as it goes
        Close();
        SoundManager::Instance().ChangeAudioSourceState(true);
    }

    engine::Routine ShowStep()
    {
        const double start = engine::Now();
        co_await engine::Seconds{leastTime};
        canNext = true;
        while (canNext && engine::Since(start) < mostTime)
            co_await engine::NextFrame{};
        canNext = false;
    }

    engine::Routine PlaySound(AudioClipType clip, float delay) const
    {
        if (delay > 0)
            co_await engine::Seconds{delay};
        SoundManager::Instance().PlayOpeningGameClip(clip);
    }

    void OnClickMask()
    {
        if (std::exchange(canNext, false))
            SoundManager::Instance().PlayBtnClip();
    }
};
COMPONENT(OpeningAnimView)

} // namespace

} // namespace game
