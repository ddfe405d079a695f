// The glove of a floor. A quiet hint that is about the floor shows it, at the button that opens the floor or buys its
// levels; so it goes along when the building is moved.
#pragma once

#include "engine/motion/Figure.h"
#include "foundation/towns/BusinessType.h"
#include "ui/ItemBase.h"

namespace game
{

class BusinessWeakGuideItem final : public ItemBase
{
public:
    void Init(BusinessType type, const engine::Ref<engine::Node>& levelUp, const engine::Ref<engine::Node>& unlock);

private:
    void OnItemInit() override;
    void ShowGuide(bool on) const;

    engine::Ref<engine::Figure> _Skeleton;
    FIELDS(_Skeleton)

    BusinessType businessType{};
    engine::Ref<engine::Node> levelUpButton, unlockButton; // hall and elevator are always open
};

} // namespace game
