// One file of saved entries: a database that is written all or not at all. What lies in which file is the matter of
// Store.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <variant>

struct sqlite3;

namespace engine
{

class SaveFile
{
public:
    using Value = std::variant<std::string, int, float>;
    using Values = std::map<std::string, Value, std::less<>>;
    using Keys = std::set<std::string, std::less<>>;

    enum class Kind
    {
        Original, // written again and again; what was written survives a killed process
        Copy      // written once, whole; nobody relies on it before that
    };

    // Opens the file, which only its user can read, and makes it if missing. Throws when it can't be used at all.
    SaveFile(std::filesystem::path file, Kind kind);

    // What is wrong with the file; empty when nothing is. A damaged one is never changed, not even by closing it.
    const std::string& Damage() const { return damage; }
    // The damage is the disk's, which may give the file back another time.
    bool IsWithheld() const { return isWithheld; }
    // All entries, or those of a damaged file that can still be reached.
    Values Read() const;

    // Takes over the entries of these keys; a key without a value goes. In an original they stand in a log beside the
    // file at first, where one wrong byte takes all that was written after it.
    void Write(const Values& values, const Keys& keys);
    // Empties the log into the file.
    void Fold();

    // Somebody may have deleted it under the running program.
    bool IsOnDisk() const;

private:
    struct Closer
    {
        void operator()(sqlite3* handle) const;
    };

    void Connect(Kind kind, const char* lockingMode);

    std::filesystem::path file;
    std::unique_ptr<sqlite3, Closer> database;
    std::string damage;
    bool isWithheld = false;
};

} // namespace engine
