// The seasonal event: where it is, how long until it begins or ends, and the way there while it is on.
#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/TimeUtil.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// How far the curtains hang from the middle.
constexpr float closed = 235, ajar = 404, open = 560;

// Follows three states of the event: waiting, going on, or neither. Refresh redraws everything
// from the manager, so it can run at any state change without knowing the former state. The
// exceptions are the green button and the curtains, whose motion starts from how they stand now.
class EventView final : public WindowBase
{
    engine::Ref<engine::Sprite> _EventTheme;
    engine::Ref<engine::Label> _NameLabel, _TimeLabel;
    engine::Ref<engine::Node> _UnOpenObj, _KnownObj, _DuskObj, _TicketObj, _EnterBtn, _ChooseBtn, _PlanBtn;
    engine::Ref<engine::ScaleTween> _Go; // with the green button
    std::vector<engine::Ref<engine::Node>> _PartyObjs;
    std::vector<engine::Ref<engine::PositionTween>> _Curtains;
    FIELDS(_EventTheme, _NameLabel, _TimeLabel, _UnOpenObj, _KnownObj, _DuskObj, _TicketObj, _EnterBtn, _ChooseBtn,
           _PlanBtn, _Go, _PartyObjs, _Curtains)

    const EventLeaderboardManager& event = EventLeaderboardManager::Instance();

    void OnShowWindow() override
    {
        Refresh();
        On(MessageName::EventStateChange, [this] { Refresh(); });
        // A time change renews just the text; a whole Refresh here would also restart the curtains
        // each time.
        On(MessageName::EventTimeChange, [this] { UpdateCountdown(); });
        OnClick(_EnterBtn, [this] { OnEnterClick(); });
        for (const auto& button : {_ChooseBtn, _PlanBtn})
            OnClick(button, [] { WindowControlUtil::ShowWindow(WindowID::EventPreparationView); });
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ShowEventView);
        EventLogger::Instance().LogOpenPageEvent("event_details");
    }

    void Refresh() const
    {
        // When the event is neither waiting nor going on, the view falls back to _UnOpenObj and
        // hides the theme.
        const bool isKnown = event.OnWaiting() || event.OnGoing();
        _UnOpenObj->SetActive(!isKnown);
        _KnownObj->SetActive(isKnown);
        _EventTheme->Host().SetActive(isKnown);
        _DuskObj->SetActive(event.OnWaiting());
        _TicketObj->SetScale(event.OnWaiting() ? 1.12f : 1);
        // The old state must be read before SetActive below changes it. Read afterwards, wasOn
        // would equal OnGoing and the tween would not replay. A further Refresh during the event
        // finds the button active and leaves it alone.
        if (const bool wasOn = _Go->Host().ActiveSelf(); event.OnGoing() && !wasOn) // it begins
            _Go->Replay();
        _Go->Host().SetActive(event.OnGoing());
        // Until the player has been there, other businesses can be chosen.
        const bool canChoose = !CommonDataHandle::Instance().EnteredEvent.Get();
        _ChooseBtn->SetActive(event.OnGoing() && canChoose);
        _PlanBtn->SetActive(event.OnWaiting() && canChoose);
        // While the choice is open the button moves to x = 108, beside _ChooseBtn; afterwards it
        // stands at 0. Its height is kept.
        _Go->Host().SetPosition(canChoose ? 108.0f : 0, _Go->Host().Position().y);
        for (const auto& party : _PartyObjs)
            party->SetActive(event.OnGoing());
        // Going on gives 560, waiting 404, anything else 235.
        MoveCurtains(event.OnGoing() ? open : event.OnWaiting() ? ajar : closed);

        // The number of the event id picks the sprite: an id with the value 3 gives
        // "EventTheme/3".
        const int map = static_cast<int>(event.GetEventId());
        _EventTheme->SetSprite(fmt::format("EventTheme/{}", map));
        LocalizationUtil::SetLocalize(*_NameLabel, event.GetEventNameKey());
        UpdateCountdown();
    }

    void MoveCurtains(float distance) const
    {
        for (const auto& curtain : _Curtains)
        {
            // Each curtain starts from where it hangs now, so a change in mid-motion does not
            // jump. The sign of x tells its side: with a distance of 560, one at -235 goes to -560
            // and one at 235 to 560. An x of 0 counts as the right side.
            const auto& place = curtain->Host().Position();
            curtain->from = place;
            curtain->to = {place.x < 0 ? -distance : distance, place.y, place.z};
            curtain->Replay();
        }
    }

    void UpdateCountdown() const
    {
        LocalizationUtil::SetLabel(event.OnGoing() ? "Split/EventView/Ends" : "Split/EventView/Begins", *_TimeLabel,
                                   TimeUtil::GetTimeHourString(static_cast<double>(event.CountDown())));
    }

    // From now on the player can't choose any more, so no floor may be left free.
    void OnEnterClick() const
    {
        Close();
        // The choice is completed before the scene is launched, so the event does not start with
        // the places still being filled.
        EventDataManager::Instance().SelectedAll();
        SceneLevelManager::Instance().LaunchEventScene();
    }
};
COMPONENT(EventView)

} // namespace

} // namespace game
