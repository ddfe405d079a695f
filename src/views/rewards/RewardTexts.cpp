/*
 * Chooses the two text keys by the kind of reward and looks at the id only where the kind alone
 * doesn't decide. A combination without a text ends at the last return with both keys empty.
 */
#include "views/rewards/RewardTexts.h"

#include <fmt/format.h>

#include "foundation/CurrencyType.h"

namespace game
{

RewardTexts RewardTexts::Of(RewardType type, int id)
{
    switch (type)
    {
    case RewardType::Currency:
    {
        const auto currency = engine::NameOf(static_cast<CurrencyType>(id));
        return {currency, "reward_info_" + currency};
    }
    case RewardType::Director:
        return {"Manager", "reward_info_director"};
    case RewardType::Mascot:
        if (id != universalMascot)
            return {fmt::format("Mascot_{}", id), "reward_info_mascot_card"};
        return {"UniversalCard", "reward_info_mascot"};
    case RewardType::Prop:
        // A model with just the id is enough to ask for the kind of prop.
        switch (RewardModel{.Id = id}.PropType())
        {
        case PropType::Box:
            return {"Resume", "reward_info_director_box"};
        case PropType::Income:
            return {"ShopIncomePropContent/Label", "reward_info_income"};
        case PropType::Skip:
            return {"ShopSkipPropContent/Label", "reward_info_skip"};
        }
        break;
    case RewardType::BiCard: // there are no such cards in the game
        break;
    }
    return {};
}

} // namespace game
