// The service that counts what players do. By itself it drops everything.
#pragma once

#include <string>
#include <string_view>

namespace engine
{

class Analytics
{
public:
    virtual ~Analytics() = default;

    virtual void Start(std::string_view /*application key*/, std::string_view /*channel*/) {}
    virtual void LogEvent(std::string_view /*name*/, std::string_view /*key*/, std::string_view /*value*/) {}
    virtual void LogAmount(std::string_view /*name*/, std::string_view /*key*/, std::string_view /*value*/, int) {}
    virtual std::string DeviceInfo() const { return {}; } // what it knows of the device
    virtual void StartLevel(std::string_view) {}
    virtual void FinishLevel(std::string_view) {}
    virtual void FailLevel(std::string_view) {}
};

} // namespace engine
