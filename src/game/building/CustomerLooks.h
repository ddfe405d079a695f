// The looks of people who are seen together. Of all looks that people of this map can have, it draws from the half that
// was unseen for longest, and passes over those that somebody near has: so none meets a twin as long as there are
// enough.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace game
{

class CustomerLooks
{
public:
    using Nearness = std::function<int(const std::string& look)>; // 0: nobody near has it

    const std::string& Next(const Nearness& nearness);

private:
    std::vector<std::string> looks; // the latest last
};

} // namespace game
