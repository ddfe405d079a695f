// Shows how money that the player has got flies to its counter, or to the bottom of the screen when the counter is not
// on show. It books nothing, see CurrencyGrants; it lets all taps through and goes by itself.
#include <algorithm>
#include <vector>

#include "engine/core/Templates.h"
#include "game/money/CurrencyGrants.h"
#include "ui/windows/Window.h"
#include "views/rewards/FlightTarget.h"
#include "views/rewards/ParticlePath.h"

namespace game
{

namespace
{

constexpr float boomTime = 0.5f;

// They start side by side, where the reward window has just shown them.
constexpr float startHeight = 100;
constexpr float spacing = 350;

// Each once.
std::vector<CurrencyType> CurrenciesOf(const std::vector<CurrencyRewardModel>& rewards)
{
    std::vector<CurrencyType> currencies;
    for (const auto& reward : rewards)
    {
        if (std::ranges::find(currencies, reward.CurrencyType) == currencies.end())
            currencies.push_back(reward.CurrencyType);
    }
    return currencies;
}

class CurrencyAnimView final : public Window
{
    engine::Ref<ParticlePath> _CashParticle, _CoinsParticle, _DiamondParticle;
    engine::Ref<ParticlePath> _TrashFoodCoinsParticle; // from the kitchen's bin
    engine::Ref<engine::Particles> _CashBoom, _CoinsBoom, _DiamondBoom;
    engine::Ref<engine::Node> _BottomTrans;
    FIELDS(_CashParticle, _CoinsParticle, _DiamondParticle, _TrashFoodCoinsParticle, _CashBoom, _CoinsBoom,
           _DiamondBoom, _BottomTrans)

    struct Flight
    {
        ParticlePath& path;
        engine::Particles& boom; // where it lands
    };
    int flights = 0; // that have not ended

    void OnShowWindow() override
    {
        const auto& data = DataAs<CurrencyAnimViewData>();
        const auto currencies = CurrenciesOf(data.CurrencyRewardModelList);
        flights = static_cast<int>(currencies.size());
        float place = static_cast<float>(1 - flights) / 2;
        for (const auto currency : currencies)
        {
            const auto flight = FlightOf(currency, data.IsTrashFoodCoins);
            if (!data.IsTrashFoodCoins)
                flight.path.Host().SetPosition(place++ * spacing, startHeight);
            Begin(flight, FlightTarget::Find(currency));
        }
    }

    Flight FlightOf(CurrencyType currency, bool isTrashFoodCoins) const
    {
        switch (currency)
        {
        case CurrencyType::Cash:
            return {*_CashParticle, *_CashBoom};
        case CurrencyType::Coin:
            return {isTrashFoodCoins ? *_TrashFoodCoinsParticle : *_CoinsParticle, *_CoinsBoom};
        default:
            return {*_DiamondParticle, *_DiamondBoom};
        }
    }

    void Begin(const Flight& flight, engine::Ref<FlightTarget> counter)
    {
        const auto target = counter ? counter->Place() : _BottomTrans->WorldPosition();
        flight.boom.Host().SetWorldPosition(target);
        flight.path.OnParticleArriveTarget = [counter, &boom = flight.boom]
        {
            boom.Play();
            if (counter)
                counter->Bump();
        };
        flight.path.BeginParticlePath(target,
                                      [this]
                                      {
                                          if (--flights == 0)
                                              StartRoutine(CloseAfterBoom());
                                      });
    }

    engine::Routine CloseAfterBoom() const
    {
        co_await engine::Seconds{boomTime};
        Close();
    }
};
COMPONENT(CurrencyAnimView)

} // namespace

} // namespace game
