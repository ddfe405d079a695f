// The celebration of a new season before the building: a car comes, a ribbon is cut, and the music begins again.
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Figure.h"
#include "ui/ItemBase.h"

namespace game
{

class CutSceneContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody&) override;

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::UpgradeSeason}; }
    void OnItemInit() override {}

private:
    engine::Routine PlaySound() const;

    engine::Ref<engine::ClipPlayer> _Animation;
    engine::Ref<engine::Figure> _CarSkeletonAnim, _RibbonSkeletonAnim;
};

} // namespace game
