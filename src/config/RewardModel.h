// A reward that can be given: what its text leaves open is drawn. The id 0 stands for any director that the player may
// meet.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "config/RewardText.h"
#include "foundation/numbers/BigNumber.h"

namespace game
{

struct RewardModel
{
    RewardType Type{}; // of no kind: grants nothing
    int Id = 0;        // of a currency, a prop, a mascot, or a director with 1000 * its map
    double Num = 0;
    bool IsTimeValue = false;
    std::optional<BigNumber> Number; // of a currency, worked out by the feature; counts instead of Num
    std::string BoxInfo;             // of a daily bonus, only to be shown

    JSON_RECORD(RewardModel, Type, Id, Num, IsTimeValue, Number)

    bool IsUniversalCard() const { return Id == universalMascot; }
    game::PropType PropType() const { return PropTypeOf(Id); }
};

namespace RewardInfoUtil
{

int DrawAmount(std::string_view text); // "5", or one from "5|8"

// A text with fewer than three fields is an empty reward; another one that can't be read throws.
RewardModel GetRewardModel(std::string_view text);
std::vector<RewardModel> GetRewardModelList(std::string_view text);

// As the daily bonus shows its rewards. "[3:2:5:10]" is a box of 10 cards, here of 2 kinds with 5 each.
RewardModel GetDailyBonusRewardModel(std::string_view text);
std::vector<RewardModel> GetDailyBonusRewardList(std::string_view text);

// The currency of a reward text; cash when it names none.
int RewardCurrencyType(std::string_view text);

} // namespace RewardInfoUtil

// A row's reward, worked out at the first use and kept, so that a drawn amount is paid as it was shown.
struct KeptReward
{
    std::string RewardInfo;

    const game::RewardModel& RewardModel() const
    {
        if (!reward)
            reward = RewardInfoUtil::GetRewardModel(RewardInfo);
        return *reward;
    }

private:
    mutable std::optional<game::RewardModel> reward;
};

} // namespace game
