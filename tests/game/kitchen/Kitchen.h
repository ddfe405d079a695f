// A kitchen whose board a test lays out.
#pragma once

#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/money/CurrencyManager.h"
#include "game/Windows.h"

namespace game
{

class KitchenTest : public WindowsTest
{
protected:
    FoodDataManager& Kitchen() { return managers.FoodDataManager(); }
    FoodPositionManager& Positions() { return managers.FoodPositionManager(); }
    CurrencyManager& Accounts() { return managers.CurrencyManager(); }

    // The board as "place:level", in its own order.
    std::string Board()
    {
        std::string text;
        for (const auto& [level, position] : Kitchen().Foods().All())
            text += fmt::format("{}{}:{}", text.empty() ? "" : " ", position, level);
        return text;
    }

    static std::string Saved(int position, int level)
    {
        return fmt::format(R"("{0}":{{"FoodLevel":{1},"FoodPositon":{0}}})", position, level);
    }
    void LoadBoard(const std::string& json, int maxFoodLevel)
    {
        CustomPrefs::SaveToDisk(); // the present board, so that it is not saved over this one
        MapSaves().AddedFoodBegin.Set(true);
        MapSaves().OwnedFoodDataDic.Set(json);
        MapSaves().MaxFoodLevel.Set(maxFoodLevel);
        Reload();
    }
    // Places and levels.
    void SetBoard(std::initializer_list<std::pair<int, int>> foods, int maxFoodLevel)
    {
        std::string json;
        for (const auto& [position, level] : foods)
            json += (json.empty() ? "" : ",") + Saved(position, level);
        LoadBoard("{" + json + "}", maxFoodLevel);
    }
};

} // namespace game
