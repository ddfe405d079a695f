/*
 * Runs a cycle of offer and rest, kept in one saved model. The tick calls UpdateTime, which
 * measures the current phase from LastTime and lets Switch begin the other one when it is over.
 * Take pays, promises the rewards, moves on to the next offer and starts a rest, again through
 * Switch, which is also what saves the changes made by Take.
 */
#include "game/shop/LimitOfferManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/features/Features.h"
#include "game/money/Pay.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/shop/ShopBoxController.h"
#include "game/shop/ShopManager.h"
#include "game/shop/ShopSkipPropController.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

const std::vector<LimitOfferModel>& Offers()
{
    return CsvConfigManager::Instance().LimitOfferList();
}

// The tables keep ids as text, so the wanted number is compared as text, with the member pointer
// as projection. An id that isn't in the list costs 0.
template <class Goods> int PriceOf(const std::vector<Goods>& list, std::string Goods::* id, auto offerOf, int wanted)
{
    const auto found = std::ranges::find(list, std::to_string(wanted), id);
    return found == list.end() ? 0 : offerOf(*found).Price();
}

int ShopPrice(const RewardModel& prop)
{
    const auto& tables = CsvConfigManager::Instance();
    switch (prop.PropType())
    {
    case PropType::Box:
        return PriceOf(tables.ShopBoxConfigDic().at(BoxType::DirectorBox), &ShopBoxConfigModel::BoxId,
                       ShopBoxController::OfferOf, prop.Id);
    case PropType::Income:
        return PriceOf(tables.ShopIncomePropConfigList(), &ShopIncomePropConfigModel::PropId,
                       ShopIncomePropController::OfferOf, prop.Id);
    case PropType::Skip:
        return PriceOf(tables.ShopSkipPropConfigList(), &ShopSkipPropConfigModel::PropId,
                       ShopSkipPropController::OfferOf, prop.Id);
    }
    return 0;
}

} // namespace

LimitOfferManager::LimitOfferManager()
    : model(CommonDataHandle::Instance().LimitOfferSaveStr.GetJson<LimitOfferSaveModel>())
{
    // A saved index may come from a longer list: 7 with five offers becomes 4. The list must hold
    // at least one offer, or the upper bound would fall below the lower.
    model.OfferIndex = std::clamp(model.OfferIndex, 0, static_cast<int>(Offers().size()) - 1);
    // 0 means that no phase has begun yet. It has to start now, or the first offer would count as
    // long over.
    if (model.LastTime != 0)
        return;
    model.LastTime = TimeManager::CurrentUtcSeconds();
    CommonDataHandle::Instance().LimitOfferSaveStr.SetJson(model);
}

bool LimitOfferManager::IsOpen() const
{
    const auto& features = Features::Instance();
    // Until the first offer is taken, either feature opens the offers; afterwards only LimitOffer
    // does.
    return (!model.GotIceBreaking && features.IsOpen(Feature::IceGift)) || features.IsOpen(Feature::LimitOffer);
}

bool LimitOfferManager::ShowLimitOffer() const
{
    return IsOpen() && !model.InCooling && CountDown() > 0; // it may have ended before it opened
}

std::int64_t LimitOfferManager::CountDown() const
{
    const auto& config = CsvConfigManager::Instance().CommonConfig().LimitOfferConfig;
    // With LastTime 1000, a Duration of 600 and now 1200, 400 seconds are left. The result goes
    // below 0 when a phase has run over.
    return model.LastTime + (model.InCooling ? config.Interval : config.Duration) - TimeManager::CurrentUtcSeconds();
}

const LimitOfferModel& LimitOfferManager::Offer() const
{
    return Offers().at(static_cast<std::size_t>(model.OfferIndex));
}

int LimitOfferManager::Saving() const
{
    double alone = 0;
    for (const auto& prop : RewardInfoUtil::GetRewardModelList(Offer().RewardInfo))
        alone += ShopPrice(prop) * prop.Num;
    // A Price of 30 for goods that cost 120 alone saves 75 percent. Fractions are cut off, and
    // goods without any shop price give 0 instead of a division by zero.
    return alone > 0 ? static_cast<int>(100 - 100 * Offer().Price / alone) : 0;
}

std::string LimitOfferManager::Look() const
{
    return model.OfferIndex == 0 ? "new" : std::to_string(model.OfferIndex);
}

bool LimitOfferManager::Take()
{
    const auto& offer = Offer();
    // The offer is checked before paying, so one that has ended costs nothing.
    if (!ShowLimitOffer() || !Pay(Purpose::LimitOffer, offer.Price))
        return false;
    RewardViewUtil::ShowRewardView(RewardInfoUtil::GetRewardModelList(offer.RewardInfo), RewardPlace::LimitOffer);
    model.GotIceBreaking = true;
    // After the last offer it goes on at 1, since 0 is only for the first time: four offers come
    // as 0, 1, 2, 3, 1.
    model.OfferIndex = model.OfferIndex + 1 < static_cast<int>(Offers().size()) ? model.OfferIndex + 1 : 1;
    Switch(true);
    return true;
}

void LimitOfferManager::UpdateTime()
{
    if (!IsOpen())
        return;
    // The same phase starts again from now; otherwise it would last longer by as much as the clock
    // went back.
    if (model.LastTime > TimeManager::CurrentUtcSeconds()) // the clock was set back
        Switch(model.InCooling);
    MessageManager::Instance().SendMessage(MessageName::LimitOfferTimeChange);
    // Switch counts from now, not from the planned end, so however long the game was away, the
    // phase changes just once here.
    if (CountDown() <= 0)
        Switch(!model.InCooling);
}

void LimitOfferManager::Switch(bool toRest)
{
    model.InCooling = toRest;
    model.LastTime = TimeManager::CurrentUtcSeconds();
    CommonDataHandle::Instance().LimitOfferSaveStr.SetJson(model);
    MessageManager::Instance().SendMessage(MessageName::LimitOfferStateChange);
}

} // namespace game
