/*
 * Looks up the saved state of the reward's director or mascot and fills card, stars, buff and
 * description from it.
 */
#include "views/rewards/RewardCardContent.h"

#include "engine/core/Templates.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/SpriteProviderUtil.h"

namespace game
{

COMPONENT(RewardCardContent)

void RewardCardContent::Init(const RewardModel& reward) const
{
    const auto who = Collectible::OfReward(reward);
    const int level = std::max(who.Saved().Level, 1); // the first card brings them at level 1
    _Card->Init(reward);
    // The stars get the saved level itself, which may be 0, not the raised one.
    _LevelStars->InitStars(who.Saved().Level);
    LocalizationUtil::SetLabelValue(*_BuffLabel, SpriteProviderUtil::GetBuffLabel(who.Place().Type, who.Effect(level)));
    LocalizationUtil::SetLocalize(*_DisLabel, who.EffectInfo());
}

} // namespace game
