// Greets a player who was away and shows what the building has earned meanwhile. It is taken as it is, or more of it
// for a video or some diamonds.
#pragma once

#include "engine/widgets/Label.h"
#include "game/state/OfflineManager.h"
#include "ui/WindowBase.h"

namespace game
{

class OfflineView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    void RefreshVip() const; // and what members get for it
    void RefreshCostColor() const;
    void OnClickFree() const;
    void OnClickDiamond() const;
    void CloseView(int rewardRate) const;

    engine::Ref<engine::Node> _CoinRow, _Vip, _CloseBtn, _FreeBtn, _DiamondBtn;
    engine::Ref<engine::Label> _FreeRateLabel, _DiamondRateLabel, _DiamondCostNumLabel, _CashNumberLabel,
        _CoinsNumberLabel, _TimeLabel;

    OfflineDataModel data;
};

} // namespace game
