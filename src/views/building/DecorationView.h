// Shows the player what a milestone has made of a floor: the place with its new piece, and how much faster it works
// now. The floor itself gets the piece when the window is gone.
#pragma once

#include "game/economy/LevelUpModel.h"
#include "scene/BusinessDecoration.h"
#include "scene/Decoration.h"
#include "scene/ElevatorDecoration.h"
#include "scene/HallDecoration.h"
#include "ui/WindowBase.h"
#include "views/common/ValueChange.h"

namespace game
{

class DecorationView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;
    void OnDestroyWindow() override;

private:
    void ShowPlace() const;
    void ShowTexts(const DecorationStage& stage) const;

    engine::Ref<engine::Node> _CloseBtn, _ClaimBtn;
    engine::Ref<BusinessDecoration> _Business;
    engine::Ref<HallDecoration> _Hall;
    engine::Ref<ElevatorDecoration> _Elevator;
    engine::Ref<engine::Label> _NameLabel, _PaceLabel;
    ValueChange _Pace;

    BusinessType place{};
};

} // namespace game
