#include "views/rewards/MilestoneAnimView.h"

#include "engine/core/Templates.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<MilestoneAnimView> milestoneAnimView("MilestoneAnimView");

constexpr float boomTime = 1;

} // namespace

void MilestoneAnimView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_Particle", _Particle)("_Boom", _Boom)("_TopTarget", _TopTarget);
}

void MilestoneAnimView::OnShowWindow(BaseWindowContextData* context)
{
    _Particle->Host().SetWorldPosition(DataAs<BaseWindowContextData>(context).parameters[0].As<engine::Vec3>());
    _Particle->OnParticleArriveTarget = [this] { _Boom->SetActive(true); };
    _Particle->BeginParticlePath(_TopTarget->WorldPosition(), [this] { StartRoutine(CloseAfterBoom()); });
}

engine::Routine MilestoneAnimView::CloseAfterBoom() const
{
    co_await engine::Seconds{boomTime};
    WindowControlUtil::CloseWindow(ID());
}

} // namespace game
