// Cuts a text at every separator. The pieces stay as they are, empty ones too.
#pragma once

#include <string_view>
#include <vector>

namespace game
{

template <class Use> void ForEachPiece(std::string_view text, char separator, Use use)
{
    for (auto end = text.find(separator); end != std::string_view::npos; end = text.find(separator))
    {
        use(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    use(text);
}

inline std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> pieces;
    ForEachPiece(text, separator, [&](std::string_view piece) { pieces.push_back(piece); });
    return pieces;
}

} // namespace game
