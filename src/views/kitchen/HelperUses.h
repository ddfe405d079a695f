// The two helpers of the kitchen, who are features like others, and how much of their work the player has.
#pragma once

#include <fmt/format.h>

#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"

namespace game
{

inline AutoUses& HelperUses(Feature helper)
{
    auto& kitchen = Managers().FoodDataManager();
    return helper == Feature::AutoMerge ? kitchen.AutoMergeController : kitchen.AutoBuyFoodController;
}

// "24/120" on a bar.
inline void ShowUses(Feature helper, engine::ProgressBar& bar, engine::Label& label)
{
    const auto& uses = HelperUses(helper);
    const int most = uses.Config().MaxNum;
    bar.SetValue(static_cast<float>(uses.ResidualTimes()) / static_cast<float>(most));
    label.SetText(fmt::format("{}/{}", uses.ResidualTimes(), most));
}

} // namespace game
