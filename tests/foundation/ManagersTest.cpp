// Singletons, dispatchers, switches, test groups and replies of the game server.
#include <atomic>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"
#include "engine/services/Store.h"
#include "foundation/AESDataUtil.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/DebugManager.h"
#include "foundation/DeviceUtil.h"
#include "foundation/GameConfigManager.h"
#include "foundation/MonoSingleton.h"
#include "foundation/NetworkConfigLoader.h"
#include "foundation/ThreadDispatcher.h"

namespace game
{

namespace
{

struct Late : Singleton<Late>
{
    Late()
    {
        if (++tries == 1)
            throw std::runtime_error("not yet");
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    static inline std::atomic<int> tries = 0;
};

TEST(SingletonTest, TriesAgainAndIsMadeOnce)
{
    EXPECT_THROW(Late::Instance(), std::runtime_error);
    const Late* seen[2] = {};
    {
        std::jthread one([&] { seen[0] = &Late::Instance(); });
        std::jthread other([&] { seen[1] = &Late::Instance(); });
    }
    EXPECT_EQ(seen[0], seen[1]);
    EXPECT_EQ(Late::tries, 2);
}

struct Jukebox : MonoSingleton<Jukebox>
{
    static constexpr std::string_view objectName = "Jukebox";
};

class SceneManagersTest : public Scene
{
};

TEST_F(SceneManagersTest, LiveInTheScene)
{
    auto& made = Jukebox::Instance();
    EXPECT_EQ(made.Host().Name(), "Jukebox");
    EXPECT_EQ(&Jukebox::Instance(), &made);

    made.Host().Destroy();
    auto& node = world.Root().AddChild("Room").AddChild("Jukebox");
    EXPECT_EQ(&Jukebox::Instance().Host(), &node);
    world.SetSceneLoader([](auto&&...) { return true; });
    world.LoadScene("Next");
    Frames(1);
    EXPECT_EQ(&Jukebox::Instance().Host(), &node);

    node.Destroy();
    auto& first = world.Root().AddChild("A").Add<Jukebox>();
    world.Root().AddChild("B").Add<Jukebox>();
    EXPECT_EQ(&Jukebox::Instance(), &first);
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(SceneManagersTest, RunWhatWasEnqueued)
{
    EXPECT_THROW(MainThreadDispatcher::Instance(), std::logic_error);
    world.Root().AddChild("Start").Add<MainThreadDispatcher>();
    auto& dispatcher = MainThreadDispatcher::Instance();

    std::string order;
    std::jthread(
        [&]
        {
            dispatcher.Enqueue([&] { dispatcher.Enqueue([&] { order += 'd'; }); });
            dispatcher.Enqueue(
                [&]
                {
                    order += 'a';
                    throw std::runtime_error("a fault");
                });
            dispatcher.Enqueue([&] { order += 'b'; });
        })
        .join();
    const auto steps = [](std::string& out) -> engine::Routine
    {
        out += 'c';
        co_await engine::NextFrame{};
        out += 'e';
    };
    dispatcher.Enqueue(steps(order));
    EXPECT_EQ(order, "");
    Frames(1);
    EXPECT_EQ(order, "abcd");
    EXPECT_EQ(errors.size(), 1u);
    Frames(1);
    EXPECT_EQ(order, "abcde");

    dispatcher.Enqueue(steps(order));
    dispatcher.StopAllRoutines(); // leaves alone what has not started
    Frames(2);
    EXPECT_EQ(order, "abcdece");
}

class SettingsTest : public Scene
{
protected:
    SettingsTest()
    {
        store.Open(folder / "save");
        std::filesystem::create_directories(folder / "Config");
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
    EXPECT_TRUE(DebugManager().IsDevServer());
    EXPECT_FALSE(DebugManager().IsJumpDebug());

    DebugManager manager;
    manager.SetSwitch(DebugName::IsDevSever, false);
    manager.SetSwitch(DebugName::IsJumpGuide, true);
    EXPECT_TRUE(DebugManager().IsDebug());
    EXPECT_FALSE(DebugManager().IsDevServer());
    EXPECT_TRUE(DebugManager().IsJumpDebug());
    EXPECT_NE(common.DebugSaveModelListStr.Get().find("是否跳过引导"), std::string::npos);

    common.DebugSaveModelListStr.Set("[{},{},{}]"); // of another version
    EXPECT_TRUE(DebugManager().IsDevServer());
    common.DebugSaveModelListStr.Set("nonsense");
    EXPECT_TRUE(DebugManager().IsDevServer());

    manager.ClearDebugData();
    EXPECT_FALSE(DebugManager().IsDebug());
}

TEST_F(SettingsTest, ServerFollowsTheSwitch)
{
    EXPECT_THROW(NetworkConfigLoader(), std::runtime_error);
    std::ofstream(folder / "Config/NetworkConfig.json") << R"({"DevServerDomain":"dev","ProServerDomain":"pro"})";
    const NetworkConfigLoader loader;
    DebugManager::Instance().SetSwitch(DebugName::IsDevSever, false);
    EXPECT_EQ(loader.GetServerDomain(), "pro");
    DebugManager::Instance().SetSwitch(DebugName::IsDevSever, true);
    EXPECT_EQ(loader.GetServerDomain(), "dev");
}

TEST_F(SettingsTest, TestGroupsAreSettledOnce)
{
    EXPECT_EQ(UserGroupUtil::HashDeviceId("abc"), 590160);
    common.KibanaPercentNum.Set(7);
    UserGroupUtil::InitKibanaPercent();
    EXPECT_EQ(common.KibanaPercentNum.Get(), 7);

    std::filesystem::create_directories(folder / "CSV/AB/Group1");
    const std::pair<const char*, int> replies[] = {{"", 1},
                                                   {"{}", 1},
                                                   {R"({"numerical_group":"3"})", 1},
                                                   {R"({"numerical_group":4})", 1},
                                                   {R"({"numerical_group":-1})", 1},
                                                   {R"({"numerical_group":3})", 3}};
    for (const auto& [reply, group] : replies)
    {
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
    manager.onHolidayGift = [&gift](const OfferPeriod& period) { gift = period; };
    common.UserName.Set("Mia");

    manager.ParseJson(R"({"data":{"user":{"uid":42,"username":"","avatar":"3"},"token":"abc","config":{"bonus_config":
        {"holiday_gift":{"start_time":5,"finish_time":3000000000},"shop_discount":{"start_time":1}}}}})");
    EXPECT_EQ(common.UID.Get(), "42");
    EXPECT_EQ(common.UserName.Get(), "Mia");
    EXPECT_EQ(common.AvatarId.Get(), "3");
    EXPECT_EQ(common.SessionToken.Get(), "\"abc\"");
    EXPECT_EQ(gift.finish_time, 3000000000);

    manager.ParseJson(
        R"({"data":{"user":[],"token":"new","config":{"bonus_config":{"holiday_gift":{"start_time":"x"}}}}})");
    EXPECT_EQ(common.UID.Get(), "42");
    EXPECT_EQ(common.SessionToken.Get(), "\"new\"");
    manager.ParseJson("");
    manager.ParseJson("[1]");
    EXPECT_EQ(common.SessionToken.Get(), "\"new\"");
}

TEST(AESDataUtilTest, SendsRawBytes)
{
    const std::string key = "0123456789abcdef";
    EXPECT_EQ(AESDataUtil::AESEncrypt("", key).size(), 16u);
    EXPECT_EQ(AESDataUtil::AESEncrypt(std::string(16, 'x'), key).size(), 32u);
    const auto body = AESDataUtil::AESEncrypt("Käse", key);
    EXPECT_EQ(AESDataUtil::AESDecrypt(body, key), "Käse");
    EXPECT_EQ(AESDataUtil::AESDecrypt(AESDataUtil::AESEncrypt("a\xFF!", key), key), "a\uFFFD!");
    EXPECT_EQ(AESDataUtil::AESDecrypt(body.substr(1), key), "");
    EXPECT_EQ(AESDataUtil::AESDecrypt(body, "short"), "");
    EXPECT_EQ(AESDataUtil::AESDecrypt("", key), "");
    EXPECT_THROW(AESDataUtil::AESEncrypt("", "short"), engine::CipherError);
}

TEST(DeviceUtilTest, KnowsNotches)
{
    auto& model = engine::Device::Instance().model;
    const auto former = std::exchange(model, "iPhone10,3");
    EXPECT_TRUE(DeviceUtil::IsIOSBangScreen());
    model = "iPhone10,33";
    EXPECT_FALSE(DeviceUtil::IsIOSBangScreen());
    model = former;
}

} // namespace

} // namespace game
