// Ratings: that of the building, whose rows lead to its places, and that of the game.
#include "engine/PlatformRecorder.h"
#include "engine/services/Device.h"
#include "game/building/Place.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"
#include "views/common/PageUtil.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Reads the rows of the rating window by their position, so the tests check their sequence along
// with their texts. Says joins the three labels of a row, as in "Burger, 0.0%, C". The destructor
// closes the kitchen while the world of the base class still exists, since a derived destructor
// runs first.
class RatingTest : public ViewTest
{
protected:
    ~RatingTest() override { KitchenViewUtil::CloseKitchen(); }

    static engine::Node& Row(std::size_t number) { return *Find(RatingSystemView, "Rows").Children()[number]; }
    static std::string Says(std::size_t row)
    {
        const auto text = [row](std::string_view part)
        { return Row(row).FindDeep(part)->GetInChildren<engine::Label>()->Text(); };
        return fmt::format("{}, {}, {}", text("What"), text("Score"), text("Grade"));
    }
};

TEST_F(RatingTest, TheBestStandFirstAndLeadToTheirPlace)
{
    managers.CurrencyManager().CashChange({1, 30}, true);
    auto& hall = managers.Place(BusinessType::Hall);
    // The last step may overshoot 35, so the texts expected below are made from the score reached.
    while (hall.RatingScore() < 35)
        hall.LevelUp(*hall.NextStep());
    Open(RatingSystemView);
    // The kitchen leads with 3.3% although the hall has 35% or more; below it the hall's rows come
    // before the burger's 0.0%.
    EXPECT_EQ(Says(0), "Food in the kitchen, 3.3%, C");
    EXPECT_EQ(Says(1), fmt::format("Hall · level, {:.1f}%, A", hall.RatingScore()));
    EXPECT_EQ(Says(2), fmt::format("Hall, {:.1f}%, A", hall.RatingScore()));
    EXPECT_EQ(Says(3), "Burger · level, 0.0%, C");
    EXPECT_EQ(Says(4), "Burger, 0.0%, C");

    Tap(Row(2).WorldPosition());
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(CollectionView));
    WindowControlUtil::CloseWindow(CollectionView);
    Open(RatingSystemView);

    // The way to a floor that isn't built yet begins with the next one.
    struct Way : MessageListener
    {
        Way()
        {
            On(MessageName::UpdateBusinessPosToCenter, [this](BusinessType business) { floor = business; });
        }
        BusinessType floor{};
    } way;
    EXPECT_EQ(Says(9), "Pizza · level, 0.0%, C");
    // Scrolling moves the row, so its position is asked for again before the tap.
    PageUtil::BringIntoView(Row(9), Row(9).WorldPosition());
    Tap(Row(9).WorldPosition());
    EXPECT_EQ(way.floor, BusinessType::Bi_2);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(RatingSystemView));
}

TEST_F(RatingTest, ThePlayerRatesTheGameInItsStore)
{
    // Notes the calls to the platform, which shows that "No" leads to no store and "Yes" to one
    // call.
    engine::PlatformRecorder platform;
    engine::Device::Instance().programId = "game";
    Open(RateUsView);
    Tap(RateUsView, "No");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(RateUsView));
    EXPECT_TRUE(platform.calls.empty());
    Open(RateUsView);
    Tap(RateUsView, "Yes");
    EXPECT_EQ(platform.calls, std::vector<std::string>{"open store page game"});
    EXPECT_TRUE(saved.RatedUs.Get());
    Open(RateUsView);
    // The window still opens after a rating, but its "Yes" is hidden, be it by itself or by a
    // parent.
    EXPECT_FALSE(Find(RateUsView, "Yes").ActiveInHierarchy());
}

} // namespace

} // namespace game
