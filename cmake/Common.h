// What nearly every source reads.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <coroutine>
#include <deque>
#include <filesystem>
#include <functional>
#include <future>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include <fmt/format.h>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <nlohmann/json.hpp>

// What most of them do with JSON and with texts, worked out here.
inline void UseJson()
{
    using Json = nlohmann::ordered_json;
    // ordered_json keeps keys in the order of insertion, where plain nlohmann::json sorts them.
    Json value{{"text", std::string()}, {"number", 1}};
    // Another name for the same object, not a copy: entries added below are seen through it. Being
    // const, it selects the const overloads, whose operator[] needs a key that exists.
    const Json& read = value;
    value["whole"] = 1;
    value["part"] = 1.0;
    value["word"] = "x";
    value[std::string("flag")] = true;
    value["list"] = Json::array({1});
    value.push_back(read);
    static_cast<void>(read.at("whole").get<int>());
    static_cast<void>(read["part"].get<double>());
    static_cast<void>(read["word"].get<std::string>());
    static_cast<void>(read["flag"].get<bool>());
    static_cast<void>(read.find("x") == read.end());
    for (const auto& [key, element] : read.items())
        static_cast<void>(element == read);
    std::vector<Json> all{value};
    // The value is moved from here, and read refers to it, so neither should be used for its
    // content afterwards.
    all.push_back(std::move(value));
    all = std::vector<Json>(all);
}

// Inline, since many sources include this header and each gets the definition.
inline std::string UseFormat()
{
    const std::string text;
    const std::string_view view = text;
    // Each combination of argument types is a template instance of its own. The formats matter
    // too: {:.1f}{:02} makes "1.001" of 1.0 and 1.
    return fmt::format("{}{}{}{}{}{}", text, view, text.c_str(), 1, 1.0, 1.0f) + fmt::format("{}/{}", text, text) +
           fmt::format("{:.1f}{:02}", 1.0, 1) + fmt::format("{}", text) + fmt::format("{}", 1);
}
