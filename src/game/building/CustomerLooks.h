// The looks of people who are seen together. Of all looks that people of this map can have, it draws from the half that
// was unseen for longest, and then takes the first that nobody near has: so none meets a twin.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace game
{

class CustomerLooks
{
public:
    using IsNear = std::function<bool(const std::string&)>;

    const std::string& Next(const IsNear& isNear);

private:
    std::vector<std::string> looks; // the latest last
};

} // namespace game
