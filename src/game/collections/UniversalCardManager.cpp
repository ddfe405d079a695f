/*
 * Keeps the number of universal director cards in the common save and converts in both directions
 * at configured rates. Surplus cards come from DirectorController, which itself takes them away
 * from the director. The other way, universal cards are subtracted and a director card is handed
 * to RewardViewUtil as a reward. Both directions change the number through AddUniversalCard, which
 * also sends the message about it.
 */
#include "game/collections/UniversalCardManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/collections/DirectorController.h"
#include "game/collections/ExchangeToastContextData.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/SingletonManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

const CardExchangeConfig& Rates()
{
    return CsvConfigManager::Instance().CommonConfig().CardExchangeConfig;
}

} // namespace

int UniversalCardManager::UniversalCardNum() const
{
    return CommonDataHandle::Instance().UniversalCardNum.Get();
}

// A negative num takes cards away, which is how MinusUniversalCard uses it.
void UniversalCardManager::AddUniversalCard(int num)
{
    CommonDataHandle::Instance().UniversalCardNum.Set(UniversalCardNum() + num);
    MessageManager::Instance().SendMessage(MessageName::UniversalCardNumChange);
}

// Hall and elevator share one rate, the businesses the other. At a rate of 2, 5 surplus cards give
// 10 universal ones.
int UniversalCardManager::GetUniversalNumFromSingle(BusinessType type, int num) const
{
    return num * (BusinessTypeUtil::IsBuildingType(type) ? Rates().HECardToUniversalNum : Rates().BiCardToUniversalNum);
}

int UniversalCardManager::GetUniversalToSingleNeed(BusinessType type, int num) const
{
    return num * (BusinessTypeUtil::IsBuildingType(type) ? Rates().ToSingleHECardNeed : Rates().ToSingleBiCardNeed);
}

bool UniversalCardManager::UniversalCardEnough(BusinessType type) const
{
    const int need = GetUniversalToSingleNeed(type, 1);
    // A need of 0 means that there is no price; without the first check it would pass even with no
    // cards.
    return need > 0 && UniversalCardNum() >= need;
}

void UniversalCardManager::ExchangeSingleCardToUniversal(BusinessType type, SceneId map, int num, bool showToast)
{
    const int amount = GetUniversalNumFromSingle(type, num);
    AddUniversalCard(amount);
    // A box tells it on the card.
    if (showToast && !WindowControlUtil::HasShowWindow(WindowID::OpenBoxView))
        WindowControlUtil::ShowWindow(WindowID::ExchangeToastView, ExchangeToastContextData{.BusinessType = type,
                                                                                            .ExchangeNum = num,
                                                                                            .UniversalCardNum = amount,
                                                                                            .SceneId = map});
}

void UniversalCardManager::ExchangeUniversalCardToSingle(BusinessType type, SceneId map, int num)
{
    // Nothing is paid for a director who doesn't exist.
    const int director = ConvertUtils::Str2Int(Managers().MainDirector().GetCoIdFromBiType(type));
    MinusUniversalCard(GetUniversalToSingleNeed(type, num));
    // Map 2 and director 7 become 2007, which DirectorUtils can take apart again. A director's id
    // must therefore stay below 1000.
    RewardViewUtil::ShowRewardView(
        {.Type = RewardType::Director, .Id = 1000 * static_cast<int>(map) + director, .Num = static_cast<double>(num)},
        RewardPlace::UniversalCard);
    EventLogger::Instance().LogMainEvent("card_exchange", "success_exchange");
}

} // namespace game
