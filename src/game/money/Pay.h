// Spending diamonds. What they may be spent on is a row of the table in Pay.cpp.
#pragma once

namespace game
{

enum class Purpose
{
    IncomeProp,
    SkipProp,
    DirectorBox,
    BusinessBox,
    LimitOffer,
    SpeedUp,
    RandomBoxCash,
    RandomBoxCoins,
    Spin,
    Offline,
    HallDirector,
    ElevatorDirector,
    BusinessDirector,
    MissingDirectorCards,
    AutoMerge,
    AutoBuy
};

// Takes the diamonds, and counts and reports what they went to. False, and nothing has happened, when there are too
// few.
bool Pay(Purpose purpose, int diamonds);

// Only counts and reports: a part of a payment that has a purpose of its own.
void CountPaid(Purpose purpose, int diamonds);

} // namespace game
