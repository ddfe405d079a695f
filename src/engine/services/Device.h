// Facts about the machine and the running program. They are read from the machine on first use; the program sets its
// own name and version when it starts, and a test may set anything.
#pragma once

#include <filesystem>
#include <string>

#include "engine/core/Enum.h"

namespace engine
{

NAMED_ENUM(PlatformKind, Desktop, Android, IPhone)
NAMED_ENUM(Reachability, NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork)

struct Device
{
    static Device& Instance();

    std::string programId; // the package name
    std::string programVersion;

    PlatformKind platform = PlatformKind::Desktop;
    std::string model;
    std::string name;
    std::string countryCode; // two capital letters; empty when unknown
    int timeZone = 0;        // whole hours that local time is ahead of UTC

    // Stays the same for as long as the save folder lives.
    std::string UniqueId() const;
    Reachability Network() const;
    // The first full-screen resolution, "1080x2340"; empty without a screen.
    std::string Resolution() const;

    // Where the program keeps files of its own: the folder of the store.
    const std::filesystem::path& DataFolder() const;
    // Where that is unless somebody chose another place. Made if missing; throws when that fails.
    std::filesystem::path DefaultDataFolder() const;
};

} // namespace engine
