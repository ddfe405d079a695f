// The street before the building. The more businesses there are, the more people pass by.
#pragma once

#include "scene/BottomCustomerItem.h"

namespace game
{

class BottomCustomerContent final : public ItemBase
{
private:
    void OnItemInit() override { NextSpawnInterval(); }
    void OnItemUpdate() override;
    void NextSpawnInterval();
    void SpawnPedestrian();

    double lastSpawnTime = 0;
    float spawnInterval = 0;
};

} // namespace game
