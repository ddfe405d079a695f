// Shows how money that the player has got flies to its counter, or to the bottom of the screen when the counter is not
// on show. It books nothing, see CurrencyGrants; it lets all taps through and goes by itself.
#pragma once

#include "game/rewards/CurrencyGrants.h"
#include "ui/WindowBase.h"
#include "views/rewards/FlightTarget.h"
#include "views/rewards/ParticlePath.h"

namespace game
{

class CurrencyAnimView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    struct Flight
    {
        ParticlePath& path;
        engine::Particles& boom; // where it lands
    };

    Flight FlightOf(CurrencyType currency, bool isTrashFoodCoins) const;
    void Begin(const Flight& flight, engine::Ref<FlightTarget> counter);
    engine::Routine CloseAfterBoom() const;

    engine::Ref<ParticlePath> _CashParticle, _CoinsParticle, _DiamondParticle;
    engine::Ref<ParticlePath> _TrashFoodCoinsParticle; // from the kitchen's bin
    engine::Ref<engine::Particles> _CashBoom, _CoinsBoom, _DiamondBoom;
    engine::Ref<engine::Node> _BottomTrans;

    int flights = 0; // that have not ended
};

} // namespace game
