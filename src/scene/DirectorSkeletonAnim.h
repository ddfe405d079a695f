// The director at work on a floor: does one thing after the other, and hurries while the building is sped up.
#pragma once

#include "engine/motion/Figure.h"
#include "ui/ItemBase.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{

class DirectorSkeletonAnim final : public ItemBase
{
public:
    // Takes the director of a floor. Calling it again begins anew.
    void InitAnim(const ThemedBusiness& business);

private:
    void OnItemInit() override;
    void PlayNext();
    void ApplySpeed();

    engine::Ref<engine::Figure> _SkeletonAnim;
    FIELDS(_SkeletonAnim)

    int clipCounter = 0; // the last clip played
};

} // namespace game
