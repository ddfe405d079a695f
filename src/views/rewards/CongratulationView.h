// Celebrates a prop of the shop that has just taken effect: a boost of the income, or a jump over time with what it has
// brought. It is opened with the data of the cut scene into which each of its buttons leads.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/state/CutSceneViewData.h"
#include "ui/WindowBase.h"

namespace game
{

class CongratulationView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    void OnClickClaim(const CutSceneViewData& data) const;

    engine::Ref<engine::Node> _ClaimBtn, _CloseBtn, _MaskBtn;
    engine::Ref<engine::Sprite> _RewardIcon;
    engine::Ref<engine::Label> _NameLabel;
};

} // namespace game
