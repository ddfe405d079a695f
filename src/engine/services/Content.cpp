/*
 * Finds content files below one root folder and reads the text ones whole. The root is worked out
 * when the instance is first asked for, and each lookup joins it with a path.
 */
#include "engine/services/Content.h"

#include <fstream>
#include <sstream>

namespace engine
{

Content& Content::Instance()
{
    static auto* content = new Content;
    return *content;
}

Content::Content()
{
    std::error_code unknown;
    // Linux's link to the running program. Where it can't be read, the folder is sought in the
    // working directory.
    const auto program = std::filesystem::read_symlink("/proc/self/exe", unknown);
    root = unknown ? "content" : program.parent_path() / "content";
}

void Content::SetRoot(std::filesystem::path folder)
{
    root = std::move(folder);
}

std::optional<std::filesystem::path> Content::Find(std::string_view path,
                                                   std::initializer_list<std::string_view> extensions) const
{
    for (const auto extension : extensions)
    {
        auto file = root / path;
        // Appends without a separator, and the first extension that fits wins.
        file += extension;
        if (std::filesystem::is_regular_file(file))
            return file;
    }
    return std::nullopt;
}

std::optional<std::string> Content::Text(std::string_view path) const
{
    const auto file = Find(path, {".csv", ".txt", ".json"});
    if (!file)
        return std::nullopt;
    std::ifstream stream(*file, std::ios::binary);
    std::ostringstream text;
    // An empty file gives an empty text, not none.
    text << stream.rdbuf();
    return std::move(text).str();
}

} // namespace engine
