/*
 * Keeps keyed values in one SQLite table, where each value's storage type tells whether it is
 * text, a whole number or a decimal. Check turns result codes into two exceptions: DamageError for
 * a file that can't be understood, DatabaseError for other failures. The constructor sorts files
 * by them: sound, damaged, withheld by the disk, or unusable, which it throws on. Read then
 * chooses between a strict pass and a salvage of what can be reached. Write puts its changes into
 * one transaction, and Fold moves the log into the file.
 */
#include "engine/services/SaveFile.h"

#include <stdexcept>

#include <fmt/format.h>
#include <sqlite3.h>

namespace engine
{

namespace
{

// Connect compares this text letter by letter with what the file holds, so even another space here
// makes existing files count as damaged. The value column has no type on purpose: SQLite then
// keeps a value as it was bound, and 2.0 doesn't turn into 2.
constexpr std::string_view table = "entries (key TEXT PRIMARY KEY, value) WITHOUT ROWID";

struct DatabaseError : std::runtime_error
{
    // The message is copied at once, because SQLite may overwrite it with the next call on the
    // same connection.
    DatabaseError(sqlite3* database, int code) : std::runtime_error(sqlite3_errmsg(database)), code(code) {}

    int code;
};

struct DamageError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

void Check(sqlite3* database, int code)
{
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR) // the last: of an unknown format
        throw DamageError(sqlite3_errmsg(database));
    if (code != SQLITE_OK)
        throw DatabaseError(database, code);
}

void Run(sqlite3* database, const std::string& commands)
{
    Check(database, sqlite3_exec(database, commands.c_str(), nullptr, nullptr, nullptr));
}

class Statement
{
public:
    // When preparing fails, this throws and the destructor doesn't run. Nothing leaks, since
    // SQLite leaves the statement null then.
    Statement(sqlite3* database, const std::string& command) : database(database)
    {
        Check(database, sqlite3_prepare_v2(database, command.c_str(), -1, &statement, nullptr));
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    // True while there are rows.
    bool Step()
    {
        const int code = sqlite3_step(statement);
        // Check throws here, as a code that is neither a row nor the end is not SQLITE_OK either.
        if (code != SQLITE_ROW && code != SQLITE_DONE)
            Check(database, code);
        return code == SQLITE_ROW;
    }
    // Once more, with other values.
    void Run()
    {
        Step();
        // A statement must be reset before it takes new values. The old bindings stay until they
        // are overwritten.
        sqlite3_reset(statement);
    }

    void BindKey(std::string_view key)
    {
        sqlite3_bind_text64(statement, 1, key.data(), key.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
    }
    void Bind(const std::string& text)
    {
        // Text goes in as a blob, so it comes back byte for byte and can't be mistaken for a
        // number.
        sqlite3_bind_blob64(statement, 2, text.data(), text.size(), SQLITE_TRANSIENT);
    }
    void Bind(int number) { sqlite3_bind_int(statement, 2, number); }
    void Bind(float number) { sqlite3_bind_double(statement, 2, static_cast<double>(number)); }

    std::string Text(int column) const
    {
        // SQLite gives a null pointer for an empty blob, so an empty text takes the other branch
        // below.
        const auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, column));
        return bytes ? std::string(bytes, static_cast<std::size_t>(sqlite3_column_bytes(statement, column))) : "";
    }
    SaveFile::Value Value(int column) const
    {
        switch (sqlite3_column_type(statement, column))
        {
        case SQLITE_INTEGER:
            return sqlite3_column_int(statement, column);
        case SQLITE_FLOAT:
            return static_cast<float>(sqlite3_column_double(statement, column));
        default:
            return Text(column);
        }
    }

private:
    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
};

// The one answer of a command.
std::string Ask(sqlite3* database, const std::string& command)
{
    Statement statement(database, command);
    return statement.Step() ? statement.Text(0) : "";
}

} // namespace

void SaveFile::Closer::operator()(sqlite3* handle) const
{
    // SQLite refuses to close while statements are open. Each Statement in these methods is a
    // local that ends before the connection does.
    sqlite3_close(handle);
}

SaveFile::SaveFile(std::filesystem::path path, Kind kind) : file(std::move(path))
{
    try
    {
        // Only a DatabaseError leads to the second attempt. Damage goes straight to the outer
        // handlers, which also catch what the second attempt throws.
        try
        {
            Connect(kind, "NORMAL");
        }
        catch (const DatabaseError&)
        {
            Connect(kind, "EXCLUSIVE"); // needs no room on the disk, but keeps other processes out
        }
        return;
    }
    catch (const DamageError& error)
    {
        damage = error.what();
    }
    catch (const DatabaseError& error)
    {
        // A disk that can't be read may recover, so the object lives on as withheld. Other codes,
        // such as a file that stays locked, leave the constructor.
        if (error.code != SQLITE_IOERR)
            throw;
        damage = error.what();
        isWithheld = true;
    }
    // Closing the last connection would otherwise write the log into the file, and a damaged file
    // must stay as it was found.
    sqlite3_db_config(database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    sqlite3_exec(database.get(), "PRAGMA writable_schema = ON", nullptr, nullptr, nullptr); // reads a short file
}

void SaveFile::Connect(Kind kind, const char* lockingMode)
{
    sqlite3* handle = nullptr;
    const int code = sqlite3_open(file.c_str(), &handle);
    // Taken over before the check, because SQLite usually hands out a handle even when opening
    // fails, and that one has to be closed too.
    database.reset(handle);
    Check(handle, code);
    std::error_code noSuchRights;
    permissions(file, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write, noSuchRights);
    if (sqlite3_db_readonly(handle, "main") == 1)
        throw std::runtime_error(file.string() + " cannot be written"); // it would open all the same
    sqlite3_busy_timeout(handle, 2000);

    // A commit waits for no disk: a killed process loses nothing, a power cut at most what stands in the log.
    Run(handle, fmt::format("PRAGMA locking_mode = {}; {}", lockingMode,
                            kind == Kind::Original ? "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL"
                                                   : "PRAGMA journal_mode = OFF; PRAGMA synchronous = OFF"));
    const bool isNew = Ask(handle, "PRAGMA page_count") == "0";
    if (isNew)
        return Run(handle, fmt::format("CREATE TABLE {}", table));
    // Stops at the first fault, since one is enough to call the file damaged.
    if (const auto fault = Ask(handle, "PRAGMA integrity_check(1)"); fault != "ok")
        throw DamageError(fault);
    // A file can have pages and still lack the table, for example when an earlier run ended before
    // making it.
    Run(handle, fmt::format("CREATE TABLE IF NOT EXISTS {}", table));
    // SQLite stores the command without IF NOT EXISTS, so both ways of creating the table leave
    // the same text. The encoding matters because keys are read as raw bytes.
    if (Ask(handle, "SELECT sql FROM sqlite_schema") != fmt::format("CREATE TABLE {}", table) ||
        Ask(handle, "PRAGMA encoding") != "UTF-8")
        throw DamageError("it is written in another way");
}

SaveFile::Values SaveFile::Read() const
{
    Values values;
    const auto read = [&](const char* order)
    {
        // The table is stored in the order of its keys, so rows arrive while it is being walked
        // and those before a damaged place are already in hand.
        Statement rows(database.get(), fmt::format("SELECT key, value FROM entries ORDER BY key {}", order));
        while (rows.Step())
            values.insert_or_assign(rows.Text(0), rows.Value(1));
    };
    if (damage.empty())
    {
        read("ASC");
        return values;
    }
    // Reading stops at the damaged place. What lies behind it can be reached from the other end.
    for (const auto* order : {"ASC", "DESC"})
    {
        // With keys a to f and damage at c, the first pass brings a and b, the second f, e and d.
        // Keys met twice just overwrite themselves.
        try
        {
            read(order);
        }
        catch (const std::runtime_error&)
        {
        }
    }
    return values;
}

void SaveFile::Write(const Values& values, const Keys& keys)
{
    // Takes the write lock at once, so waiting for another process happens before anything is
    // changed. It stands outside the try because without a transaction there is nothing to roll
    // back.
    Run(database.get(), "BEGIN IMMEDIATE");
    try
    {
        Statement replace(database.get(), "REPLACE INTO entries VALUES (?1, ?2)");
        Statement remove(database.get(), "DELETE FROM entries WHERE key = ?1");
        for (const auto& key : keys)
        {
            const auto found = values.find(key);
            auto& statement = found == values.end() ? remove : replace;
            statement.BindKey(key);
            if (found != values.end())
                std::visit([&](const auto& value) { statement.Bind(value); }, found->second);
            statement.Run();
        }
        // Inside the try, so that a commit that fails is rolled back as well.
        Run(database.get(), "COMMIT");
    }
    catch (...)
    {
        // Its result is ignored, so that the caller gets the first error and not one from the
        // rollback.
        sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

void SaveFile::Fold()
{
    // Copies the log into the file and cuts it to zero length. The log file itself stays, which
    // IsOnDisk relies on.
    Check(database.get(),
          sqlite3_wal_checkpoint_v2(database.get(), nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr));
}

bool SaveFile::IsOnDisk() const
{
    int hasMoved = 0;
    sqlite3_file_control(database.get(), "main", SQLITE_FCNTL_HAS_MOVED, &hasMoved);
    // Makes sense for an original only: a copy is written without a log and would always seem to
    // be gone.
    return hasMoved == 0 && std::filesystem::exists(file.string() + "-wal");
}

} // namespace engine
