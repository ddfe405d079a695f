/*
 * Turns the progress of the places and the kitchen into scores, rows and letter grades. Scores
 * become letters in RatingBi(), while the grade for boosts comes from counting those that run.
 * Nothing is kept here, so each call reads the managers anew.
 */
#include "game/rating/RatingSystemController.h"

#include <algorithm>
#include <tuple>

#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

struct Grade
{
    std::string_view name;
    float from; // the score
};

// Must go from the highest down, as RatingBi() takes the first limit that is reached: 60 is an
// "S", 59.5 an "A".
constexpr Grade grades[] = {{"SSS", 90}, {"SS", 80}, {"S", 60}, {"A", 35}, {"B", 15}};

} // namespace

bool operator<(const RatingModel& a, const RatingModel& b)
{
    // Breaks ties. False is less than true, so rows that are not of a building type come first.
    const auto rest = [](const RatingModel& row)
    { return std::tuple(BusinessTypeUtil::IsBuildingType(row.BusinessType), row.BusinessType, row.RatingType); };
    return a.Score != b.Score ? a.Score > b.Score : rest(a) < rest(b);
}

namespace RatingSystemController
{

float GetKitchenScore()
{
    return Managers().FoodDataManager().GetRatingScore();
}

std::vector<RatingModel> GetBiRatingModels()
{
    std::vector<RatingModel> rows;
    auto& managers = Managers();
    const auto add = [&](BusinessType place)
    {
        for (const auto type : {RatingType::BiLevel, RatingType::DirectorLevel})
            rows.push_back({place, managers.Place(place).RatingScore(), type});
    };
    add(BusinessType::Hall);
    add(BusinessType::Elevator);
    for (const int id : managers.BiDataManager().TotalBiIds())
        add(static_cast<BusinessType>(id));
    return rows;
}

bool IsRunning(Feature boost)
{
    auto& managers = Managers();
    switch (boost)
    {
    case Feature::AutoMerge:
        return managers.FoodDataManager().AutoMergeController.IsRunning();
    case Feature::AutoBuy:
        return managers.FoodDataManager().AutoBuyFoodController.IsRunning();
    case Feature::Income:
        return managers.ShopManager().ShopIncomePropController().InBuffState();
    // Each feature not named above is answered as the speed-up.
    default:
        return managers.SpeedUpManager().InSpeedUp();
    }
}

std::string_view RatingBi(float score)
{
    const auto grade = std::ranges::find_if(grades, [score](const Grade& each) { return score >= each.from; });
    return grade == std::end(grades) ? "C" : grade->name;
}

std::string_view RatingPerProfit()
{
    return RatingBi(Managers().BiDataManager().TotalProfitRatingScore());
}

std::string_view RatingTotalDetail()
{
    const auto rows = GetBiRatingModels();
    float sum = GetKitchenScore();
    for (const auto& row : rows)
        sum += row.Score;
    // A place has two rows and so weighs twice as much as the kitchen. Two places at 60 and a
    // kitchen at 90 give (4 * 60 + 90) / 5 = 66, an "S".
    return RatingBi(sum / static_cast<float>(rows.size() + 1));
}

std::string_view RatingExtraBonus()
{
    // The index is the number of boosts running, so two give "A". A further boost needs a further
    // grade, or the last entry would be empty.
    constexpr std::array<std::string_view, boosts.size() + 1> byNumber{"C", "B", "A", "S", "SSS"};
    return byNumber.at(static_cast<std::size_t>(std::ranges::count_if(boosts, IsRunning)));
}

} // namespace RatingSystemController

} // namespace game
