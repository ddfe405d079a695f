// A director or a mascot, for screens that show both alike: who it is, what the player has of it, what it does, and
// what one more of its cards costs in universal cards.
#pragma once

#include <string>

#include "config/RewardModel.h"
#include "game/collections/CollectionSaveModel.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{

class Collectible
{
public:
    explicit Collectible(const ThemedBusiness& place) : place(place) {} // who directs it
    explicit Collectible(std::string_view mascot);
    static Collectible OfReward(const RewardModel& card);

    bool IsMascot() const { return !mascot.empty(); }
    const std::string& Mascot() const { return mascot; }
    const ThemedBusiness& Place() const { return place; } // that a director directs, or a mascot helps

    const CollectionSaveModel& Saved() const;
    bool LevelReachMax() const;
    int NextLevelCards() const; // not on the top level
    bool IsReady() const;       // to rise with what the player has
    bool LevelUp() const;       // says whether it came to that

    // Of a director's next level: the diamonds, also for the cards that are missing. Mascots rise by cards alone.
    int Price() const;
    int MissingCards() const;

    // "x1.5", "+4": what it does on a level; the key of what that is about, and a picture of it.
    std::string Effect(int level) const;
    std::string_view EffectInfo() const;
    std::string EffectIcon() const;

    int UniversalCards() const; // that the player has for its kind
    int CardPrice() const;
    bool CanExchange() const;
    void Exchange() const; // buys one card

private:
    ThemedBusiness place;
    std::string mascot; // empty for a director
};

} // namespace game
