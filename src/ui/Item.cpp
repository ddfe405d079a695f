/*
 * Passes the engine's calls on to the item's hooks; if OnItemInit throws, the flag stays false and
 * updates are skipped.
 */
#include "ui/Item.h"

namespace game
{

void Item::OnStart()
{
    OnItemInit();
    isInitialized = true;
}

void Item::OnUpdate()
{
    if (isInitialized)
        OnItemUpdate();
}

void Item::OnFixedUpdate()
{
    if (isInitialized)
        OnItemFixedUpdate();
}

void Item::OnDestroy()
{
    RemoveMessages();
    OnItemDestroy();
}

} // namespace game
