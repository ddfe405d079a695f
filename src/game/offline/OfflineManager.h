// What a map earns while nobody plays it. Its leave record says up to when its income is paid and what it earns a
// second; it is written with every save, so that a killed game pays neither too much nor too little.
//
// A short absence is paid at once, a longer one is offered in a window, where the player may multiply it. What was
// offered stays the player's until it is taken; a new absence adds to it.
#pragma once

#include <cstdint>
#include <optional>

#include "foundation/numbers/BigNumber.h"
#include "foundation/time/TimeManager.h"
#include "foundation/towns/SceneId.h"

namespace game
{

struct OfflineSaveModel
{
    std::int64_t UserLeaveTime = TimeManager::CurrentUtcSeconds(); // until then all is paid or offered
    BigNumber CashPerSeconds;
    BigNumber CoinsPerSeconds;
    JSON_RECORD(OfflineSaveModel, UserLeaveTime, CashPerSeconds, CoinsPerSeconds)
};

// What absences have earned.
struct OfflineDataModel
{
    std::int64_t OfflineTime = 0; // seconds
    BigNumber CashNumber;
    BigNumber CoinsNumber;
    JSON_RECORD(OfflineDataModel, OfflineTime, CashNumber, CoinsNumber)
};

class OfflineManager
{
public:
    static constexpr std::int64_t MinOfflineSeconds = 60; // less is not worth a window

    explicit OfflineManager(SceneId map);

    // Puts the whole game on the disk, with this map's income up to now. Only for the map in play.
    void SaveUserLeaveData();

    // Pays or offers what the map in play has earned since its income was last paid.
    void CheckOffline();
    void CheckOfflineWhileAfterScene(); // when the player comes to the map

    // Opens the window once more when the player has left it for the shop.
    void OfferAgain() const;

    // All that the window offers now; more when the player leaves once more while it is open.
    const OfflineDataModel& Offered() const { return offered; }
    bool IsOfferOver() const;              // its cash would come too late for the festival, and buy nothing any more
    void GetOfflineReward(int multiplier); // pays it

    // What waits on this map; none when it was never played.
    std::optional<OfflineDataModel> GetOfflineDataModel() const;

private:
    void InitOffline();
    OfflineDataModel Earned(std::int64_t seconds) const;
    OfflineDataModel OfferAfter(std::int64_t away) const;
    void SetOffered(const OfflineDataModel& offer);
    void ShowOffer() const;
    void SaveRecord();

    const SceneId map;
    std::optional<OfflineSaveModel> record;
    OfflineDataModel offered;
};

} // namespace game
