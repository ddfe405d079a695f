/*
 * Reads and writes JSON. FromJsonText throws on faults, while FromOutside first blanks out numbers
 * that overflow and then lets the parser drive OutsideReader. That reader keeps a stack with one
 * level for each open object or array: Begin opens a level, Add puts a value into the innermost
 * one, and End closes it and adds the result to the level outside.
 */
#include "foundation/Json.h"

#include <algorithm>
#include <string_view>

#include "engine/core/Text.h"

namespace game
{

namespace
{

// Builds what was read from the inside out. The library's own way copies all that an object holds each time that it
// grows, so that a short text could hold the game up for seconds.
class OutsideReader final : public nlohmann::json_sax<Json>
{
public:
    Json root;

    // Inside a list null is accepted but not added, so [1, null, 2] gets two elements. At the top
    // nothing needs to be done, as root starts as null.
    bool null() override { return levels.empty() || !levels.back().isObject || Add({}); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(value); }
    bool number_unsigned(number_unsigned_t value) override { return Add(value); }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Begin(true); }
    bool start_array(std::size_t) override { return Begin(false); }
    bool parse_error(std::size_t, const std::string&, const Json::exception&) override { return false; }

    bool key(string_t& name) override
    {
        levels.back().name = std::move(name);
        return true;
    }
    bool end_object() override
    {
        auto& [isObject, name, names, values] = levels.back();
        Json::object_t object;
        // The final size is known here, so the members are moved once and never again.
        // emplace_back does not look for equal names: a repeated name stays twice, and find gives
        // the first.
        object.reserve(names.size());
        for (std::size_t i = 0; i < names.size(); ++i)
            object.emplace_back(std::move(names[i]), std::move(values[i]));
        return End(std::move(object));
    }
    bool end_array() override { return End(std::move(levels.back().values)); }

private:
    struct Level
    {
        bool isObject;
        std::string name; // of the member that comes next
        std::vector<std::string> names;
        Json::array_t values;
    };

    bool Begin(bool isObject)
    {
        constexpr std::size_t deepest = 100; // what follows goes down by recursion
        levels.push_back({isObject, {}, {}, {}});
        // The list or object at depth 101 returns false, which stops the parser, and FromOutside
        // then gives null.
        return levels.size() <= deepest;
    }
    bool End(Json value)
    {
        // The value was moved out of the level before this, so the pop loses nothing. Add then
        // meets the level outside, or none when the outermost value is complete.
        levels.pop_back();
        return Add(std::move(value));
    }
    bool Add(Json value)
    {
        if (levels.empty())
        {
            root = std::move(value);
            return true;
        }
        // Names and values grow together, which end_object relies on. In a list the names are
        // empty and stay unused.
        levels.back().names.push_back(std::move(levels.back().name));
        levels.back().values.push_back(std::move(value));
        return true;
    }

    std::vector<Level> levels;
};

// Numbers that no computer holds, such as 1e999, end the library's reading. They become null.
std::string WithoutEndlessNumbers(std::string_view json)
{
    std::string text(json);
    bool isQuoted = false;
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        // Inside quotes a backslash skips the character after it, so an escaped quote does not end
        // the text. Digits in texts are left alone.
        if (text[i] == '"')
            isQuoted = !isQuoted;
        else if (isQuoted)
            i += text[i] == '\\';
        else if (text[i] == '-' || (text[i] >= '0' && text[i] <= '9'))
        {
            double value = 0;
            // When the number ends the text, the search gives npos and substr takes all that is
            // left.
            const auto number = std::string_view(text).substr(i, text.find_first_not_of("+-.0123456789eE", i) - i);
            const auto [end, fault] = engine::ReadNumber(number, value);
            // The replacement is as long as the number: 1e999 becomes one space and null. So i and
            // the view of the number still fit the text.
            if (fault == std::errc::result_out_of_range)
                std::copy_n("null", 4, std::fill_n(text.data() + i, end - number.data() - 4, ' '));
            // One less than the length, as the loop adds the last step.
            i += number.size() - 1;
        }
    }
    return text;
}

} // namespace

Json FromJsonText(std::string_view text)
{
    return Json::parse(text);
}

Json FromOutside(std::string_view text)
{
    OutsideReader reader;
    // The root is taken only after a complete reading; half-built levels are dropped with the
    // reader.
    return Json::sax_parse(WithoutEndlessNumbers(text), &reader) ? std::move(reader.root) : Json();
}

const Json& MemberOf(const Json& object, const char* name)
{
    static const auto& none = *new Json;
    const auto found = object.is_object() ? object.find(name) : object.end();
    return found == object.end() ? none : *found;
}

std::string ToJsonText(const Json& value)
{
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}

} // namespace game
