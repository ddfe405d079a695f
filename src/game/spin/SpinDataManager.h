// The wheels of fortune. The lucky one turns once a day, for a video or diamonds; then the golden one takes its place
// until midnight, and turns free of charge as often as one likes.
//
// What a wheel brings is drawn before it turns, and is the player's from that moment: whatever ends the turn, they get
// it.
#pragma once

#include <optional>

#include "config/ShopRecords.h"
#include "foundation/time/TimeManager.h"
#include "game/rewards/PromisedRewards.h"

namespace game
{

class SpinDataManager : public Singleton<SpinDataManager>
{
public:
    bool ShowFreeSpin() const { return isLucky; } // the lucky wheel is there
    const std::vector<SpinConfigModel>& Prizes() const;
    static int SpinCost();                             // of the lucky wheel, without a video
    const SpinConfigModel& GetSpinConfigModel() const; // draws one of them

    // Where the wheel is to stop. The player has paid; nothing else can be tapped until the end of the turn.
    const SpinConfigModel& StartSpin();
    bool InSpinAnim() const { return turn.has_value(); }
    void EndSpin(); // shows the prize, once

private:
    static bool IsFreeToday();
    void CheckDay();

    bool isLucky = IsFreeToday();
    std::optional<PromisedReward> turn;
    EverySecond tick{[this] { CheckDay(); }};
};

} // namespace game
