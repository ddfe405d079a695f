// Small values that outlive the program: text, whole numbers and decimals by key, in one file of a save folder.
//
// Changes are visible at once and reach the disk with Save, all of them or none. What was saved survives a killed
// process and a full disk. A damaged file is set aside, never overwritten, and reported.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <variant>

struct sqlite3;

namespace engine
{

class Store
{
public:
    // The store of this process. It lives in memory only until Open is called.
    static Store& Instance();

    Store();
    ~Store();

    // Reads the folder's file, making both if missing. Throws when the folder can't be used at all.
    void Open(const std::filesystem::path& folder);
    // The same for a game that is going to be played: two at once in one folder would mix their states, so this throws
    // while there is another one.
    void OpenAlone(const std::filesystem::path& folder);
    const std::filesystem::path& Folder() const { return folder; }
    // Where a damaged file was put when Open found one.
    const std::optional<std::filesystem::path>& SetAside() const { return setAside; }

    bool Has(std::string_view key) const;
    // A missing entry reads as the given value; so does one of another type.
    std::string Text(std::string_view key, std::string_view missing = "") const;
    int Int(std::string_view key, int missing = 0) const;
    float Float(std::string_view key, float missing = 0) const;
    void SetText(std::string_view key, std::string_view value);
    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void Remove(std::string_view key);

    // Writes all changes in one transaction. False when that failed (logged); they are kept for the next call.
    bool Save();

private:
    using Value = std::variant<std::string, int, float>;
    struct Closer
    {
        void operator()(sqlite3* database) const;
    };

    void Load();
    void Connect(const char* file);
    void Read(const char* order);
    void Mend();
    void Write();
    void Set(std::string_view key, Value value);
    template <class T> T Get(std::string_view key, T missing) const;

    std::filesystem::path folder;
    std::optional<std::filesystem::path> setAside;
    std::unique_ptr<sqlite3, Closer> database;
    std::map<std::string, Value, std::less<>> values;
    std::set<std::string, std::less<>> changed;
};

} // namespace engine
