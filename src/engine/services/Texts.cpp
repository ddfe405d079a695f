/*
 * Keeps the whole table as one string and splits it into views: rows by key when it is built, the
 * cell of the chosen language on each Get. The views point into the member string, so it must not
 * change or move. SetLanguage picks another column and then calls the watchers that are still held
 * by somebody.
 */
#include "engine/services/Texts.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/services/Content.h"

namespace engine
{

Texts& Texts::Instance()
{
    static auto* texts = []
    {
        auto table = Content::Instance().Text("CSV/Common/Language");
        if (!table)
            LogError("there are no texts");
        // Without the file the table is empty, and each key reads as itself.
        return new Texts(std::move(table).value_or(""));
    }();
    return *texts;
}

Texts::Texts(std::string source) : table(std::move(source))
{
    // Reads the member, as the parameter has been moved from and the views must outlive it.
    std::string_view rest = table;
    auto heading = TakePiece(rest, '\n');
    // Drops the cell above the keys, so column 0 is the first language. With German and then
    // English in the heading, English is column 1.
    TakePiece(heading, '\t');
    while (!heading.empty())
    {
        if (heading.starts_with(language))
            column = languages.size();
        languages.push_back(TakePiece(heading, '\t'));
    }

    rows.reserve(static_cast<std::size_t>(std::ranges::count(rest, '\n')) + 1);
    while (!rest.empty())
    {
        auto row = TakePiece(rest, '\n');
        const auto key = TakePiece(row, '\t');
        // When a key occurs twice, the first row stays.
        rows.emplace(key, row);
    }
}

void Texts::SetLanguage(std::string_view name)
{
    const auto found = std::ranges::find(languages, name);
    if (found == languages.end())
    {
        LogError("there are no texts in '{}'", name);
        return;
    }
    column = static_cast<std::size_t>(found - languages.begin());
    language = name;

    std::erase_if(watchers, [](const auto& watcher) { return watcher.expired(); });
    // Watch may add to or clear the vector during the calls, which would break a loop over it.
    const auto present = watchers; // a watcher may bring others
    for (const auto& entry : present)
    {
        // Locked again, since an earlier callback may have let go of this watcher. The lock also
        // keeps it alive during its own call.
        if (const auto watcher = entry.lock())
            Contain("texts", "a switch of language", *watcher);
    }
}

std::string Texts::Get(std::string_view key) const
{
    const auto found = rows.find(key);
    if (found == rows.end())
    {
        if (missed.emplace(key).second)
            LogError("there is no text '{}'", key);
        return std::string(key);
    }

    auto row = found->second;
    for (std::size_t i = 0; i < column; ++i)
        TakePiece(row, '\t');
    std::string text(TakePiece(row, '\t'));
    // Turns a written backslash and n into a line break, then searches on behind it.
    for (auto at = text.find("\\n"); at != std::string::npos; at = text.find("\\n", at + 1))
        text.replace(at, 2, "\n");
    return text;
}

Texts::Watcher Texts::Watch(std::function<void()> onSwitch)
{
    // Only a weak reference is stored, so the caller ends the watching by dropping the result.
    auto watcher = std::make_shared<const std::function<void()>>(std::move(onSwitch));
    if (watchers.size() == watchers.capacity()) // make room by forgetting before growing
        std::erase_if(watchers, [](const auto& entry) { return entry.expired(); });
    watchers.push_back(watcher);
    return watcher;
}

} // namespace engine
