// The grades of the rating screens.
#include "game/rating/RatingSystemController.h"

#include "game/boosts/SpeedUpManager.h"
#include "game/Game.h"
#include "game/kitchen/FoodDataManager.h"

namespace game
{

namespace
{

using RatingSystemControllerTest = GameTest;

// Checks how scores turn into grades and how the places are sorted. A score that equals a bound
// already has the better grade: 14.9 is a C, 15 a B. The bonus grade is read after each added help
// and rises by one step each time, so the order of these calls matters, while the other two grades
// stay at C.
TEST_F(RatingSystemControllerTest, Grades)
{
    using namespace RatingSystemController;
    const std::pair<float, std::string_view> grades[] = {{0, "C"},   {14.9f, "C"},  {15, "B"},   {35, "A"},   {60, "S"},
                                                         {80, "SS"}, {89.9f, "SS"}, {90, "SSS"}, {100, "SSS"}};
    for (const auto& [score, grade] : grades)
        EXPECT_EQ(RatingBi(score), grade) << score;

    EXPECT_EQ(RatingExtraBonus(), "C");
    managers.SpeedUpManager().AddSpeedUpTime(false);
    EXPECT_EQ(RatingExtraBonus(), "B");
    managers.FoodDataManager().AutoMergeController.AddFreeTimes();
    EXPECT_EQ(RatingExtraBonus(), "A");
    managers.FoodDataManager().AutoBuyFoodController.AddFreeTimes();
    EXPECT_EQ(RatingExtraBonus(), "S");
    EXPECT_EQ(RatingPerProfit(), "C");
    EXPECT_EQ(RatingTotalDetail(), "C");
}

TEST_F(RatingSystemControllerTest, SortsThePlaces)
{
    // Hall, elevator and each floor have two rows, one for the level and one for the director.
    EXPECT_EQ(RatingSystemController::GetBiRatingModels().size(), 2u * (2 + TownOf(SceneId::Main).Floors));
    using enum BusinessType;
    using enum RatingType;
    std::vector<RatingModel> rows{{Hall, 50, BiLevel},
                                  {Elevator, 50, BiLevel},
                                  {Bi_1, 50, DirectorLevel},
                                  {Bi_1, 50, BiLevel},
                                  {Bi_2, 80, DirectorLevel}};
    std::ranges::sort(rows, std::less<>());
    std::string order;
    for (const auto& row : rows)
        order += fmt::format("{}{} ", static_cast<int>(row.BusinessType), row.RatingType == BiLevel ? "" : "d");
    // The better score comes first, so floor 2 leads with 80. Among equal scores floors precede
    // hall and elevator, and the level precedes the director (marked d).
    EXPECT_EQ(order, "2d 1 1d -2 -1 ");
}

} // namespace

} // namespace game
