// The grades of the rating screens.
#include "game/rating/RatingSystemController.h"

#include "engine/widgets/Label.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/ElevatorManager.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"

namespace game
{

namespace
{

class RatingSystemControllerTest : public GameTest
{
protected:
    template <class... Arguments> std::string Written(void (*write)(engine::Label&, Arguments...), Arguments... values)
    {
        write(label, values...);
        return label.Text();
    }

    engine::Label& label = world.Root().AddChild("Grade").Add<engine::Label>();
};

TEST_F(RatingSystemControllerTest, Grades)
{
    using namespace RatingSystemController;
    const std::pair<float, std::string> grades[] = {{0, "C"},   {14.9f, "C"},  {15, "B"},   {35, "A"},   {60, "S"},
                                                    {80, "SS"}, {89.9f, "SS"}, {90, "SSS"}, {100, "SSS"}};
    for (const auto& [score, grade] : grades)
        EXPECT_EQ(Written(RatingBiLabel, score), grade) << score;
    EXPECT_EQ(label.Color(), engine::Color::FromBytes(243, 119, 0));

    EXPECT_EQ(Written(RatingExtraBonusLabel), "C");
    managers.SpeedUpManager().AddSpeedUpTime(false);
    EXPECT_EQ(Written(RatingExtraBonusLabel), "B");
    EXPECT_EQ(Written(RatingPerProfitLabel), "C");
    EXPECT_EQ(Written(RatingTotalDetailLabel), "C");
}

TEST_F(RatingSystemControllerTest, SortsThePlaces)
{
    EXPECT_EQ(RatingSystemController::GetBiRatingModels().size(), 64u);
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
    EXPECT_EQ(order, "2d 1 1d -2 -1 ");
}

} // namespace

} // namespace game
