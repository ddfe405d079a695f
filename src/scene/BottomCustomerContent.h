// The street before the building. The more businesses there are, the more people pass by.
#pragma once

#include "scene/BottomCustomerItem.h"

namespace game
{

class BottomCustomerContent final : public ItemBase
{
protected:
    void OnItemInit() override { NextSpawnInterval(); }
    void OnItemUpdate() override;

private:
    void NextSpawnInterval();
    void SpawnPedestrian() const;

    float lastSpawnTime = 0;
    float spawnInterval = 0;
};

} // namespace game
