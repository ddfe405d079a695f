#include "views/rewards/RewardView.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Button.h"
#include "game/state/SoundManager.h"
#include "guide/GuideEventListener.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<RewardView> rewardView("RewardView");

// Of the cards.
constexpr int mostInRow = 3;
constexpr engine::Vec2 cell{350, 440};
constexpr float smallScale = 0.8f; // of three or more
constexpr float popDelay = 0.08f;  // from one card to the next

// Each row stands in the middle.
engine::Vec2 PlaceOf(int card, int count, int inRow)
{
    const int row = card / inRow;
    const int last = std::min(inRow, count - row * inRow) - 1;
    return cell * engine::Vec2{static_cast<float>(card % inRow) - static_cast<float>(last) / 2, -row};
}

bool HasLevel(const RewardModel& reward)
{
    return reward.Type == RewardType::Director || (reward.Type == RewardType::Mascot && !reward.IsUniversalCard());
}

void SendTrigger(const RewardViewData& data)
{
    if (data.RewardPlace == RewardPlace::TaskReward)
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickGetTaskRewardInRewardView);
    else if (data.RewardPlace == RewardPlace::Guide && data.RewardDirector)
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickGetGuideReward);
}

} // namespace

void RewardView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_ClaimBtn", _ClaimBtn)("_CloseBtn", _CloseBtn)("_MaskBtn", _MaskBtn);
    fields("_CardCont", _CardCont)("_Rewards", _Rewards)("_Frame", _Frame)("_Paper", _Paper);
}

void RewardView::OnShowWindow(BaseWindowContextData* context)
{
    const auto& data = DataAs<RewardViewData>(context);
    SoundManager::Instance().PlayAudioClip(AudioClipType::Reward_PopUp);
    for (const auto& button : {_ClaimBtn, _CloseBtn, _MaskBtn})
        engine::Button::Of(*button).SetClick([this, &data](engine::Node&) { OnClickClaim(data); });

    const auto& rewards = data.RewardModels;
    const bool isCard = rewards.size() == 1 && HasLevel(rewards.front());
    _CardCont->Host().SetActive(isCard);
    if (isCard)
        _CardCont->Init(rewards.front());
    else
        ShowRewards(rewards);
}

void RewardView::ShowRewards(const std::vector<RewardModel>& rewards) const
{
    const int count = static_cast<int>(rewards.size());
    const int rows = std::max((count + mostInRow - 1) / mostInRow, 1);
    const int inRow = (count + rows - 1) / rows;
    const float scale = inRow < mostInRow ? 1 : smallScale;
    _Rewards->SetScale(scale);
    for (int i = 0; i < count; ++i)
    {
        auto& item = engine::Templates::Instance().Instantiate("Prefabs/Item/RewardItem", *_Rewards);
        const auto place = PlaceOf(i, count, inRow);
        item.SetPosition(place.x, place.y);
        item.Get<RewardItem>()->Init(rewards[static_cast<std::size_t>(i)]);
        item.Get<engine::ScaleTween>()->delay = popDelay * static_cast<float>(i);
    }

    const float more = cell.y * scale * static_cast<float>(rows - 1);
    _Paper->SetHeight(_Paper->Height() + more);
    _Frame->SetPosition(0, more / 2);
    _ClaimBtn->SetPosition(0, _ClaimBtn->Position().y - more);
}

void RewardView::OnClickClaim(const RewardViewData& data) const
{
    RewardInfoUtil::EarnRewardsWithAnim(data.RewardModels, data.RewardPlace);
    SoundManager::Instance().PlayEarnRewardSound();
    WindowControlUtil::CloseWindow(ID());
    SendTrigger(data);
}

} // namespace game
