// How busy the map in play was in the last minute: who advises the player what to buy asks here. MapWork notes it.
#pragma once

#include <vector>

#include "foundation/Singleton.h"

namespace game
{

class Workload : public Singleton<Workload>
{
public:
    void Begin(std::size_t businesses)
    {
        cashiers.assign(businesses, {});
        fullHall = 0;
    }

    void NoteCashier(int business, bool isBusy, float seconds)
    {
        auto& cashier = cashiers.at(static_cast<std::size_t>(business - 1));
        Note(cashier.busyShare, isBusy, seconds);
        cashier.idleTime = isBusy ? 0 : cashier.idleTime + seconds;
        cashier.busyTime = isBusy ? cashier.busyTime + seconds : 0;
    }
    void NoteHall(bool isFull, float seconds) { Note(fullHall, isFull, seconds); }

    // From 0 to 1.
    double BusyShare(int business) const { return Of(business).busyShare; }
    double FullHallShare() const { return fullHall; }

    float IdleTime(int business) const { return Of(business).idleTime; } // seconds since its last customer
    float BusyTime(int business) const { return Of(business).busyTime; } // seconds without a pause

private:
    static constexpr double memory = 60; // seconds

    struct Cashier
    {
        double busyShare = 1; // a new one is expected to be busy
        float idleTime = 0;
        float busyTime = 0;
    };

    const Cashier& Of(int business) const { return cashiers.at(static_cast<std::size_t>(business - 1)); }
    static void Note(double& share, bool now, float seconds) { share += (now - share) * seconds / memory; }

    std::vector<Cashier> cashiers;
    double fullHall = 0;
};

} // namespace game
