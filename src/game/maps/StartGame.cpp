/*
 * Sets the program up in a fixed order and then builds the nodes that run it. The saved game is
 * checked first, then come the connections, values, request settings and language, and after them
 * the UI root and the "Game" node with its components. GameInitManager is added last, when
 * everything before it is in place.
 */
#include "game/maps/StartGame.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "engine/services/Http.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/settings/CommonConfigLoader.h"
#include "foundation/settings/DebugManager.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "foundation/ThreadDispatcher.h"
#include "game/maps/ConnectGame.h"
#include "game/maps/GameInitManager.h"
#include "game/maps/GameValues.h"
#include "server/GameServer.h"
#include "services/LocalNotificationManager.h"
#include "services/ThirdManager.h"
#include "ui/screen/DeviceUtil.h"
#include "ui/texts/LocalLanguageSelection.h"
#include "ui/texts/SpriteProvider.h"
#include "ui/windows/WindowControlUtil.h"

namespace game
{

void NameProgram()
{
    auto& device = engine::Device::Instance();
    // A working title that stays: saves, servers and the store page know the game by it, as do the files of settings.
    device.programId = "business-building";
    device.programVersion = "1.0.0";
}

namespace
{

// The configured timeouts are plain numbers and are taken as seconds.
void SetUpRequests()
{
    const auto& config = NetworkConfigLoader::Instance().Config();
    engine::Http::Instance().SetSettings({.connectionsPerHost = config.MaxConnectionPerServer,
                                          .requestTimeout = std::chrono::seconds(config.RequestTimeout),
                                          .connectTimeout = std::chrono::seconds(config.ConnectionTimeout)});
    GameServer::StandIn();
}

constexpr int saveVersion = 1; // rises when an older program would misread what a newer one saves

// Before anything is read from it.
void CheckSavedGame()
{
    CustomPrefs::CheckAll();
    auto& version = CommonDataHandle::Instance().SaveVersion;
    // With saveVersion 1, a save marked 2 stops the start here, before its number is overwritten.
    // A save marked 0 or 1 goes on and is marked 1.
    if (version.Get() > saveVersion)
        throw std::runtime_error("the saved game comes from a newer version of this program");
    version.Set(saveVersion);
}

} // namespace

// NameProgram may have run already; calling it again just assigns the same constants.
// CheckSavedGame throws before the later steps have changed anything.
void StartGame()
{
    NameProgram();
    CheckSavedGame();
    ConnectGame();
    AddGameValues();
    SetUpRequests();
    LocalLanguageSelection::InitLanguage();
    // The height kept free at the notch: 96 on the iOS screens that have one, otherwise 0.
    engine::Screen::Current().notch = DeviceUtil::IsIOSBangScreen() ? 96.0f : 0.0f;
    engine::InputDriver::Instance().onBack = WindowControlUtil::GoBack;
    engine::LabelDefaults::Instance().symbols = DefaultSpriteProvider();
    // Without a configured id, crash reports are not started.
    if (const auto id = CommonConfigLoader::Instance().BuglyID(); !id.empty())
        engine::Platform::Instance().crashReports->Start(id, DebugManager::Instance().IsDebug());

    auto& world = engine::World::Instance();
    engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
    auto& node = world.Root().AddChild("Game");
    // The components added below must outlive each map, so the node is kept before the first scene
    // load can remove it.
    world.SurviveSceneLoads(node);
    node.Add<MainThreadDispatcher>();
    node.Add<CustomerThreadDispatcher>();
    node.Add<LocalNotificationManager>();
    // The result is dropped: the call is there to have the instance at this point, before
    // GameInitManager is added.
    ThirdManager::Instance();
    node.Add<GameInitManager>();
}

} // namespace game
