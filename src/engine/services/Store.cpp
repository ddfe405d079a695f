#include "engine/services/Store.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>
#include <utility>

#include <sqlite3.h>

#include "engine/core/Log.h"

namespace engine
{

namespace
{

constexpr auto fileName = "save.db";
constexpr auto mendedName = "mended.db";

class DatabaseError : public std::runtime_error
{
public:
    DatabaseError(sqlite3* database, int code)
        : std::runtime_error(sqlite3_errmsg(database)),
          damaged(code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
    {
    }

    bool damaged;
};

void Run(sqlite3* database, const char* commands)
{
    const int code = sqlite3_exec(database, commands, nullptr, nullptr, nullptr);
    if (code != SQLITE_OK)
        throw DatabaseError(database, code);
}

class Statement
{
public:
    Statement(sqlite3* database, const char* command) : database(database)
    {
        const int code = sqlite3_prepare_v2(database, command, -1, &statement, nullptr);
        if (code != SQLITE_OK)
            throw DatabaseError(database, code);
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    // True while there are rows.
    bool Step()
    {
        const int code = sqlite3_step(statement);
        if (code != SQLITE_ROW && code != SQLITE_DONE)
            throw DatabaseError(database, code);
        return code == SQLITE_ROW;
    }
    // Once more, with other values.
    void Run()
    {
        Step();
        sqlite3_reset(statement);
    }

    void BindKey(std::string_view key)
    {
        sqlite3_bind_text64(statement, 1, key.data(), key.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
    }
    void Bind(const std::string& text)
    {
        sqlite3_bind_blob64(statement, 2, text.data(), text.size(), SQLITE_TRANSIENT);
    }
    void Bind(int number) { sqlite3_bind_int(statement, 2, number); }
    void Bind(float number) { sqlite3_bind_double(statement, 2, static_cast<double>(number)); }

    int Type(int column) const { return sqlite3_column_type(statement, column); }
    int Int(int column) const { return sqlite3_column_int(statement, column); }
    float Float(int column) const { return static_cast<float>(sqlite3_column_double(statement, column)); }
    std::string Text(int column) const
    {
        const auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, column));
        return bytes ? std::string(bytes, static_cast<std::size_t>(sqlite3_column_bytes(statement, column))) : "";
    }

private:
    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

// Keeps other processes from opening the same folder at the same moment, so that a damaged file is set aside only once.
class FolderLock
{
public:
    explicit FolderLock(const std::filesystem::path& folder)
        : descriptor(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC))
    {
        flock(descriptor, LOCK_EX);
    }
    ~FolderLock() { close(descriptor); }
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int descriptor;
};

} // namespace

void Store::Closer::operator()(sqlite3* handle) const
{
    sqlite3_close(handle);
}

Store& Store::Instance()
{
    static auto* store = new Store;
    return *store;
}

Store::Store() = default;
Store::~Store() = default;

void Store::Open(const std::filesystem::path& where)
{
    std::filesystem::create_directories(where);
    folder = where;
    setAside = std::nullopt;
    database = nullptr;
    values.clear();
    changed.clear();
    try
    {
        Load();
    }
    catch (...)
    {
        database = nullptr; // never save over what could not be read
        throw;
    }
}

void Store::OpenAlone(const std::filesystem::path& where)
{
    std::filesystem::create_directories(where);
    // Stays open, and with it the lock, until the process ends in whatever way.
    const int claim = open((where / "in-use").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (claim >= 0 && flock(claim, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
    {
        close(claim);
        throw std::runtime_error("another game is being played with it");
    }
    Open(where);
}

void Store::Load()
{
    const FolderLock lock(folder);
    try
    {
        if (!std::filesystem::exists(folder / fileName) && std::filesystem::exists(folder / mendedName))
            std::filesystem::rename(folder / mendedName, folder / fileName); // mending was cut off at its last step
        Connect(fileName);
        Read("ASC");
    }
    catch (const DatabaseError& error)
    {
        if (!error.damaged)
            throw;
        Mend();
        LogError("the saved game was damaged ({}); {} entries could be read, the file is kept as {}", error.what(),
                 values.size(), setAside->string());
    }
}

void Store::Connect(const char* file)
{
    const auto connect = [&](const char* locking)
    {
        sqlite3* handle = nullptr;
        const int code = sqlite3_open((folder / file).c_str(), &handle);
        database.reset(handle);
        if (code != SQLITE_OK)
            throw DatabaseError(handle, code);
        if (sqlite3_db_readonly(handle, "main") == 1)
            throw std::runtime_error((folder / file).string() + " cannot be written"); // it would open all the same
        sqlite3_busy_timeout(handle, 2000);
        Run(handle, locking);
        // A commit waits for no disk: a killed process loses nothing, a power cut at most the last moments.
        Run(handle, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
                    "CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    };
    try
    {
        connect("PRAGMA locking_mode = NORMAL");
    }
    catch (const DatabaseError& error)
    {
        if (error.damaged)
            throw;
        connect("PRAGMA locking_mode = EXCLUSIVE"); // needs no room on the disk, but keeps other processes out
    }
}

void Store::Read(const char* order)
{
    Statement rows(database.get(), fmt::format("SELECT key, value FROM entries ORDER BY key {}", order).c_str());
    while (rows.Step())
    {
        auto& value = values[rows.Text(0)];
        if (rows.Type(1) == SQLITE_INTEGER)
            value = rows.Int(1);
        else if (rows.Type(1) == SQLITE_FLOAT)
            value = rows.Float(1);
        else
            value = rows.Text(1);
    }
}

void Store::Mend()
{
    // Reading stops at the damaged place. What lies behind it can be reached from the other end.
    for (const auto* order : {"ASC", "DESC"})
    {
        try
        {
            Run(database.get(), "PRAGMA writable_schema = ON"); // lets a file be read that was cut short
            Read(order);
        }
        catch (const DatabaseError&)
        {
        }
    }
    sqlite3_db_config(database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr); // closing leaves the file as it is

    // The new file is complete before the damaged one goes.
    std::filesystem::remove(folder / mendedName);
    Connect(mendedName);
    for (const auto& [key, value] : values)
        changed.insert(key);
    if (!Save())
        throw std::runtime_error("the damaged saved game can't be mended");
    database = nullptr;

    const auto nameOf = [this](int number) { return folder / fmt::format("damaged-{}.db", number); };
    int number = 1;
    while (std::filesystem::exists(nameOf(number)))
        ++number;
    setAside = nameOf(number);
    for (const auto* part : {"-wal", "-shm", ""})
    {
        const auto file = (folder / fileName).string() + part;
        if (std::filesystem::exists(file))
            std::filesystem::rename(file, setAside->string() + part);
    }
    std::filesystem::rename(folder / mendedName, folder / fileName);
    Connect(fileName);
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

void Store::Remove(std::string_view key)
{
    const auto found = values.find(key);
    if (found == values.end())
        return;
    values.erase(found);
    changed.emplace(key);
}

bool Store::Save()
{
    if (!database)
        return folder.empty();
    if (changed.empty())
        return true;
    try
    {
        Write();
    }
    catch (const DatabaseError& error)
    {
        LogError("the game could not be saved: {}", error.what());
        sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        return false;
    }
    changed.clear();
    return true;
}

void Store::Write()
{
    Run(database.get(), "BEGIN IMMEDIATE");
    Statement replace(database.get(), "REPLACE INTO entries VALUES (?1, ?2)");
    Statement remove(database.get(), "DELETE FROM entries WHERE key = ?1");
    for (const auto& key : changed)
    {
        const auto found = values.find(key);
        auto& statement = found == values.end() ? remove : replace;
        statement.BindKey(key);
        if (found != values.end())
            std::visit([&](const auto& value) { statement.Bind(value); }, found->second);
        statement.Run();
    }
    Run(database.get(), "COMMIT");
}

} // namespace engine
