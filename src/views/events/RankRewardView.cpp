// The end of a seasonal event: who has won, the player's place, and what it earns. However the player leaves it, the
// prize is theirs.
#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/rewards/PromisedRewards.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "views/leaderboards/PlaceNumber.h"
#include "views/rewards/RewardItem.h"

namespace game
{

namespace
{

class RankRewardView final : public WindowBase
{
    std::vector<engine::Ref<engine::Figure>> _Winners; // from the first place on
    engine::Ref<engine::Figure> _Alone;
    engine::Ref<engine::Node> _PodiumObj, _AloneObj, _YouObj, _RewardObj, _NoRewardObj, _ClaimBtn, _ConfirmBtn;
    engine::Ref<PlaceNumber> _RankNumber;
    engine::Ref<RewardItem> _Reward;
    FIELDS(_Winners, _Alone, _PodiumObj, _AloneObj, _YouObj, _RewardObj, _NoRewardObj, _ClaimBtn, _ConfirmBtn,
           _RankNumber, _Reward)

    void OnShowWindow() override
    {
        const auto& promise = DataAs<PromisedReward>();
        const bool hasReward = !promise.Rewards.empty();
        _RewardObj->SetActive(hasReward);
        _NoRewardObj->SetActive(!hasReward);
        _ClaimBtn->SetActive(hasReward);
        _ConfirmBtn->SetActive(!hasReward);
        if (hasReward)
            _Reward->Init(promise.Rewards.front());
        constexpr int listed = 50;
        constexpr float laurelTime = 1.35f; // seconds until it stands
        _RankNumber->Climb(std::max(listed, promise.Rank + listed / 2), promise.Rank, laurelTime);

        ShowWinners();
        On(MessageName::LeaderboardRefresh, [this] { ShowWinners(); });
        EventLeaderboardManager::Instance().RequestRank();
        for (const auto& button : {_ClaimBtn, _ConfirmBtn})
            OnClick(button, [this] { OnClickClose(); });
    }

    // They are known until the next event begins. Later the player celebrates alone, and so until the final board has
    // come: on the last one that was seen during the event, others may lead.
    void ShowWinners() const
    {
        const auto& event = EventLeaderboardManager::Instance();
        const auto& [rows, mine] = event.Board();
        const int rank = DataAs<PromisedReward>().Rank;
        const bool areKnown = !event.OnGoing() && rows.size() >= _Winners.size() && mine && mine->Rank == rank;
        const auto own = static_cast<std::size_t>(rank - 1);
        _PodiumObj->SetActive(areKnown);
        _AloneObj->SetActive(!areKnown);
        _YouObj->SetActive(areKnown && own < _Winners.size());
        const auto avatar = CommonDataHandle::Instance().AvatarId.Get();
        if (!areKnown)
            return ShowPerson(*_Alone, avatar);
        for (std::size_t place = 0; place < _Winners.size(); ++place)
            ShowPerson(*_Winners[place], place == own ? avatar : rows[place].Avatar);
        if (own < _Winners.size())
        {
            const auto& step = _Winners[own]->Host().Parent()->Position();
            _YouObj->SetPosition(step.x, step.y + 276);
        }
    }

    // Who has never chosen an avatar has the first.
    static void ShowPerson(engine::Figure& figure, const std::string& avatar)
    {
        figure.SetData(ThemeUtil::GetCustomerActionDataAsset(avatar.empty() ? "1" : avatar));
        figure.Play("daiji", true);
    }

    void OnClickClose() override
    {
        Close();
        PromisedRewards::Instance().Take(DataAs<PromisedReward>().Id);
    }
};
COMPONENT(RankRewardView)

} // namespace

} // namespace game
