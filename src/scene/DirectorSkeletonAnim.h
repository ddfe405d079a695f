// The director at work on a floor: does one thing after the other, and hurries while the building is sped up.
#pragma once

#include "engine/motion/Figure.h"
#include "ui/ItemBase.h"
#include "ui/ThemedBusiness.h"

namespace game
{

class DirectorSkeletonAnim final : public ItemBase
{
public:
    // Takes the director of a floor. Calling it again begins anew.
    void InitAnim(const ThemedBusiness& business);

    void Bind(engine::Fields& fields) override { fields("_SkeletonAnim", _SkeletonAnim); }
    void HandleMessage(const MessageBody&) override { ApplySpeed(); }

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::SpeedUpStateChange}; }
    void OnItemInit() override {}

private:
    void PlayNext();
    void ApplySpeed();

    engine::Ref<engine::Figure> _SkeletonAnim;
    int clipCounter = 0; // the last clip played
};

} // namespace game
