// What rewards are called and what they are good for, as keys of texts.
#pragma once

#include <string>

#include "config/RewardModel.h"

namespace game
{

struct RewardTexts
{
    std::string name, info;

    // Names the kind of a reward, not a single director.
    static RewardTexts Of(RewardType type, int id);
};

} // namespace game
