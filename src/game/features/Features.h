// The features that the player gets one after the other: with which business each opens, which window is behind it, and
// what its button shows. Buttons, locks and tutorials all ask here.
//
// A feature opens with a business, as the table "Main_Parameter" has it, and is always open on maps behind the one that
// stands there. On earlier ones their own business of that number opens it. It is new from that moment until the next
// business opens.
#pragma once

#include <functional>
#include <map>

#include "engine/core/Enum.h"
#include "foundation/Singleton.h"
#include "ui/windows/PageFrom.h"

namespace game
{

NAMED_ENUM(Feature, Collection, SpeedUp, DailyBonus, Income, Skip, AutoMerge, AutoBuy, Rank, RandomBox, DailyTask,
           Order, LimitOffer, Spin, HolidayGift, MemberShip, IceGift, Mascot, Event, EventTask, Rating)

class Features : public Singleton<Features>
{
public:
    bool IsOpen(Feature feature) const;
    bool IsNew(Feature feature) const;
    int OpeningBusiness(Feature feature) const; // its number, for texts
    bool CheckOpen(Feature feature) const;      // for a tap: if it isn't open, the player reads when it opens

    // What a feature tells its button. It says so when the game starts.
    struct Signs
    {
        std::function<bool()> isOffered{};           // for offers that come and go; without it, always
        std::function<bool()> hasRedDot{};           // something waits there
        std::function<std::int64_t()> secondsLeft{}; // of what runs there; 0 when nothing does
        std::function<std::string()> note{};         // letters on its picture
        std::function<std::string()> picture{};      // of the button, when it changes
        std::function<bool()> isReady{};             // the player is to take something, or to look at it
        std::function<bool()> isInUse{};             // opens it early: the player has something of it at work
        std::function<bool()> prepare{}; // asks for what its window shows; false as long as that isn't there
    };
    void Describe(Feature feature, Signs signs) { described[feature] = std::move(signs); }

    // There is something behind its button now: it is open, offered, and belongs on this map.
    bool IsOffered(Feature feature) const;
    bool HasRedDot(Feature feature) const;
    std::int64_t SecondsLeft(Feature feature) const;
    std::string Note(Feature feature) const;    // empty: none
    std::string Picture(Feature feature) const; // empty: always the same
    bool IsReady(Feature feature) const;
    // Opens its window, or says that the game server does not answer.
    void Show(Feature feature, PageFrom from = PageFrom::main) const;

private:
    template <class Answer> Answer Ask(Feature feature, std::function<Answer()> Signs::* sign, Answer otherwise) const;

    std::map<Feature, Signs> described;
};

} // namespace game
