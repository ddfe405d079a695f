// The program is killed in the middle of a long play, again and again. What the next start finds must be a state that
// the game really was in, not long ago: nothing lost of what was paid for, nothing counted twice.
#include <sys/wait.h>

#include <csignal>
#include <random>
#include <thread>

#include "engine/app/NamedValues.h"
#include "engine/app/Session.h"
#include "engine/Folder.h"
#include "foundation/saves/LateSave.h"
#include "foundation/settings/DebugManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/HallManager.h"
#include "game/Game.h"
#include "game/maps/GameValues.h"
#include "game/maps/StartGame.h"
#include "game/money/CurrencyManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Forks a process that plays at random and writes down each state it is in, kills it, then loads
// the same folder and looks for the loaded state among those written. Store and list share that
// folder, which is all that passes from the player to the test. Ten rounds follow one another,
// each going on from what the last one left. One step of play lasts this many game seconds, and
// the same figure turns a number of lines back into time.
constexpr float frame = 0.1f;

// One line of text, so that states can be written to a file and compared whole. The boost counts
// only as on or off, since its remaining seconds change with the clock. The names have to be
// registered by AddGameValues before, as each value is used without asking whether it is there.
std::string State()
{
    std::string state;
    for (const auto* name : {"cash", "coins", "diamonds", "level hall", "level 1", "level 2", "level 3"})
        state += *engine::NamedValues::Read(name) + ' ';
    return state + std::to_string(SingletonManager::Instance().SpeedUpManager().CountDown() > 0);
}

class KillTest : public Scene
{
protected:
    KillTest()
    {
        ConnectGame();
        AddGameValues();
    }
    ~KillTest() override { engine::Store::Instance().Forget(); }

    void Open()
    {
        // Store and singletons are dropped before the folder is opened, so that what is found
        // afterwards comes from the disk and not from memory.
        engine::Store::Instance().Forget();
        Singletons::Renew();
        engine::Store::Instance().Open(folder.path);
        DebugManager::Instance().SetSwitch(DebugName::IsJumpGuide, true);
    }

    // Never returns.
    [[noreturn]] void Play(unsigned seed)
    {
        Open();
        engine::Session session(StartGame);
        LoadEmptyBuildings();
        MessageManager::Instance().SendMessage(MessageName::AddGameInitManager);
        // Appends, because the first line is the state the parent process left there, in which
        // this one begins.
        std::ofstream states(folder.path / "states", std::ios::app);
        const auto witness = [&]
        {
            // endl flushes each line out of the process at once; lines still in its own buffer
            // would be lost with SIGKILL.
            if (managers.HasManagers())
                states << State() << std::endl;
        };
        world.AddDriver("the witness", witness);
        LateSave save(witness); // what reaches the disk has been seen before
        session.Step(frame);
        session.Step(frame);
        for (std::mt19937 dice(seed);;)
        {
            Act(dice() % 8);
            save.Changed();
            session.Step(frame);
        }
    }

    // Choices 5 to 7 have no branch of their own, and a choice that can't be paid for falls
    // through as well: both end in the last branch and bring in cash, so the play never gets
    // stuck.
    void Act(unsigned choice)
    {
        auto& businesses = managers.BiDataManager();
        auto& accounts = managers.CurrencyManager();
        const int next = businesses.MaxUnlockBiId() + 1;
        if (choice == 0 && next <= 3 && businesses.CashIsEnough(next))
        {
            accounts.CashChange(businesses.GetBiUnlockNeedCurrency(next), false);
            businesses.UnlockBi(next);
        }
        else if (choice == 1)
            CurrencyGrants::Instance().Grant({{CurrencyType::Cash, 1000}, {CurrencyType::Diamond, {}, 7}});
        else if (choice == 2 && accounts.DiamondEnough(20))
        {
            accounts.DiamondChange(20, false, DiamondPlace::SpeedUp);
            managers.SpeedUpManager().AddSpeedUpTime(false);
        }
        else if (const auto step = managers.HallManager().NextStep(); choice == 3 && step && step->CurrencyEnough())
            managers.HallManager().LevelUp(*step);
        else if (const auto step = businesses.Business(1).NextStep(); choice == 4 && step && step->CurrencyEnough())
            businesses.Business(1).LevelUp(*step);
        else
            businesses.AddCash(businesses.GetCurBiDataInfo(1).FoodPrice);
    }

    std::vector<std::string> States() const
    {
        std::ifstream stream(folder.path / "states");
        std::vector<std::string> states;
        for (std::string line; std::getline(stream, line);)
            states.push_back(line);
        return states;
    }

    Folder folder;
    SingletonManager& managers = SingletonManager::Instance();
};

TEST_F(KillTest, LeavesAStateThatWas)
{
    // A process that is killed before it saves leaves the state in which it began.
    std::vector<std::string> states;
    for (unsigned round = 0; round < 10; ++round)
    {
        engine::Store::Instance().Forget(); // each process opens its own
        const auto player = fork();
        if (player == 0)
            Play(round);
        // Waits for a line beyond those already there, or for a player that has ended by itself:
        // waitpid gives 0 as long as it runs.
        while (States().size() == states.size() && waitpid(player, nullptr, WNOHANG) == 0)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        // From 0 milliseconds in the first round to 117 in the last, so that the kill hits
        // different moments.
        std::this_thread::sleep_for(std::chrono::milliseconds(13 * round));
        kill(player, SIGKILL);
        // The child has to be gone before its folder is opened here.
        waitpid(player, nullptr, 0);

        Open();
        SceneLevelManager::Instance().EnterMap(SceneId::Main);
        states = States();
        // Searched from the end, so the newest match counts. A match 30 lines back stands for 3
        // seconds lost; 20 seconds, or about 200 lines, are allowed.
        const auto found = std::find(states.rbegin(), states.rend(), State());
        ASSERT_NE(found, states.rend()) << "round " << round << ": " << State();
        EXPECT_LE(static_cast<float>(found - states.rbegin()) * frame, 20);
        // The list starts again with the loaded state alone, so an older state can't match in a
        // later round.
        states = {State()};
        folder.Write("states", states.front() + '\n');
    }
}

} // namespace

} // namespace game
