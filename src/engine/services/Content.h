// The baked content: everything that is loaded and not compiled. Paths use "/" and have no extension.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{

class Content
{
public:
    static Content& Instance();

    // The folder "content" beside the program, unless another one was set.
    const std::filesystem::path& Root() const { return root; }
    void SetRoot(std::filesystem::path folder);

    // The file of a path, with whatever extension it has among the wanted ones; none when it is missing.
    std::optional<std::filesystem::path> Find(std::string_view path,
                                              std::initializer_list<std::string_view> extensions) const;

    // A text file ("CSV/Common/Units": .csv, .txt or .json); none when it is missing.
    std::optional<std::string> Text(std::string_view path) const;

private:
    Content();

    std::filesystem::path root;
};

} // namespace engine
