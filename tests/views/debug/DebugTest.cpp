// The panel of the developers: what it takes, and what it refuses.
#include "engine/widgets/PopupList.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/DebugManager.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/money/CurrencyManager.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// The tests write into the panel as a developer would and then read the managers, not the panel,
// to see what was accepted.
class DebugTest : public ViewTest
{
protected:
    void Submit(std::string_view type, std::string_view written)
    {
        Find(DebugView, "Types").Get<engine::PopupList>()->SetValue(type);
        Find(DebugView, "Field").Get<engine::Input>()->SetText(written);
        Tap(DebugView, "Submit");
    }

    // A reference, so a sum read after Submit is the new one; what it was before has to be copied
    // first.
    CurrencyManager& money = managers.CurrencyManager();
};

TEST_F(DebugTest, OpensAtTheSixthTapWhileTheSwitchIsOn)
{
    Open(SettingView);
    const auto tap = [this](int times)
    {
        for (int i = 0; i < times; ++i)
            Tap(SettingView, "Version");
        return WindowControlUtil::HasShowWindow(DebugView);
    };
    // The seven taps with the switch off open nothing, but they are not forgotten: a single tap is
    // enough once it is on.
    EXPECT_FALSE(tap(7));
    DebugManager::Instance().SetSwitch(DebugName::IsDebug, true);
    EXPECT_TRUE(tap(1));
    Submit("JumpSeason", "");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(DebugView) || WindowControlUtil::HasShowWindow(SettingView));
}

TEST_F(DebugTest, GivesMoney)
{
    Open(DebugView);
    EXPECT_EQ(Text(DebugView, "Chosen"), "Diamond");
    const auto diamonds = money.CurrentDiamondNum();
    const auto cash = money.CurrentCash(), earned = money.TotalCash(), coins = money.TotalCoin();
    // The second number is a power of ten: "5 3" gives 5000. A doubled space leaves the power out
    // and gives 5, "1.5 2 9" gives 150 without its third number, and the commas are dropped from
    // the two million. The rest must add nothing.
    for (const auto* written : {"5 3", "5  3", "1.5 2 9", "word", "", "-5", "1 400", "inf", "1e300", "2,000,000"})
        Submit("Diamond", written);
    EXPECT_EQ(money.CurrentDiamondNum() - diamonds, 5000 + 5 + 150 + 2'000'000);
    for (const auto* written : {"5 3", "5 -3", "5 2000000000"})
        Submit("Cash", written);
    EXPECT_EQ(money.CurrentCash(), cash + BigNumber(5, 3));
    // Money from the panel can be spent but does not count as earned.
    EXPECT_EQ(money.TotalCash(), earned);
    Submit("Coins", "5 3");
    EXPECT_GE(money.TotalCoin(), coins + BigNumber(5, 3)); // the kitchen earns meanwhile
}

TEST_F(DebugTest, GivesCardsAndSetsTheGroup)
{
    Open(DebugView);
    constexpr auto floor = static_cast<BusinessType>(3);
    const auto& directors = managers.CardManager().DirectorController(SceneId::Main);
    // If the director were unlocked already, the check after Submit would prove nothing.
    ASSERT_FALSE(directors.IsUnlock(floor));
    Submit("Manager", fmt::format("{} 5", 1000 + ConvertUtils::Str2Int(directors.GetCoIdFromBiType(floor))));
    EXPECT_TRUE(directors.IsUnlock(floor));
    Submit("UniversalCard", "7");
    // A negative number is refused and not subtracted, or the sum would be back at 0.
    Submit("UniversalCard", "-7");
    EXPECT_EQ(UniversalCardManager::Instance().UniversalCardNum(), 7);
    Submit("UniversalMascot", "8");
    EXPECT_EQ(MascotManager::Instance().UniversalMascotNum(), 8);
    // A group of 7 ends as 2, in the save as well as on the label.
    Submit("Group", "7");
    EXPECT_EQ(CommonDataHandle::Instance().ABTestGroup.Get(), 2);
    EXPECT_EQ(Text(DebugView, "Group"), "Group2");
}

} // namespace

} // namespace game
