// The gift of a festival.
#include "game/events/HolidayGiftManager.h"

#include "game/rewards/PromisedRewards.h"
#include "game/Windows.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Times are given from now on, in milliseconds, and gifts are counted in the save, where they stay
// because nobody takes them.
class HolidayGiftTest : public WindowsTest
{
protected:
    static HolidayGiftManager& Gift() { return HolidayGiftManager::Instance(); }
    static void Announce(std::int64_t start, std::int64_t finish)
    {
        const auto now = TimeManager::CurrentUtcMilliSeconds();
        Gift().InitHolidayGift({now + start, now + finish});
    }
    std::size_t Gifts() const { return saved.PromisedRewards.GetJson<std::vector<PromisedReward>>().size(); }
};

TEST_F(HolidayGiftTest, IsTakenOnceWhileTheFestivalIsOn)
{
    // Nothing has been announced yet, so there is nothing to take.
    Gift().Take();
    Announce(1000, 3000);
    Gift().Take(); // too early
    EXPECT_EQ(Gifts(), 0u);

    // This is exactly the first moment: 3000 - 1000 leaves the 2000 below. The beginning already
    // belongs to the festival.
    SetTime(TimeManager::CurrentUtcSeconds() + 1);
    EXPECT_TRUE(Gift().CanShowHolidayGift());
    EXPECT_EQ(Gift().CountDown(), 2000);
    Announcements changes({MessageName::HolidayGiftStateChange});
    Gift().Take();
    Gift().Take();
    EXPECT_EQ(changes.Take().size(), 1u);
    EXPECT_EQ(Gifts(), 1u);

    Reload();
    // On at once, so the refusal can only come from the gift taken before, which has to outlast
    // the restart.
    Announce(0, 3000);
    EXPECT_FALSE(Gift().CanShowHolidayGift());
}

} // namespace

} // namespace game
