// Switches, test groups and replies of the game server.
#include <filesystem>
#include <fstream>

#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"
#include "engine/services/Store.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/DebugManager.h"
#include "foundation/settings/GameConfigManager.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "foundation/settings/UserGroupUtil.h"

namespace game
{

namespace
{

// Gives each test an empty save and a content folder in which it writes the settings it needs.
class SettingsTest : public Scene
{
protected:
    SettingsTest()
    {
        store.Open(folder / "save");
        std::filesystem::create_directories(folder / "Config");
        // Test groups are recognised by their folders, so group 3 exists from the start and group
        // 4 does not.
        std::filesystem::create_directories(folder / "CSV/AB/Group3");
        engine::Content::Instance().SetRoot(folder);
    }

    const Folder home;
    const std::filesystem::path& folder = home.path;
    engine::Store& store = engine::Store::Instance();
    CommonDataHandle& common = CommonDataHandle::Instance();
};

TEST_F(SettingsTest, SwitchesKeepWhatWasChanged)
{
    std::ofstream(folder / "Config/DebugConfigList.json") << R"([{"isDebug":true},{"isDebug":true}])";
    // Each DebugManager() is a new object that reads the settings again, so it shows what was kept
    // and not what manager remembers.
    EXPECT_TRUE(DebugManager().IsDevServer());
    EXPECT_FALSE(DebugManager().IsJumpDebug());

    DebugManager manager;
    manager.SetSwitch(DebugName::IsDevSever, false);
    manager.SetSwitch(DebugName::IsJumpGuide, true);
    EXPECT_TRUE(DebugManager().IsDebug());
    EXPECT_FALSE(DebugManager().IsDevServer());
    EXPECT_TRUE(DebugManager().IsJumpDebug());
    // The saved list carries a label that the config file above does not have.
    EXPECT_NE(common.DebugSaveModelListStr.Get().find("是否跳过引导"), std::string::npos);

    // A saved list that does not fit, or cannot be read at all, gives way to the config file,
    // where the server switch is on.
    common.DebugSaveModelListStr.Set("[{},{},{}]"); // of another version
    EXPECT_TRUE(DebugManager().IsDevServer());
    common.DebugSaveModelListStr.Set("nonsense");
    EXPECT_TRUE(DebugManager().IsDevServer());

    manager.ClearDebugData();
    // IsDebug is off after clearing, although the config file is still there.
    EXPECT_FALSE(DebugManager().IsDebug());
}

TEST_F(SettingsTest, ServerFollowsTheSwitch)
{
    // Without its file the loader cannot be made at all; it does not fall back to a default
    // server.
    EXPECT_THROW(NetworkConfigLoader(), std::runtime_error);
    std::ofstream(folder / "Config/NetworkConfig.json") << R"({"DevServerDomain":"dev","ProServerDomain":"pro"})";
    const NetworkConfigLoader loader;
    DebugManager::Instance().SetSwitch(DebugName::IsDevSever, false);
    // The switch is looked at on each call, so the same loader changes servers without being made
    // again.
    EXPECT_EQ(loader.GetServerDomain(), "pro");
    DebugManager::Instance().SetSwitch(DebugName::IsDevSever, true);
    EXPECT_EQ(loader.GetServerDomain(), "dev");
}

TEST_F(SettingsTest, TestGroupsAreSettledOnce)
{
    // The number is fixed, so that a device keeps the same hash from one version to the next.
    EXPECT_EQ(UserGroupUtil::HashDeviceId("abc"), 590160);
    common.KibanaPercentNum.Set(7);
    // A value that is already there must not be drawn again.
    UserGroupUtil::InitKibanaPercent();
    EXPECT_EQ(common.KibanaPercentNum.Get(), 7);

    // Group 1 gets a folder as well, so the last reply below names a group that exists and can be
    // turned down only because one is already settled.
    std::filesystem::create_directories(folder / "CSV/AB/Group1");
    // Group 1 is the answer to anything unusable: an empty reply, no number, a number written as
    // text, a negative one, or 4, which has no folder.
    const std::pair<const char*, int> replies[] = {{"", 1},
                                                   {"{}", 1},
                                                   {R"({"numerical_group":"3"})", 1},
                                                   {R"({"numerical_group":4})", 1},
                                                   {R"({"numerical_group":-1})", 1},
                                                   {R"({"numerical_group":3})", 3}};
    for (const auto& [reply, group] : replies)
    {
        // -1 stands for "not settled yet"; without it the first reply would decide all the others.
        common.ABTestGroup.Set(-1);
        UserGroupUtil::FixTestGroup(reply);
        EXPECT_EQ(common.ABTestGroup.Get(), group) << reply;
    }
    UserGroupUtil::FixTestGroup(R"({"numerical_group":1})");
    EXPECT_EQ(common.ABTestGroup.Get(), 3);
}

TEST_F(SettingsTest, LoginReplyFillsTheSlots)
{
    GameConfigManager manager;
    OfferPeriod gift;
    // Called while the reply is parsed. No other handler is set, so the shop discount in the reply
    // must pass without one.
    manager.onHolidayGift = [&gift](const OfferPeriod& period) { gift = period; };
    common.UserName.Set("Mia");

    manager.ParseJson(R"({"data":{"user":{"uid":42,"username":"","avatar":"3"},"token":"abc","config":{"bonus_config":
        {"holiday_gift":{"start_time":5,"finish_time":3000000000},"shop_discount":{"start_time":1}}}}})");
    // The uid comes as a number and is kept as text. An empty username does not wipe out the name
    // already there.
    EXPECT_EQ(common.UID.Get(), "42");
    EXPECT_EQ(common.UserName.Get(), "Mia");
    EXPECT_EQ(common.AvatarId.Get(), "3");
    // The token is kept as JSON text, quotes included.
    EXPECT_EQ(common.SessionToken.Get(), "\"abc\"");
    EXPECT_EQ(gift.finish_time, 3000000000);

    // A user of the wrong type and a bad time in the gift must not keep the new token from being
    // saved.
    manager.ParseJson(
        R"({"data":{"user":[],"token":"new","config":{"bonus_config":{"holiday_gift":{"start_time":"x"}}}}})");
    EXPECT_EQ(common.UID.Get(), "42");
    EXPECT_EQ(common.SessionToken.Get(), "\"new\"");
    // Replies that are empty or not an object change nothing and do not throw.
    manager.ParseJson("");
    manager.ParseJson("[1]");
    EXPECT_EQ(common.SessionToken.Get(), "\"new\"");
}

} // namespace

} // namespace game
