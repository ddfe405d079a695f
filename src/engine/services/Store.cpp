/*
 * Holds all entries in memory and brings them to disk through SaveFile. Opening reads the main
 * file and its copy, lets the newer one win and fills its gaps from the other; Check then does the
 * same for single values that make no sense. Setters only note the changed keys, and Save writes
 * these in one transaction before it renews the copy. That order, with a counter that goes up with
 * each written save, is how loading recognises a file whose log was cut off. Without a file
 * nothing reaches the disk.
 */
#include "engine/services/Store.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <iterator>
#include <ranges>
#include <stdexcept>
#include <utility>

#include "engine/core/World.h"

namespace engine
{

namespace
{

constexpr auto fileName = "save.db";
constexpr auto copyName = "copy.db";
constexpr auto draftName = "draft.db";
constexpr auto mendedName = "mended.db"; // complete, and about to take the file's place
constexpr int mostSavesInLog = 20;       // some minutes of play
constexpr auto countName = "Saves";      // tells which of two files is the newer one

// A missing counter, or one of another type, counts as 0 and so as older than any numbered save.
int CountOf(const SaveFile::Values& values)
{
    const auto found = values.find(countName);
    const auto* count = found == values.end() ? nullptr : std::get_if<int>(&found->second);
    return count ? *count : 0;
}

// A file together with its log.
void Move(const std::filesystem::path& from, const std::filesystem::path& to)
{
    // The file goes last. If the process ends in between, no log is left beside a missing file,
    // where the mended one would later take it for its own.
    for (const std::string part : {"-wal", "-shm", ""})
    {
        if (std::filesystem::exists(from.string() + part))
            std::filesystem::rename(from.string() + part, to.string() + part);
    }
}

} // namespace

Store& Store::Instance()
{
    // Never deleted, so it can still be used while the program shuts down. Nothing is saved by
    // itself at the end.
    static auto* store = new Store;
    return *store;
}

void Store::Open(const std::filesystem::path& where)
{
    std::filesystem::create_directories(where);
    Forget();
    folder = where;
    try
    {
        Load();
    }
    catch (...)
    {
        // The folder stays set, which makes Save report false from now on.
        file = nullptr; // never save over what could not be read
        throw;
    }
}

void Store::OpenAlone(const std::filesystem::path& where)
{
    std::filesystem::create_directories(where);
    // Stays open, and with it the lock, until the process ends in whatever way.
    const int claim = open((where / "in-use").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // The lock belongs to this one opening of the file, so a second call for the same folder is
    // refused even within the same process. Only a lock held elsewhere stops the game; other
    // failures to get one don't.
    if (claim >= 0 && flock(claim, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
    {
        close(claim);
        throw std::runtime_error("another game is being played with " + where.string());
    }
    Open(where);
}

void Store::Load()
{
    if (!std::filesystem::exists(folder / fileName) && std::filesystem::exists(folder / mendedName))
        std::filesystem::rename(folder / mendedName, folder / fileName); // mending was cut off at its last step
    file = std::make_unique<SaveFile>(folder / fileName, SaveFile::Kind::Original);
    values = file->Read();
    if (std::filesystem::exists(folder / copyName))
        Contain((folder / copyName).string(), "reading it", [this] { ReadCopy(); });
    // With entries from the copy, loading goes on and the unreadable file is replaced below.
    if (file->IsWithheld() && copy.empty())
        throw std::runtime_error((folder / fileName).string() + " cannot be read: " + file->Damage());

    // The copy is written last. When it is the newer one all the same, a wrong byte has cut off the file's log.
    const bool hasLostItsEnd = CountOf(copy) > CountOf(values);
    // If the copy counts 42 saves and the file 40, the copy's entries become the values and the
    // file's older ones the fallback, also for Check.
    if (hasLostItsEnd)
        std::swap(values, copy);
    // No entry ever goes, so what only the other has was lost.
    const auto found = values.size();
    // Inserting never overwrites, so the newer values win. With 50 entries here and 2 more in the
    // other, found stays 50 and the size becomes 52, which counts as damage.
    values.insert(copy.begin(), copy.end());
    wasDamaged = !file->Damage().empty() || hasLostItsEnd || values.size() > found;
    if (!wasDamaged)
        return;
    LogError("the saved game was damaged ({}); {} entries come from {}, {} from the other file",
             file->Damage().empty() ? "entries were missing" : file->Damage(), found,
             hasLostItsEnd ? copyName : fileName, values.size() - found);
    Replace();
}

void Store::ReadCopy()
{
    const SaveFile other(folder / copyName, SaveFile::Kind::Copy);
    if (other.Damage().empty() || !file->Damage().empty()) // a damaged copy can't say what a sound file lacks
        copy = other.Read();
}

// Writes everything anew. The new file is complete before the old one, or what is left of it, is set aside. Whatever
// fails, the next save tries again.
void Store::Replace()
{
    WriteAll(mendedName);
    const auto nameOf = [this](int number) { return folder / fmt::format("damaged-{}.db", number); };
    int number = 1;
    // Takes the first free number, so files set aside earlier are kept.
    while (std::filesystem::exists(nameOf(number)))
        ++number;
    // The old database may still be open here. Its handle follows the renamed file and is closed
    // when the new SaveFile takes its place. Parts that have disappeared are skipped.
    Move(folder / fileName, nameOf(number));
    std::filesystem::rename(folder / mendedName, folder / fileName);
    file = std::make_unique<SaveFile>(folder / fileName, SaveFile::Kind::Original);
}

void Store::WriteAll(const char* name) const
{
    // The folder itself may have been deleted while the game was running.
    std::filesystem::create_directories(folder);
    const auto draft = folder / draftName;
    // A draft left by an interrupted run would otherwise be opened and its old rows kept.
    std::filesystem::remove(draft);
    const auto keys = std::views::keys(values);
    // The temporary ends with this statement, so the database is closed before it is renamed. The
    // rename then replaces the target in one step.
    SaveFile(draft, SaveFile::Kind::Copy).Write(values, {keys.begin(), keys.end()});
    std::filesystem::rename(draft, folder / name);
}

void Store::Check(const std::function<bool(const SaveFile::Values::value_type& entry)>& isSound)
{
    SaveFile::Values damaged;
    // Collected first, because the loop adds and removes entries of the map that is searched here.
    std::ranges::copy_if(values, std::inserter(damaged, damaged.end()), std::not_fn(isSound));
    for (const auto& [key, value] : damaged)
    {
        LogError("the saved value {} was damaged", key);
        wasDamaged = true;
        Set(key + ".damaged", value);
        // Erasing doesn't go through Set, so the key is noted by hand. Save then writes the value
        // from the copy, or deletes the row if there is none.
        changed.insert(key);
        values.erase(key);
        if (const auto former = copy.find(key); former != copy.end() && isSound(*former))
            values.insert(*former);
    }
    // Also true when there was no copy or it lagged behind, so that it is renewed right away.
    copyIsOld = values != copy;
    if (copyIsOld)
        SaveWhole();
    copy.clear();
}

bool Store::Has(std::string_view key) const
{
    return values.contains(key);
}

template <class T> T Store::Get(std::string_view key, T missing) const
{
    const auto found = values.find(key);
    const auto* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : missing;
}

std::string Store::Text(std::string_view key, std::string_view missing) const
{
    // Get takes its type from the fallback, which must therefore be a std::string, as in the
    // variant.
    return Get(key, std::string(missing));
}

int Store::Int(std::string_view key, int missing) const
{
    return Get(key, missing);
}

float Store::Float(std::string_view key, float missing) const
{
    return Get(key, missing);
}

void Store::Set(std::string_view key, Value value)
{
    const auto found = values.find(key);
    // An equal value isn't noted as a change, so setting the same again costs no write. The same
    // number as another type counts as different.
    if (found == values.end())
        values.emplace(key, std::move(value));
    else if (found->second != value)
        found->second = std::move(value);
    else
        return;
    changed.emplace(key);
}

void Store::SetText(std::string_view key, std::string_view value)
{
    Set(key, std::string(value));
}

void Store::SetInt(std::string_view key, int value)
{
    Set(key, value);
}

void Store::SetFloat(std::string_view key, float value)
{
    Set(key, value);
}

bool Store::Save()
{
    // Comes before the test for changes, so that what it sets is part of this save.
    if (beforeSaving)
        beforeSaving();
    // A store that was never opened has nothing to fail at. One that was closed or couldn't be
    // read reports false.
    if (!file)
        return folder.empty();
    try
    {
        const bool hasGone = !file->IsOnDisk();
        if (hasGone)
            LogError("the saved game has disappeared from {} and is written anew", folder.string());
        if (hasGone || !changed.empty())
        {
            // Goes from 41 to 42 in the same transaction as the changes. A failed save may skip a
            // number, which does no harm, as only the order counts.
            SetInt(countName, CountOf(values) + 1);
            copyIsOld = true;
            hasGone ? Replace() : file->Write(values, changed);
            ++savesInLog;
        }
    }
    catch (const std::exception& error)
    {
        LogError("the game could not be saved: {}", error.what());
        ++failedSaves;
        return false;
    }
    // Reached only after success; until then the keys pile up for the next attempt.
    changed.clear();
    failedSaves = 0;
    // After the file, never before, or a copy with a higher count would no longer prove a loss. If
    // it fails, the next Save tries again even without changes.
    if (copyIsOld)
        copyIsOld = !Contain(folder.string(), "renewing the copy of the saved game", [this] { WriteAll(copyName); });
    if (savesInLog >= mostSavesInLog)
        Fold();
    return true;
}

void Store::SaveWhole()
{
    // Save also succeeds without a file when no folder was opened, hence the second test.
    if (Save() && file)
        Fold();
}

void Store::Fold()
{
    // Reset even if emptying fails. The entries are still in the log, and the next attempt comes
    // after another round of saves.
    savesInLog = 0;
    Contain(folder.string(), "emptying the log of the saved game", [this] { file->Fold(); });
}

void Store::Close()
{
    SaveWhole();
    file = nullptr;
}

// Clears beforeSaving too. As Open begins with this, the callback has to be set after opening.
void Store::Forget()
{
    *this = {};
}

} // namespace engine
