// What nearly every source does with JSON, worked out once while the common headers are compiled.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include <nlohmann/json.hpp>

inline void UseJson()
{
    using Json = nlohmann::ordered_json;
    Json value{{"text", std::string()}, {"number", 1}};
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
    all.push_back(std::move(value));
    all = std::vector<Json>(all);
}
