// Small values that outlive the program: text, whole numbers and decimals by key, in one file of a save folder.
//
// Changes are visible at once and reach the disk with Save, all of them or none. What was saved survives a killed
// process, a full disk and files that disappear. Each save also renews a copy of everything, from which comes back what
// damage has taken. A damaged file is set aside, never overwritten, and reported.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/services/SaveFile.h"

namespace engine
{

class Store
{
public:
    // The store of this process. It lives in memory only until Open is called.
    static Store& Instance();

    using Value = SaveFile::Value;

    // Reads the folder's file, making both if missing. Throws when the folder can't be used at all.
    void Open(const std::filesystem::path& folder);
    // The same for a game that is going to be played: two at once in one folder would mix their states, so this throws
    // while there is another one.
    void OpenAlone(const std::filesystem::path& folder);
    const std::filesystem::path& Folder() const { return folder; }
    // For the one who knows what the entries mean, once after Open: each that makes no sense comes back from the copy.
    void Check(const std::function<bool(const SaveFile::Values::value_type& entry)>& isSound);
    // Something was damaged when the folder was opened, and has come back from the copy if it could.
    bool WasDamaged() const { return wasDamaged; }

    const SaveFile::Values& All() const { return values; }
    bool Has(std::string_view key) const;
    // A missing entry reads as the given value; so does one of another type.
    std::string Text(std::string_view key, std::string_view missing = "") const;
    int Int(std::string_view key, int missing = 0) const;
    float Float(std::string_view key, float missing = 0) const;
    void SetText(std::string_view key, std::string_view value);
    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);

    // Comes first, whoever saves: time for those who keep their changes to themselves until then.
    std::function<void()> beforeSaving{};
    // Writes all changes in one transaction. False when that failed (logged); they are kept for the next call.
    bool Save();
    int FailedSaves() const { return failedSaves; } // since the last one that worked
    // Saves, and leaves nothing in the log, where one wrong byte takes all that stands behind it.
    void SaveWhole();
    // The same, and lets go of the files: nothing is saved any more.
    void Close();
    // As if the program had just begun: no entry, no folder. What was not saved is lost. For tests and simulations.
    void Forget();

private:
    void Load();
    void ReadCopy();
    void Replace();
    void WriteAll(const char* name) const;
    void Fold();
    void Set(std::string_view key, Value value);
    template <class T> T Get(std::string_view key, T missing) const;

    std::filesystem::path folder;
    std::unique_ptr<SaveFile> file;
    SaveFile::Values values;
    SaveFile::Values copy; // until the values are checked
    SaveFile::Keys changed;
    bool copyIsOld = true;
    bool wasDamaged = false;
    int failedSaves = 0;
    int savesInLog = 0;
};

} // namespace engine
