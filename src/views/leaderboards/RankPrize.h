// What a place earns. A tap on it asks the window for the bubble that explains it.
#pragma once

#include "config/RewardModel.h"
#include "engine/widgets/Label.h"
#include "ui/ItemBase.h"

namespace game
{

class RankPrize final : public ItemBase
{
public:
    void Show(const RewardModel* prize) const; // null for none

private:
    void OnItemInit() override;

    engine::Ref<engine::Label> _Count;
    FIELDS(_Count)
};

} // namespace game
