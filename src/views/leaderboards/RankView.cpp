// The best 50 of the map in play, by cash and by coins.
#include "config/LiveGame.h"
#include "engine/core/Templates.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "views/leaderboards/RankList.h"

namespace game
{

namespace
{

// Two tabs over one list. The chosen tab is remembered in total, so a refresh redraws that one,
// and the list is given only the board it has to show.
class RankView final : public WindowBase
{
    engine::Ref<engine::Node> _CashRankBtn, _CashOn, _CoinRankBtn, _CoinOn;
    engine::Ref<RankList> _List;
    FIELDS(_CashRankBtn, _CashOn, _CoinRankBtn, _CoinOn, _List)

    CurrencyType total = CurrencyType::Cash;

    void OnShowWindow() override
    {
        Managers().LeaderboardManager().RequestRank();
        OnClick(_CashRankBtn, [this] { ShowTab(CurrencyType::Cash); });
        OnClick(_CoinRankBtn, [this] { ShowTab(CurrencyType::Coin); });
        On(MessageName::LeaderboardRefresh, [this] { ShowTab(total); });
        // The request goes out first, but the window does not wait for it: the board at hand is
        // drawn now, and LeaderboardRefresh draws it again.
        ShowTab(total);
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterRankView);
        EventLogger::Instance().LogOpenPageEvent("main_rank_view");
    }

    void ShowTab(CurrencyType chosen)
    {
        total = chosen;
        _CashOn->SetActive(total == CurrencyType::Cash);
        _CoinOn->SetActive(total == CurrencyType::Coin);
        // Map and currency together make the name under which the last place is kept, so a visit
        // to the cash board leaves the place for coins, or for another map, as it was.
        _List->Show(Managers().LeaderboardManager().Board(total), total,
                    fmt::format("{}-{}", engine::NameOf(LiveGame::Instance().CurrentSceneId()), engine::NameOf(total)));
    }
};
COMPONENT(RankView)

} // namespace

} // namespace game
