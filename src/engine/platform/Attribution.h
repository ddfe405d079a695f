// The service that knows how a player came to install the game. By itself it knows nothing and never answers.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine
{

class Attribution
{
public:
    virtual ~Attribution() = default;

    // The conversion data, a JSON text, arrives in a later frame.
    using Answer = std::function<void(const std::string& conversion)>;
    virtual void Start(std::string_view /*developer key*/, std::string_view /*application id*/, const Answer&) {}
    virtual void LogEvent(std::string_view /*name*/, std::string_view /*key*/, std::string_view /*value*/) {}
};

} // namespace engine
