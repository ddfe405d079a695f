/*
 * Saves named values to a folder, brings harm to the process, the disk or the files, and opens the
 * folder again to see what came through. Steps that must die or run out of room happen in forked
 * children, and their verdict comes back as an exit code or a signal. A store is mostly closed by
 * the end of its scope before its files are touched, so the blocks and their order matter. Where
 * two stores are open on one folder, the second shows what has reached the disk.
 */
#include "engine/services/Store.h"

#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <csignal>
#include <random>
#include <thread>
#include <tuple>

#include "engine/Folder.h"
#include "engine/Scene.h"

using engine::SaveFile;
using engine::Store;

namespace
{

class StoreTest : public Scene
{
protected:
    Folder folder;
};

// Runs the body in a process of its own; it succeeds by returning true.
template <class F> pid_t Start(const F& body)
{
    const auto child = fork();
    // _exit skips static destructors and exit handlers, so the child does not repeat the clean-up
    // that belongs to the parent.
    if (child == 0)
        _exit(body() ? 0 : 1);
    return child;
}

// Waits for the child and folds its end into one number: 0 if the body returned true, 1 if it
// returned false, and the negative signal number if it was killed, so SIGKILL gives -9.
int ResultOf(pid_t child)
{
    int status = 0;
    waitpid(child, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : -WTERMSIG(status);
}

// Every file that the process writes may have this many bytes, as on a disk that is full.
void LimitFiles(rlim_t bytes)
{
    // Without this the first write beyond the limit would kill the process; with the signal
    // ignored, the write fails with an error that the store can handle.
    std::signal(SIGXFSZ, SIG_IGN);
    // Just the soft limit is lowered. The hard one stays open, so a later call with RLIM_INFINITY
    // can lift the limit again. It holds for the whole process, which is why the callers are
    // children.
    const rlimit limit{bytes, RLIM_INFINITY};
    setrlimit(RLIMIT_FSIZE, &limit);
}

} // namespace

TEST_F(StoreTest, KeepsWhatWasSavedAndNothingElse)
{
    // The length is given because the text has a null byte in it; without it the string would end
    // after the "a".
    const std::string bytes("a\0b\xff\n", 5);
    Store first;
    first.SetInt("before", 1);
    first.Open(folder.path / "made" / "on demand");
    // Opening replaces what was set before it, even where the folder is still new.
    EXPECT_FALSE(first.Has("before"));
    first.SetText("text", bytes);
    first.SetText("empty", "");
    first.SetInt("int", -2147483647);
    first.SetFloat("float", 0.1f);
    EXPECT_TRUE(first.Save());
    // These two come after the save, so the second store must still find the old number and no
    // "late".
    first.SetInt("int", 5);
    first.SetInt("late", 1);

    Store second;
    second.Open(folder.path / "made" / "on demand");
    EXPECT_EQ(second.Text("text"), bytes);
    EXPECT_TRUE(second.Has("empty"));
    // An empty text is an entry too; were it taken for a missing one, the fallback would come back
    // here.
    EXPECT_EQ(second.Text("empty", "missing"), "");
    EXPECT_EQ(second.Int("int"), -2147483647);
    EXPECT_EQ(second.Float("float"), 0.1f);
    EXPECT_FALSE(second.Has("late"));
    EXPECT_EQ(second.Int("text", 7), 7) << "an entry of another type";
    EXPECT_FALSE(second.WasDamaged());
}

TEST_F(StoreTest, AKilledProcessLosesNothingThatItSaved)
{
    // A shared mapping is the same memory in parent and child, so the parent sees how far the
    // child got even after killing it. Ordinary memory would be copied by the fork. It starts out
    // as zero.
    auto* saved = static_cast<std::atomic<int>*>(
        mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    // A fixed seed gives the same row of delays in each run.
    std::mt19937 random(1);
    for (int round = 0; round < 40; ++round)
    {
        const auto child = Start(
            [&]
            {
                Store store;
                store.Open(folder.path);
                // Goes on after the count that the parent read back last round, so the numbers
                // keep rising over all forty rounds.
                for (int i = *saved + 1;; ++i)
                {
                    store.SetInt("count", i);
                    // The text repeats the low byte of the count, so a count from one save beside
                    // a text from another would show.
                    store.SetText("long", std::string(20'000, static_cast<char>(i)));
                    // The shared number follows after the save has returned. A kill between the
                    // two leaves the disk one step ahead: 7 in memory, 8 in the file.
                    if (!store.Save())
                        return false;
                    *saved = i;
                }
            });
        const int before = *saved;
        // Waits for the first save of this round, so that the kill meets a process in the midst of
        // its work.
        while (*saved == before)
            std::this_thread::yield();
        // Up to 5 milliseconds more, so that the kills fall on different moments of a save.
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 5000));
        kill(child, SIGKILL);
        // Any other result would mean that the child ended by itself after a failed save.
        ASSERT_EQ(ResultOf(child), -SIGKILL);

        Store store;
        store.Open(folder.path);
        const int count = store.Int("count");
        ASSERT_GE(count, *saved);
        ASSERT_LE(count, *saved + 1);
        ASSERT_EQ(store.Text("long"), std::string(20'000, static_cast<char>(count))) << "half a save";
        *saved = count;
    }
    munmap(saved, sizeof(std::atomic<int>));
}

TEST_F(StoreTest, AFullDiskDelaysSavingButLosesNothing)
{
    {
        Store store;
        store.Open(folder.path);
        store.SetInt("progress", 1);
        ASSERT_TRUE(store.Save());
    }
    const auto child = Start(
        [&]
        {
            // With no byte to write, the folder must still open and be read. The refused change
            // stays in the store, and the same store saves it once there is room.
            LimitFiles(0);
            Store store;
            store.Open(folder.path);
            const bool readable = store.Int("progress") == 1;
            store.SetInt("progress", 2);
            const bool refused = !store.Save();
            LimitFiles(RLIM_INFINITY);
            return readable && refused && store.Save();
        });
    EXPECT_EQ(ResultOf(child), 0);

    const auto filling = Start(
        [&]
        {
            Store store;
            store.Open(folder.path);
            // The limit comes after opening, so the saves succeed until a file reaches it.
            LimitFiles(200'000);
            int round = 0;
            do
            {
                // Round 1 saves 3, since 2 is what the child before left behind. The loop ends
                // with the first save that fails.
                store.SetInt("progress", ++round + 2);
                store.SetText("long", std::string(10'000, static_cast<char>(round)));
            } while (store.Save());
            Store other;
            other.Open(folder.path);
            // The last good save came one round earlier. If round 5 fails, 7 was refused and 6
            // must still be on the disk.
            const bool whole = other.Int("progress") == round + 1;
            LimitFiles(RLIM_INFINITY);
            // This save also carries the progress that was refused, which is why the parent finds
            // progress two above rounds.
            store.SetInt("rounds", round);
            return whole && store.Save();
        });
    EXPECT_EQ(ResultOf(filling), 0);

    Store store;
    store.Open(folder.path);
    EXPECT_GT(store.Int("rounds"), 1);
    EXPECT_EQ(store.Int("progress"), store.Int("rounds") + 2);
}

TEST_F(StoreTest, OneGameAtATimeIsPlayedInAFolder)
{
    const auto play = [this]
    {
        // The store is gone at the end of this line, yet the folder stays taken until the process
        // ends: the child's claim dies with it, while the second call in the parent throws.
        Store().OpenAlone(folder.path);
        return true;
    };
    EXPECT_EQ(ResultOf(Start(play)), 0);
    play(); // the first one is over
    EXPECT_ANY_THROW(play());
    EXPECT_EQ(errors.size(), 0u);
}

TEST_F(StoreTest, ADamagedFileIsSetAside)
{
    // Both rounds use the same folder, so the second damaged file must get a number of its own and
    // leave the first as it is.
    for (const std::string garbage : {"first garbage", "second garbage"})
    {
        folder.Write("save.db", garbage + std::string(5000, '#'));
        Store store;
        store.Open(folder.path);
        EXPECT_TRUE(store.WasDamaged());
        EXPECT_EQ(errors.size(), 1u);
        // Cleared so that the next round counts its own single error.
        errors.clear();

        store.SetInt("new", 1);
        EXPECT_TRUE(store.Save());
    }
    EXPECT_EQ(folder.Read("damaged-1.db"), "first garbage" + std::string(5000, '#'));
    EXPECT_EQ(folder.Read("damaged-2.db"), "second garbage" + std::string(5000, '#'));
}

TEST_F(StoreTest, DamageCostsOnlyWhatStoodThere)
{
    constexpr int entries = 1000;
    const auto full = folder.path / "full";
    {
        Store store;
        store.Open(full);
        for (int i = 0; i < entries; ++i)
            store.SetText("entry " + std::to_string(i), std::string(100, 'x'));
        ASSERT_TRUE(store.Save());
    }
    const auto whole = folder.Read(full / "save.db");
    // Rounds half the size down to a multiple of 4096: 200,000 bytes give 24 whole blocks, so
    // 98,304. The damage then covers exactly one such block.
    const auto middle = whole.size() / 2 / 4096 * 4096;
    auto overwritten = whole;
    overwritten.replace(middle, 4096, std::string(4096, '#'));

    for (const auto& [name, damaged, expected] :
         {std::tuple("overwritten", overwritten, 900), std::tuple("cut short", whole.substr(0, middle), 400)})
    {
        SCOPED_TRACE(name);
        // The new folder gets this one file and no copy.db, so what is found must come from the
        // damaged file itself.
        folder.Write(std::filesystem::path(name) / "save.db", damaged);
        const auto withoutRoom = Start(
            [&]
            {
                // With no room to set the damaged file aside, opening must fail rather than go on.
                LimitFiles(0);
                Store store;
                EXPECT_ANY_THROW(store.Open(folder.path / name));
                // Expectations that fail in a child are recorded there alone, so the exit code has
                // to carry them to the parent.
                return !HasFailure();
            });
        EXPECT_EQ(ResultOf(withoutRoom), 0);
        {
            Store store;
            store.Open(folder.path / name);
            EXPECT_TRUE(store.WasDamaged());
            // Equal bytes under the first number also show that the failed attempt changed
            // nothing.
            EXPECT_EQ(folder.Read(folder.path / name / "damaged-1.db"), damaged);
        }
        Store store;
        store.Open(folder.path / name);
        // What was rescued has been written back, so the next opening finds a sound file.
        EXPECT_FALSE(store.WasDamaged());
        int left = 0;
        for (int i = 0; i < entries; ++i)
            left += store.Has("entry " + std::to_string(i));
        EXPECT_GT(left, expected);
    }
}

// The first hundred bytes say how a file is to be read, so each of them is tried.
TEST_F(StoreTest, AWrongByteAnywhereCostsNothing)
{
    const auto game = folder.path / "game";
    // An entry's value can be worked out from its key, so a wrong bit in either one shows. Keys
    // that do not begin with "entry" pass.
    const auto isSound = [](const auto& entry)
    { return !entry.first.starts_with("entry") || entry.second == engine::SaveFile::Value(entry.first + " is sound"); };
    SaveFile::Values all;
    {
        Store store;
        store.Open(game);
        for (int i = 0; i < 300; ++i)
        {
            const auto key = fmt::format("entry {:032}", i * i);
            store.SetText(key, key + " is sound");
            // Saves at 0, 30 and so on up to 270, so the entries are spread over several saves.
            if (i % 30 == 0)
                store.Save();
        }
        store.Save();
        all = store.All();
        all.erase("Saves");                                  // a count, which goes on
        std::filesystem::copy(game, folder.path / "killed"); // with its log
        store.Close();
    }
    std::mt19937 dice(1);
    struct Target
    {
        std::string state, name;
        int rounds;
    };
    for (const auto& [state, name, rounds] :
         {Target{"game", "save.db", 160}, {"game", "copy.db", 20}, {"killed", "save.db-wal", 140}})
    {
        const auto whole = folder.Read(folder.path / state / name);
        for (int round = 0; round < rounds; ++round)
        {
            // The first hundred rounds take bytes 0 to 99 in turn, later ones any place in the
            // file. With 20 rounds, copy.db has its first 20 bytes tried.
            const auto place = round < 100 ? static_cast<std::size_t>(round) : dice() % whole.size();
            auto damaged = whole;
            // Flips a single bit, as % binds before << and << before ^: a shift of 1 turns 0x61
            // into 0x63.
            damaged[place] = static_cast<char>(damaged[place] ^ 1 << dice() % 8);
            // A fresh copy each round, so that neither damage nor repairs add up.
            std::filesystem::remove_all(folder.path / "damaged");
            std::filesystem::copy(folder.path / state, folder.path / "damaged");
            folder.Write("damaged/" + name, damaged);
            Store store;
            store.Open(folder.path / "damaged");
            store.Check(isSound);
            const auto& found = store.All();
            // Compares keys and values together. Further entries are allowed, but none of the old
            // ones may be missing or changed.
            ASSERT_TRUE(std::ranges::includes(found, all)) << name << ", byte " << place;
        }
    }
}

TEST_F(StoreTest, WhatTheDiskWithholdsComesFromTheCopy)
{
    // On Linux this opens like a file, but reading at its beginning fails, as no memory is mapped
    // there: a disk that has the file and will not give it.
    const auto withhold = [this] { std::filesystem::create_symlink("/proc/self/mem", folder.path / "save.db"); };
    {
        Store store;
        store.Open(folder.path);
        store.SetInt("progress", 1);
        store.Close();
    }
    std::filesystem::remove(folder.path / "save.db");
    withhold();
    Store store;
    store.Open(folder.path);
    EXPECT_EQ(store.Int("progress"), 1);
    EXPECT_TRUE(store.WasDamaged());
    store.Close();

    std::filesystem::remove(folder.path / "save.db");
    std::filesystem::remove(folder.path / "copy.db");
    withhold();
    EXPECT_ANY_THROW(store.Open(folder.path)) << "it may come back, and must not be taken for a new game";
}

TEST_F(StoreTest, NothingStaysLongInTheLog)
{
    const auto log = folder.path / "save.db-wal";
    Store store;
    store.Open(folder.path);
    std::uintmax_t longest = 0;
    for (int i = 0; i < 200; ++i)
    {
        store.SetInt("count", i);
        ASSERT_TRUE(store.Save());
        // The size is taken after each save, so a log that grows and is emptied later would still
        // be noticed.
        longest = std::max(longest, std::filesystem::file_size(log));
    }
    EXPECT_LT(longest, 100'000u);
    store.Close();
    EXPECT_FALSE(std::filesystem::exists(log));
}

TEST_F(StoreTest, FilesThatDisappearAreWrittenAnew)
{
    Store store;
    store.Open(folder.path / "game");
    store.SetInt("old", 1);
    // The store stays open while its files go. Linux lets a process write on to a deleted file, so
    // a save could seem to succeed and leave nothing under the path.
    for (const auto* lost : {"game/save.db", "game/save.db-wal", "game"})
    {
        std::filesystem::remove_all(folder.path / lost);
        store.SetText("lost", lost);
        EXPECT_TRUE(store.Save());
        Store other;
        other.Open(folder.path / "game");
        // "old" was set once, before the first loss, so a save that wrote just the latest changes
        // would lose it.
        EXPECT_EQ(other.Int("old"), 1) << lost;
        EXPECT_EQ(other.Text("lost"), lost);
        EXPECT_FALSE(other.WasDamaged());
    }
}

TEST_F(StoreTest, AnUnusableFolderIsAnError)
{
    folder.Write("file", "");
    // A folder stands where the file should be, and in the first case a file stands where the
    // folder should be.
    std::filesystem::create_directories(folder.path / "save.db");
    for (const auto& where : {folder.path / "file", folder.path})
    {
        Store store;
        EXPECT_ANY_THROW(store.Open(where));
    }
    Store store;
    store.SetInt("a", 1);
    EXPECT_TRUE(store.Save()) << "in memory";
    EXPECT_ANY_THROW(store.Open(folder.path));
    store.SetInt("a", 1);
    // After a failed opening a save must report failure, or the caller would believe that the
    // value is on the disk.
    EXPECT_FALSE(store.Save());
}
