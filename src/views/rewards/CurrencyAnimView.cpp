// Shows how money that the player has got flies to its counter, or to the bottom of the screen when the counter is not
// on show. It books nothing, see CurrencyGrants; it lets all taps through and goes by itself.
#include <algorithm>
#include <optional>
#include <vector>

#include "engine/core/Templates.h"
#include "game/money/CurrencyGrants.h"
#include "ui/windows/WindowBase.h"
#include "views/rewards/FlightTarget.h"
#include "views/rewards/ParticlePath.h"

namespace game
{

namespace
{

constexpr float boomTime = 0.5f;

// Where money starts that doesn't come alone: diamonds on the left, coins on the right of two, between three.
std::optional<engine::Vec2> StartOf(CurrencyType currency, const std::vector<CurrencyRewardModel>& rewards)
{
    const bool isDiamond = currency == CurrencyType::Diamond, isCoin = currency == CurrencyType::Coin;
    if (rewards.size() == 3)
        return isCoin ? engine::Vec2{0, 0} : engine::Vec2{isDiamond ? -400 : 400, -233};
    if (rewards.size() != 2)
        return {};
    const bool hasDiamonds = std::ranges::count(rewards, CurrencyType::Diamond, &CurrencyRewardModel::CurrencyType) > 0;
    return engine::Vec2{isDiamond || (!isCoin && !hasDiamonds) ? -300 : 300, -233};
}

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

class CurrencyAnimView final : public WindowBase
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
        for (const auto currency : currencies)
        {
            const auto flight = FlightOf(currency, data.IsTrashFoodCoins);
            if (const auto start = StartOf(currency, data.CurrencyRewardModelList))
                flight.path.Host().SetPosition(start->x, start->y);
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
                                              StartRoutine(CloseAfter(boomTime));
                                      });
    }
};
COMPONENT(CurrencyAnimView)

} // namespace

} // namespace game
