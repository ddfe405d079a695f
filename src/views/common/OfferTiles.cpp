/*
 * Rebuilds a row of reward tiles from scratch on each call, so no tile of an earlier offer
 * remains.
 */
#include "views/common/OfferTiles.h"

#include <fmt/format.h>

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceUtil.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

void ShowOfferTiles(engine::Grid& row, const std::vector<RewardModel>& rewards, std::string_view tile)
{
    row.Host().DestroyChildren();
    for (const auto& reward : rewards)
    {
        const auto& made = ResourceUtil::MakeItem(tile, row.Host());
        // A template passed as tile needs a child "Icon" with a sprite and a child "Amount" with a
        // label, as both are used without a check.
        ThemeUtil::SetRewardIconSprite(*made.Find("Icon")->Get<engine::Sprite>(), reward);
        made.Find("Amount")->Get<engine::Label>()->SetText(fmt::format("x{}", reward.Num));
    }
    row.Reposition();
}

} // namespace game
