// The food that the window of a new one presents.
#pragma once

namespace game
{

struct FoodUnlockData
{
    int UnlockLevel = 0;
};

} // namespace game
