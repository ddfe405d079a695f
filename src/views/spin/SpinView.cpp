// The page with the wheels of fortune: the lucky one of the day, and behind it the golden one. While a wheel turns
// nothing can be tapped; whatever ends the turn, the player gets what was drawn.
#include <cmath>
#include <numbers>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "engine/widgets/Touch.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/money/Pay.h"
#include "game/SingletonManager.h"
#include "game/spin/SpinDataManager.h"
#include "guide/GuideEventListener.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

constexpr int fields = 6;
constexpr float field = 360.0f / fields; // degrees
constexpr float radius = 260;
constexpr float fullTurns = 6 * 360;
constexpr float pause = 0.2f;   // before it turns
constexpr float winTime = 0.7f; // the last part of the turn, in which the disc stands
constexpr float lampTime = 0.4f, lampTimeInTurn = 0.1f;
constexpr float kickTime = 1.0f / 12; // the pointer is not faster

SpinDataManager& Wheels()
{
    return SpinDataManager::Instance();
}

void LogEvent(std::string_view label)
{
    EventLogger::Instance().LogMainEvent("spin_data", label);
}

std::string AmountOf(const RewardModel& prize)
{
    return prize.IsTimeValue ? "+" + RewardInfoUtil::GetNumber(prize).ToString() : fmt::format("x{}", prize.Num);
}

class SpinView final : public WindowBase
{
    engine::Ref<engine::Label> _Title, _DiamondLabel;
    engine::Ref<engine::Node> _CloseBtn, _Buttons, _Lucky, _FreeBtn, _DiamondBtn, _SpinBtn, _Disc, _Items, _Lamps;
    engine::Ref<engine::RotationTween> _Turn;
    engine::Ref<engine::ClipPlayer> _Motion;
    FIELDS(_Title, _DiamondLabel, _CloseBtn, _Buttons, _Lucky, _FreeBtn, _DiamondBtn, _SpinBtn, _Disc, _Items, _Lamps,
           _Turn, _Motion)

    int passed = 0; // lines between the fields
    double lastKick = 0;

    void OnShowWindow() override
    {
        ShowWheel();
        RefreshCostColor();
        StartRoutine(SwitchLamps());
        On(MessageName::SpinStateChange, [this] { TurnOver(); });
        On(MessageName::DiamondChange, [this] { RefreshCostColor(); });
        On(MessageName::EffectsChange, [this] { FollowIncome(); });
        engine::Need<engine::TouchLock>(*_Lucky).CloseWhile([] { return !CanTurn(true); });
        engine::Need<engine::TouchLock>(*_SpinBtn).CloseWhile([] { return !CanTurn(false); });
        engine::Need<engine::TouchLock>(*_CloseBtn).CloseWhile([] { return Wheels().InSpinAnim(); });
        // Nothing is heard before the prize.
        OnClick(_FreeBtn, [this] { OnClickFree(); }, {});
        OnPaidClick(_DiamondBtn, [this] { OnClickDiamond(); }, {});
        OnClick(_SpinBtn, [this] { Spin(); }, {});
        if (Wheels().ShowFreeSpin())
            LogEvent("show");
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickSpinGuideBtn);
    }

    bool IsPlaying() const override { return Wheels().InSpinAnim(); }

    // Another page may close this one while a wheel turns: it then pays at once. When the map goes, the next one offers
    // the prize.
    void OnDestroyWindow() override { Wheels().EndSpin(); }

    void ShowWheel() const
    {
        const bool isLucky = Wheels().ShowFreeSpin();
        LocalizationUtil::SetLocalize(*_Title, isLucky ? "SpinView/Lucky" : "SpinView/Golden");
        _Lucky->SetActive(isLucky);
        _SpinBtn->SetActive(!isLucky);
        _DiamondLabel->SetText(fmt::format("x{}", SpinDataManager::SpinCost()));
        _Disc->Get<engine::Sprite>()->SetSprite(isLucky ? "wheel-free" : "wheel-gold");
        _Disc->SetRotation({0, 0, 0});
        ShowPrizes();
    }

    void ShowPrizes() const
    {
        const auto& prizes = Wheels().Prizes();
        for (int i = _Items->ChildCount(); i < std::min<int>(fields, static_cast<int>(prizes.size())); ++i)
        {
            auto& item = ResourceUtil::MakeItem(ResourceName::SpinItem, *_Items);
            const float angle = -field * static_cast<float>(i);
            const float direction = (angle + 90) * std::numbers::pi_v<float> / 180;
            item.SetRotation({0, 0, angle});
            item.SetPosition(radius * std::cos(direction), radius * std::sin(direction));
        }
        for (int i = 0; i < _Items->ChildCount(); ++i)
        {
            const auto& prize = prizes.at(static_cast<std::size_t>(i));
            _Items->Child(i).Get<engine::Sprite>()->SetSprite(prize.ResName);
            _Items->Child(i).GetInChildren<engine::Label>()->SetText(AmountOf(prize.RewardModel()));
        }
    }

    // What was drawn stays as it is until the wheel has paid.
    void FollowIncome() const
    {
        if (CanTurn(_Lucky->ActiveSelf()))
            ShowPrizes();
    }

    void TurnOver() const
    {
        _Motion->Play("turn away");
        _Motion->OnFinish(
            [this]
            {
                ShowWheel();
                _Motion->Play("turn back");
            });
    }

    void RefreshCostColor() const
    {
        ColorUtil::UpdateEnoughColor(*_DiamondLabel,
                                     Managers().CurrencyManager().DiamondEnough(SpinDataManager::SpinCost()));
    }

    // The one that is seen may just be turning away.
    static bool CanTurn(bool lucky) { return Wheels().ShowFreeSpin() == lucky && !Wheels().InSpinAnim(); }

    void OnClickFree()
    {
        VideoUtil::PlayVideo(ShowAdPlace::Spin,
                             [self = engine::Ref(*this)]
                             {
                                 if (self && CanTurn(true))
                                     self->Spin();
                             });
        LogEvent("click_ad");
    }

    void OnClickDiamond()
    {
        LogEvent("click_diamond");
        if (Pay(Purpose::Spin, SpinDataManager::SpinCost()))
            Spin();
        else
            ShopViewUtil::ShowShopView(ShopViewItemType::Diamond);
    }

    void Spin() { StartRoutine(Turn()); }

    // The disc stops with the drawn prize at its top.
    engine::Routine Turn()
    {
        ShowPrizes(); // the amounts grow with the income
        const int place = Wheels().StartSpin().SpinId - 1;
        FadeButtons(0.5f);
        co_await engine::Seconds{pause};

        _Turn->from = _Disc->Rotation();
        _Turn->to = {0, 0, field * static_cast<float>(place) - fullTurns - (place > 0 ? 360 : 0)};
        _Turn->Replay();
        co_await engine::Seconds{_Turn->duration - winTime};
        _Motion->Play("win");
        co_await engine::Seconds{winTime};
        FadeButtons(1);
        Wheels().EndSpin();
        FollowIncome();
    }

    void FadeButtons(float alpha) const
    {
        _Buttons->Get<engine::Widget>()->SetAlpha(alpha);
        _CloseBtn->Get<engine::Widget>()->SetAlpha(alpha);
    }

    engine::Routine SwitchLamps() const
    {
        for (bool on = true;; on = !on)
        {
            _Lamps->SetRotation({0, 0, on ? 0.0f : 20.0f});
            co_await engine::Seconds{Wheels().InSpinAnim() ? lampTimeInTurn : lampTime};
        }
    }

    // Each line that passes kicks the pointer.
    void OnWindowUpdate() override
    {
        const int lines = static_cast<int>(std::floor((_Disc->Rotation().z + field / 2) / field));
        const double now = engine::Now();
        if (!Wheels().InSpinAnim() || lines == passed || now - lastKick < kickTime)
            return;
        passed = lines;
        lastKick = now;
        _Motion->Play("kick");
    }
};
COMPONENT(SpinView)

} // namespace

} // namespace game
