/*
 * Tells a notch by the model identifier alone, so a model that is not listed counts as having
 * none.
 */
#include "ui/screen/DeviceUtil.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/services/Device.h"

namespace game::DeviceUtil
{

bool IsIOSBangScreen()
{
    using namespace std::string_view_literals;
    constexpr std::array notched{"iPhone10,3"sv, "iPhone10,6"sv, "iPhone11,2"sv, "iPhone11,4"sv, "iPhone11,6"sv,
                                 "iPhone11,8"sv, "iPhone12,1"sv, "iPhone12,3"sv, "iPhone12,5"sv};
    // Whole identifiers are compared: "iPhone12,1" is found, "iPhone12,10" would not be.
    return std::ranges::find(notched, engine::Device::Instance().model) != notched.end();
}

} // namespace game::DeviceUtil
