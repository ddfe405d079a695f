// Everything that the player reads, by key, in the language of their choice.
#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace engine
{

class Texts
{
public:
    // The texts of the content file "CSV/Common/Language".
    static Texts& Instance();

    // A tab-separated table: a heading row with the names of the languages, then a key and its texts a row.
    explicit Texts(std::string table);
    Texts(const Texts&) = delete;
    Texts& operator=(const Texts&) = delete;

    const std::string& Language() const { return language; }
    // An unknown language changes nothing (logged). Otherwise all watchers are called, also when it was chosen already.
    void SetLanguage(std::string_view name);

    bool Has(std::string_view key) const { return rows.contains(key); }
    std::string Get(std::string_view key) const; // a missing key reads as itself; the first time it is logged

    // Called after each choice of language, in the order of watching, for as long as the result is kept.
    using Watcher = std::shared_ptr<const std::function<void()>>;
    [[nodiscard]] Watcher Watch(std::function<void()> onSwitch);

private:
    std::string table;
    std::vector<std::string_view> languages;
    std::unordered_map<std::string_view, std::string_view> rows; // the texts of a key, still joined by tabs
    mutable std::unordered_set<std::string> missed;
    std::string language = "English";
    std::size_t column = 0;
    std::vector<std::weak_ptr<const std::function<void()>>> watchers;
};

} // namespace engine
