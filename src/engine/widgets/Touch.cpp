/*
 * Keeps a TouchLock closed until its question about the player is answered with yes.
 */
#include "engine/widgets/Touch.h"

#include "engine/widgets/InputDriver.h"

namespace engine
{

void TouchLock::CloseUntilSeen()
{
    Close();
    isSeen = InputDriver::Instance().Slips().WhetherSeen();
}

void TouchLock::OnUpdate()
{
    if (isSeen && isSeen())
        Open();
}

} // namespace engine
