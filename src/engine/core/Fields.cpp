/*
 * Turns the text of a template into typed values. Read in the header fetches the text of a field,
 * and the field's type picks the Parse overload. Text that does not fit ends in Fail, which never
 * returns, so the lines after such a check can rely on good input.
 */
#include "engine/core/Fields.h"

#include <fmt/format.h>

#include "engine/core/Text.h"

namespace engine
{

std::string_view Fields::NextName(std::string_view& names)
{
    const auto name = names.substr(0, names.find(','));
    // "_CloseBtn, _NameLabel" loses 9 + 2 characters and leaves "_NameLabel". This needs exactly a
    // comma and one blank between names; min covers the last name, which has nothing after it.
    names.remove_prefix(std::min(name.size() + 2, names.size())); // and what stands between two of them
    return name;
}

std::vector<std::string> Fields::Words(std::string_view text)
{
    constexpr std::string_view gaps = " ,\t\r\n";
    std::vector<std::string> words;
    for (auto at = text.find_first_not_of(gaps); at != std::string_view::npos;)
    {
        const auto end = text.find_first_of(gaps, at);
        words.emplace_back(text.substr(at, end - at));
        // After the last word end is npos: substr has cut at the end of the text, and this search
        // from npos finds nothing, which ends the loop.
        at = text.find_first_not_of(gaps, end);
    }
    return words;
}

std::vector<float> Fields::Numbers(std::string_view name, const std::string& text, std::size_t count)
{
    std::vector<float> numbers;
    for (const auto& word : Words(text))
        Parse(name, word, numbers.emplace_back());
    // The vector overloads index the result unchecked, so "12 40 5" for a Vec2 must fail here.
    if (numbers.size() != count)
        Fail(name, "needs " + std::to_string(count) + " numbers, not '" + text + "'");
    return numbers;
}

template <class T> void Fields::ParseAs(std::string_view name, const std::string& text, T& value, std::string_view kind)
{
    const auto number = ParseNumber<T>(text);
    if (!number)
        Fail(name, fmt::format("must be {}, not '{}'", kind, text));
    value = *number;
}

void Fields::Parse(std::string_view, const std::string& text, std::string& value)
{
    // Taken whole, blanks included; in a list Words has already split the text, so an entry there
    // can't hold a blank.
    value = text;
}

void Fields::Parse(std::string_view name, const std::string& text, bool& value)
{
    if (text != "true" && text != "false" && text != "1" && text != "0")
        Fail(name, "must be true or false, not '" + text + "'");
    value = text == "true" || text == "1";
}

void Fields::Parse(std::string_view name, const std::string& text, int& value)
{
    ParseAs(name, text, value, "a whole number");
}

void Fields::Parse(std::string_view name, const std::string& text, float& value)
{
    ParseAs(name, text, value, "a number");
}

void Fields::Parse(std::string_view name, const std::string& text, double& value)
{
    ParseAs(name, text, value, "a number");
}

void Fields::Parse(std::string_view name, const std::string& text, Vec2& value)
{
    const auto numbers = Numbers(name, text, 2);
    value = {numbers[0], numbers[1]};
}

void Fields::Parse(std::string_view name, const std::string& text, Vec3& value)
{
    const auto numbers = Numbers(name, text, 3);
    value = {numbers[0], numbers[1], numbers[2]};
}

void Fields::Parse(std::string_view name, const std::string& text, Color& value)
{
    try
    {
        value = Color::Parse(text);
    }
    catch (const std::invalid_argument& fault)
    {
        // The colour parser doesn't know which field it reads for; Fail adds the name.
        Fail(name, fault.what());
    }
}

} // namespace engine
