// Where the customers of a map are: in the hall's queue, in the elevator, or in which business. This is what counts;
// the figures that walk in the building only show it.
//
// Every change is announced before the call returns.
#pragma once

#include "foundation/saves/LateSave.h"
#include "foundation/towns/SceneId.h"
#include "game/building/PlaceNumbers.h"

namespace game
{

class CustomerManager
{
public:
    explicit CustomerManager(SceneId map);

    int CurCustomerNum(BusinessType place) const { return counts[place]; }
    bool IsEmpty(BusinessType place) const { return counts[place] == 0; }
    bool IsNotEmpty(BusinessType place) const { return !IsEmpty(place); }
    bool IsFull(BusinessType place, int capacity) const { return counts[place] >= capacity; }
    bool IsNotFull(BusinessType place, int capacity) const { return !IsFull(place, capacity); }

    void AddBiCustomer(BusinessType place, int number, int capacity); // those who find no room are lost
    void MinusCustomer(BusinessType place, int number);

private:
    void Change(BusinessType place, int number, bool added);

    PlaceNumbers counts;
    LateSave save;
};

} // namespace game
