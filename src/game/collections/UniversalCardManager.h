// Universal cards of directors: what their surplus cards become, and what buys a card of any director. Mascots have
// universal cards of their own.
#pragma once

#include "foundation/Singleton.h"
#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class UniversalCardManager : public Singleton<UniversalCardManager>
{
public:
    int UniversalCardNum() const;
    void AddUniversalCard(int num);
    void MinusUniversalCard(int num) { AddUniversalCard(-num); }

    int GetUniversalNumFromSingle(BusinessType type, int num) const;
    int GetUniversalToSingleNeed(BusinessType type, int num) const;
    bool UniversalCardEnough(BusinessType type) const; // for one card; never when it has no price

    void ExchangeSingleCardToUniversal(BusinessType type, SceneId map, int num, bool showToast);
    // Whoever offers it has asked whether there are enough.
    void ExchangeUniversalCardToSingle(BusinessType type, SceneId map, int num);
};

} // namespace game
