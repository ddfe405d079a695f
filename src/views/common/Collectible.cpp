/*
 * Gives directors and mascots one interface by handing each question to the manager in charge.
 * Where the two kinds differ, IsMascot() decides: a mascot is looked up by its id in
 * MascotManager, a director by business type in the DirectorController of its theme, and a
 * director's universal cards in UniversalCardManager. An object holds only who it is and no
 * progress, so a copy kept for long still answers with the current state.
 */
#include "views/common/Collectible.h"

#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/SingletonManager.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/SpriteProviderUtil.h"

namespace game
{

namespace
{

MascotManager& Mascots()
{
    return MascotManager::Instance();
}

UniversalCardManager& Jokers()
{
    return UniversalCardManager::Instance();
}

DirectorController& DirectorsOf(const ThemedBusiness& place)
{
    return Managers().CardManager().DirectorController(place.Theme);
}

} // namespace

// In the initializers, mascot means the parameter and not the field, which is set only after
// place. The place takes its type from the business that the mascot's effect is about, and names
// no map.
Collectible::Collectible(std::string_view mascot)
    : place(Mascots().GetMascotInfoModel(mascot).EffectBiType, SceneId{}),
      mascot(mascot)
{
}

// Any type but Mascot is read as a director's card, so callers pass only rewards that are cards.
// Mascots go by text ids, hence 7 becomes "7".
Collectible Collectible::OfReward(const RewardModel& card)
{
    return card.Type == RewardType::Mascot ? Collectible(std::to_string(card.Id))
                                           : Collectible(ThemedBusiness::OfDirector(card.Id));
}

const CollectionSaveModel& Collectible::Saved() const
{
    if (IsMascot())
        return Mascots().GetMascotSaveModel(mascot);
    return DirectorsOf(place).GetCollectionSaveModel(place.Type);
}

bool Collectible::LevelReachMax() const
{
    return IsMascot() ? Mascots().LevelReachMax(mascot) : DirectorsOf(place).LevelReachMax(place.Type);
}

int Collectible::NextLevelCards() const
{
    // The cost stands with the level to be reached: on level 3, the data of level 4 is read. That
    // is why there must be a next level.
    const int next = Saved().Level + 1;
    return IsMascot() ? Mascots().GetConfigDataModel(mascot, next).CostCoNum
                      : DirectorsOf(place).GetConfigDataModel(place.Type, next).CostCoNum;
}

bool Collectible::IsReady() const
{
    return IsMascot() ? Mascots().CanLevelUp(mascot) : DirectorsOf(place).CardAndDiamondEnough(place.Type);
}

bool Collectible::LevelUp() const
{
    return IsMascot() ? Mascots().LevelUp(mascot) : DirectorsOf(place).LevelUp(place.Type);
}

int Collectible::Price() const
{
    return IsMascot() ? 0 : DirectorsOf(place).GetNextLevelPrice(place.Type);
}

int Collectible::MissingCards() const
{
    return IsMascot() ? 0 : DirectorsOf(place).GetMissingCardNum(place.Type);
}

std::string Collectible::Effect(int level) const
{
    return IsMascot() ? Mascots().GetEffectString(mascot, level)
                      : DirectorsOf(place).GetDisplayEffectInfo(place.Type, level);
}

std::string_view Collectible::EffectInfo() const
{
    return IsMascot() ? LocalizationUtil::GetMascotEffectDisInfoLocalKey(place.Type)
                      : LocalizationUtil::GetDirectorDisInfoLocalKey(place.Type);
}

std::string Collectible::EffectIcon() const
{
    return SpriteProviderUtil::GetBuffIconName(place.Type);
}

int Collectible::UniversalCards() const
{
    return IsMascot() ? Mascots().UniversalMascotNum() : Jokers().UniversalCardNum();
}

int Collectible::CardPrice() const
{
    // The 1 is the number of cards bought, the same as in Exchange(), so the price shown fits what
    // is then taken.
    return IsMascot() ? Mascots().GetUniversalToSingleNeed(mascot, 1)
                      : Jokers().GetUniversalToSingleNeed(place.Type, 1);
}

bool Collectible::CanExchange() const
{
    return IsMascot() ? Mascots().UniversalCardEnough(mascot) : Jokers().UniversalCardEnough(place.Type);
}

// Returns nothing, so callers ask CanExchange() beforehand. For a director the theme goes along
// with the type, because the same business has a director in each theme, though the price depends
// on the type alone.
void Collectible::Exchange() const
{
    if (IsMascot())
        Mascots().ExchangeUniversalCardToSingle(mascot, 1);
    else
        Jokers().ExchangeUniversalCardToSingle(place.Type, place.Theme, 1);
}

} // namespace game
