/*
 * Holds back both update hooks until OnItemInit has returned, and ends the item's messages before
 * its own cleanup runs.
 */
#include "ui/ItemBase.h"

namespace game
{

void ItemBase::OnStart()
{
    OnItemInit();
    isInitialized = true;
}

void ItemBase::OnUpdate()
{
    if (isInitialized)
        OnItemUpdate();
}

void ItemBase::OnFixedUpdate()
{
    if (isInitialized)
        OnItemFixedUpdate();
}

void ItemBase::OnDestroy()
{
    RemoveMessages();
    OnItemDestroy();
}

} // namespace game
