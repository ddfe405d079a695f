// Shows what the player has won; whichever way they leave it, they get it. See PromisedRewards.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/rewards/PromisedRewards.h"
#include "guide/GuideEventListener.h"
#include "ui/windows/WindowBase.h"
#include "views/rewards/CardRows.h"
#include "views/rewards/RewardCardContent.h"

namespace game
{

namespace
{

// Of the cards.
constexpr int mostInRow = 3;
// Width and height of a place before scaling; the parent node's scale shrinks the distances along
// with the cards.
constexpr engine::Vec2 cell{350, 440};
constexpr float smallScale = 0.8f; // of three or more
constexpr float popDelay = 0.08f;  // from one card to the next

// Rewards of these kinds can fill the large card with stars and buff. A universal mascot card
// belongs to no single mascot, so it can't.
bool HasLevel(const RewardModel& reward)
{
    return reward.Type == RewardType::Director || (reward.Type == RewardType::Mascot && !reward.IsUniversalCard());
}

// On showing, it either closes at once because the promise is gone, or fills one of two layouts:
// the large card for a single director or mascot, the rows for anything else. The rewards are
// handed over only in OnClickClose, which the claim button calls too.
class RewardView final : public WindowBase
{
    engine::Ref<engine::Node> _ClaimBtn;
    engine::Ref<RewardCardContent> _CardCont; // a single director or mascot
    engine::Ref<engine::Node> _Rewards;       // anything else
    engine::Ref<engine::Sprite> _Paper;
    engine::Ref<engine::Node> _Frame;
    FIELDS(_ClaimBtn, _CardCont, _Rewards, _Paper, _Frame)

    void OnShowWindow() override
    {
        if (IsTaken())
        {
            Host().SetActive(false); // nobody sees it go
            return Close();
        }
        SoundManager::Instance().PlayAudioClip(AudioClipType::Reward_PopUp);
        OnClick(_ClaimBtn, [this] { OnClickClose(); }, {});
        const auto& rewards = DataAs<PromisedReward>().Rewards;
        const bool isCard = rewards.size() == 1 && HasLevel(rewards.front());
        _CardCont->Host().SetActive(isCard);
        _Rewards->SetActive(!isCard);
        if (isCard)
            _CardCont->Init(rewards.front());
        else
            ShowRewards(rewards);
    }

    // What is won while a map loads is offered once more as soon as the map is there.
    bool IsTaken() const
    {
        const auto& left = PromisedRewards::Instance().All();
        return std::ranges::find(left, DataAs<PromisedReward>().Id, &PromisedReward::Id) == left.end();
    }

    void ShowRewards(const std::vector<RewardModel>& rewards) const
    {
        const int count = static_cast<int>(rewards.size());
        const int inRow = CardRows::InRow(count, mostInRow);
        // Rounds up: 7 rewards make (7 + 2) / 3 = 3 rows. The lower limit of 1 keeps the paper
        // from shrinking when the list is empty.
        const int rows = std::max((count + mostInRow - 1) / mostInRow, 1);
        const float scale = inRow < mostInRow ? 1 : smallScale;
        _Rewards->SetScale(scale);
        for (int i = 0; i < count; ++i)
        {
            auto& item = ResourceUtil::MakeItem(ResourceName::RewardItem, *_Rewards);
            const auto place = cell * CardRows::PlaceOf(i, count, inRow);
            item.SetPosition(place.x, place.y);
            item.Get<RewardItem>()->Init(rewards[static_cast<std::size_t>(i)]);
            // The cards pop up one after another: the first has no delay, the fourth 0.24 seconds.
            item.Get<engine::ScaleTween>()->delay = popDelay * static_cast<float>(i);
        }

        // Each row past the first adds one scaled cell: three rows at scale 0.8 add 440 * 0.8 * 2
        // = 704. Paper and button build on their present values, so a second call would add it
        // again.
        const float more = cell.y * scale * static_cast<float>(rows - 1);
        _Paper->SetHeight(_Paper->Height() + more);
        _Frame->SetPosition(0, more / 2);
        _ClaimBtn->SetPosition(0, _ClaimBtn->Position().y - more);
    }

    void OnClickClose() override
    {
        const auto& promise = DataAs<PromisedReward>();
        PromisedRewards::Instance().Take(promise.Id);
        SoundManager::Instance().PlayEarnRewardSound();
        Close(); // floors then look for new directors
        // The guide hears of a claim only for these two places, and for its own only when a
        // director was among the rewards.
        if (promise.RewardPlace == RewardPlace::TaskReward)
            GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickGetTaskRewardInRewardView);
        else if (promise.RewardPlace == RewardPlace::Guide &&
                 std::ranges::count(promise.Rewards, RewardType::Director, &RewardModel::Type) > 0)
            GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickGetGuideReward);
    }
};
COMPONENT(RewardView)

} // namespace

} // namespace game
