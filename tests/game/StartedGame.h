// The game as the program runs it, from its start, without a screen. Its saves lie in a folder and outlast its end.
#pragma once

#include "engine/app/Session.h"
#include "engine/Folder.h"
#include "foundation/settings/DebugManager.h"
#include "game/Game.h"
#include "game/maps/StartGame.h"
#include "ui/messages/MessageName.h"

namespace game
{

constexpr std::int64_t morning = 1'700'000'000;

class StartedGame : public Scene
{
protected:
    StartedGame()
    {
        RandomUtil::Generator().seed(1);
        engine::Store::Instance().Forget();
        engine::Store::Instance().Open(folder.path);
    }
    ~StartedGame() override { engine::Store::Instance().Forget(); }

    void Start(std::int64_t time)
    {
        world.Clear();
        Singletons::Renew(
            [this, time]
            {
                world.Time().DriveUtc(time * 1000);
                TimeManager::UpdateTime();
            });
        DebugManager::Instance().SetSwitch(DebugName::IsJumpGuide, true);
        session.emplace(StartGame);
        LoadEmptyBuildings();
        // As the opening screen does, more than once.
        MessageManager::Instance().SendMessage(MessageName::AddGameInitManager);
        MessageManager::Instance().SendMessage(MessageName::AddGameInitManager);
        Play(1);
    }
    void Play(int seconds)
    {
        for (int i = 0; i < 10 * seconds; ++i)
            session->Step(0.1f);
    }
    void Away(int seconds)
    {
        session->Pause(true);
        world.Time().DriveUtc(world.Time().UtcMilliseconds() + seconds * 1000);
        session->Pause(false);
        Play(1);
    }

    Folder folder;
    std::optional<engine::Session> session;
    CommonDataHandle& saved = CommonDataHandle::Instance();
};

} // namespace game
