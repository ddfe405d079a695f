/*
 * Ends components and hands their routines to the World, which keeps and runs them. Destroying
 * only marks, stops and queues here.
 */
#include "engine/core/Component.h"

#include "engine/core/World.h"

namespace engine
{

bool Component::IsDestroyed() const
{
    return destroyed || host->IsDestroyed();
}

void Component::Destroy()
{
    if (destroyed)
        return;
    destroyed = true;
    awake = false;
    StopAllRoutines();
    // No node goes with this entry: the host stays, and only the component leaves.
    World::Instance().leaving.push_back({nullptr, this});
}

RoutineId Component::StartRoutine(Routine routine)
{
    if (IsDestroyed() || !host->ActiveInHierarchy())
    {
        LogInfo("{}: a routine was not started, since its node is off", host->Path());
        return {};
    }
    // Set before Start, whose first step runs at once and may already call StopAllRoutines.
    hostsRoutines = true;
    return World::Instance().Routines().Start(*this, std::move(routine));
}

void Component::StopRoutine(RoutineId id)
{
    World::Instance().Routines().Stop(id);
}

void Component::StopAllRoutines()
{
    if (std::exchange(hostsRoutines, false))
        World::Instance().Routines().StopAll(*this);
}

} // namespace engine
