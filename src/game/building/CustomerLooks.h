// The looks of people who are seen together, such as those inside the building or those on the street. Of all
// looks that people of this map can have, it draws from the half that was unseen for longest, so that none has a twin
// near.
#pragma once

#include <string>
#include <vector>

namespace game
{

class CustomerLooks
{
public:
    const std::string& Next();

private:
    std::vector<std::string> looks; // the latest last
};

} // namespace game
