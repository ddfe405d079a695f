#include "engine/widgets/Touch.h"

#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"

namespace engine
{

void TouchLock::CloseUntilSeen()
{
    Close();
    came = Now();
    missed.reset();
    busyPlaces = InputDriver::Instance().BusyPlaces();
}

void TouchLock::OnUpdate()
{
    constexpr float surprise = 0.25f; // nobody answers sooner
    constexpr float pause = 0.5f;
    constexpr float longest = 1.5f;
    if (!came)
        return;
    const auto& input = InputDriver::Instance();
    if (input.IsBusy() && (missed || Since(*came) < surprise || input.IsNear(busyPlaces)))
        missed = Now();
    if (Since(missed.value_or(*came)) >= pause || Since(*came) >= longest)
        Open();
}

} // namespace engine
