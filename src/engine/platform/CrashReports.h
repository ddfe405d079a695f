// The service that collects crashes of the program. By itself it collects none.
#pragma once

#include <string_view>

namespace engine
{

class CrashReports
{
public:
    virtual ~CrashReports() = default;

    virtual void Start(std::string_view /*application id*/, bool /*debug*/) {}
};

} // namespace engine
