// Who leads in the seasonal event, what each place earns, and how long there is to climb.
#include "engine/core/Templates.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/events/EventLeaderboardManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "views/leaderboards/RankList.h"
#include "views/rewards/RewardToastItem.h"

namespace game
{

namespace
{

// Draws the board the manager holds at once and again when LeaderboardRefresh comes, so the window
// does not wait for the answer to its own request.
class EventRankView final : public WindowBase
{
    engine::Ref<engine::Sprite> _EventTheme;
    engine::Ref<RankList> _List;
    engine::Ref<engine::ScrollView> _UiScroll;
    engine::Ref<RewardToastItem> _RewardToastItem;
    FIELDS(_EventTheme, _List, _UiScroll, _RewardToastItem)

    EventLeaderboardManager& event = EventLeaderboardManager::Instance();

    void OnShowWindow() override
    {
        // The score goes out before the ranking is asked for, so the request follows the newest
        // score.
        event.PostUserScore();
        event.RequestRank();
        // This reads the board already at hand, not the one just requested; without an own row in
        // it, the reported rank is 0.
        BehaviourEventHelper::ShowRankPage(event.Board().mine ? event.Board().mine->Rank : 0);
        _EventTheme->SetSprite(fmt::format("EventTheme/{}", static_cast<int>(event.GetEventId())));
        _List->ShowPrizes([this](int rank) { return event.RewardOf(event.GetEventId(), rank); });
        Refresh();
        On(MessageName::LeaderboardRefresh, [this] { Refresh(); });
        On(MessageName::RankRewardToast,
           [this](const engine::Vec3& place) { _RewardToastItem->Show(place, RewardType::Mascot, universalMascot); });
        // The toast stands where its message placed it, so a drag hides it rather than leave it
        // beside the wrong row.
        _UiScroll->AddDragStart([this] { _RewardToastItem->Host().SetActive(false); });
    }

    void Refresh() const { _List->Show(event.Board(), CurrencyType::Cash, CommonDataHandle::Instance().EventId.Get()); }
};
COMPONENT(EventRankView)

} // namespace

} // namespace game
