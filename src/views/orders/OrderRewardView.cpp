// The guest has his bag and pays for it: at once, or twice as much for a video. Whichever way the player leaves the
// window, they get it. See PromisedRewards.
#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "game/orders/OrderManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"
#include "services/advertisements/VideoUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// Its data is one PromisedReward. The claim button shares OnClickClose with the window's own way
// out, so both take the plain reward, and only the video button leads to Multiply.
class OrderRewardView final : public WindowBase
{
    engine::Ref<engine::Figure> _Guest;
    engine::Ref<engine::Node> _ClaimBtn, _FreeBtn, _Cash, _Diamonds;
    engine::Ref<engine::Label> _CashLabel, _DiamondLabel;
    engine::Ref<engine::Grid> _RewardGrid;
    FIELDS(_Guest, _ClaimBtn, _FreeBtn, _Cash, _Diamonds, _CashLabel, _DiamondLabel, _RewardGrid)

    void OnShowWindow() override
    {
        SoundManager::Instance().PlayAudioClip(AudioClipType::Reward_PopUp);
        _Guest->SetData(ThemeUtil::GetCustomerActionDataAsset(Managers().OrderManager().Payer()));
        _Guest->Play("daiji", true);
        Show(CurrencyType::Cash, *_Cash, *_CashLabel);
        Show(CurrencyType::Diamond, *_Diamonds, *_DiamondLabel);
        // Comes after both calls of Show, since they decide which plates are active and so need a
        // place.
        _RewardGrid->Reposition();
        OnClick(_ClaimBtn, [this] { OnClickClose(); }, {});
        OnClick(_FreeBtn, [this] { OnClickFree(); });
    }

    // Finds the first reward whose Id is the number of the currency, and hides the plate when the
    // promise holds none of it.
    void Show(CurrencyType currency, engine::Node& plate, engine::Label& label) const
    {
        const auto& rewards = DataAs<PromisedReward>().Rewards;
        const auto reward = std::ranges::find(rewards, static_cast<int>(currency), &RewardModel::Id);
        plate.SetActive(reward != rewards.end());
        if (reward != rewards.end())
            label.SetText("+" + RewardInfoUtil::GetNumber(*reward).ToString());
    }

    void OnClickClose() override
    {
        Close();
        SoundManager::Instance().PlayEarnRewardSound();
        PromisedRewards::Instance().Take(DataAs<PromisedReward>().Id);
    }

    void OnClickFree() const
    {
        // The callback keeps the promise by its Id, copied now, so it needs nothing from the
        // window when it runs later.
        VideoUtil::PlayVideo(ShowAdPlace::Order,
                             [self = engine::Ref(*this), promise = DataAs<PromisedReward>().Id]
                             {
                                 // Only the closing depends on the window still being there; the
                                 // reward is multiplied either way.
                                 if (self)
                                     self->Close();
                                 PromisedRewards::Instance().Multiply(promise, OrderManager::adRate);
                             });
    }
};
COMPONENT(OrderRewardView)

} // namespace

} // namespace game
