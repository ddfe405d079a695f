/*
 * Shows a prize as a count such as x5 or hides itself for null, and on a tap sends a message that
 * carries its own world position.
 */
#include "views/leaderboards/RankPrize.h"

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

COMPONENT(RankPrize)

void RankPrize::OnItemInit()
{
    OnClick(Host(),
            [this] { MessageManager::Instance().SendMessage(MessageName::RankRewardToast, Host().WorldPosition()); });
}

void RankPrize::Show(const RewardModel* prize) const
{
    Host().SetActive(prize != nullptr);
    if (prize)
        _Count->SetText(fmt::format("x{}", prize->Num));
}

} // namespace game
