// The uses that are left of a helper of the kitchen, who buys or merges food by himself. They come in packs, for
// diamonds or for a video, and each food that he buys or merges takes one.
#pragma once

#include "config/CommonConfig.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class AutoUses
{
public:
    struct Helper;
    static const Helper buyer, merger;

    AutoUses(SceneId map, const Helper& helper);

    int ResidualTimes() const { return residualTimes; }
    bool IsRunning() const { return residualTimes > 0; }
    const AutoUseConfig& Config() const;

    // What a pack brings now. When there is no room for half of it, it isn't worth its price and can't be had.
    int PackSize() const;
    bool HasRoom() const;

    bool BuyTimes(); // false when there are too few diamonds
    void AddFreeTimes();
    void MinusTimes();

    // With a new pack he waits until the player has seen him begin.
    bool IsWaiting() const { return isWaiting; }
    void Begin() { isWaiting = false; }

private:
    void AddTimes();
    void SetTimes(int times);

    const SceneId map;
    const Helper& helper;
    int residualTimes;
    bool isWaiting = false;
};

} // namespace game
