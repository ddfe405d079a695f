#include "views/rewards/CurrencyAnimView.h"

#include <algorithm>
#include <vector>

#include "engine/core/Templates.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<CurrencyAnimView> currencyAnimView("CurrencyAnimView");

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

} // namespace

void CurrencyAnimView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CashParticle", _CashParticle)("_CoinsParticle", _CoinsParticle)("_DiamondParticle", _DiamondParticle);
    fields("_TrashFoodCoinsParticle", _TrashFoodCoinsParticle)("_BottomTrans", _BottomTrans);
    fields("_CashBoom", _CashBoom)("_CoinsBoom", _CoinsBoom)("_DiamondBoom", _DiamondBoom);
}

void CurrencyAnimView::OnShowWindow(BaseWindowContextData* context)
{
    const auto& data = DataAs<CurrencyAnimViewData>(context);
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

CurrencyAnimView::Flight CurrencyAnimView::FlightOf(CurrencyType currency, bool isTrashFoodCoins) const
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

void CurrencyAnimView::Begin(const Flight& flight, engine::Ref<FlightTarget> counter)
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

engine::Routine CurrencyAnimView::CloseAfterBoom() const
{
    co_await engine::Seconds{boomTime};
    WindowControlUtil::CloseWindow(ID());
}

} // namespace game
