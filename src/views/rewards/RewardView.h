// Shows what the player has won; each of its buttons hands it over. See RewardViewUtil.
#pragma once

#include "game/rewards/RewardViewUtil.h"
#include "ui/WindowBase.h"
#include "views/rewards/RewardCardContent.h"

namespace game
{

class RewardView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    void ShowRewards(const std::vector<RewardModel>& rewards) const;
    void OnClickClaim(const RewardViewData& data) const;

    engine::Ref<engine::Node> _ClaimBtn, _CloseBtn, _MaskBtn;
    engine::Ref<RewardCardContent> _CardCont; // a single director or mascot
    engine::Ref<engine::Node> _Rewards;       // anything else
    engine::Ref<engine::Sprite> _Paper;
    engine::Ref<engine::Node> _Frame;
};

} // namespace game
