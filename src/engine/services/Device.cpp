/*
 * Gathers facts about the machine from Linux files, POSIX calls and SDL. The plain fields are
 * filled once, at the first Instance(), while the network and the resolution are asked for anew at
 * each call. The program's id must be set before the default data folder is wanted, because the
 * folder is named after it.
 */
#include "engine/services/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <unistd.h>

#include <array>
#include <ctime>
#include <fstream>
#include <memory>
#include <stdexcept>

#include <SDL.h>

#include "engine/services/Cipher.h"
#include "engine/services/Store.h"

namespace engine
{

namespace
{

PlatformKind PlatformOf(std::string_view system)
{
    if (system == "Android")
        return PlatformKind::Android;
    return system == "iOS" ? PlatformKind::IPhone : PlatformKind::Desktop;
}

std::string Model()
{
    // Without this file the read fails, the text stays empty and SDL's name of the system serves
    // instead.
    std::string model;
    std::getline(std::ifstream("/sys/class/dmi/id/product_name"), model);
    return model.empty() ? SDL_GetPlatform() : model;
}

std::string HostName()
{
    // The last byte is held back and stays zero, so a name that was cut short still ends.
    std::array<char, 256> name{};
    gethostname(name.data(), name.size() - 1);
    return name.data();
}

std::string Country()
{
    // The list ends with an entry without a language, and is freed as one block. A locale may lack
    // a country: "en" before "de_AT" gives "AT".
    const std::unique_ptr<SDL_Locale, void (*)(void*)> preferred(SDL_GetPreferredLocales(), SDL_free);
    for (const auto* locale = preferred.get(); locale && locale->language; ++locale)
    {
        if (locale->country)
            return locale->country;
    }
    return {};
}

int HoursAheadOfUtc()
{
    const auto now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    // The offset is in seconds and the division drops the fraction: 19800 gives 5, and -12600
    // gives -3.
    return static_cast<int>(local.tm_gmtoff / 3600);
}

} // namespace

Device& Device::Instance()
{
    static auto* device = new Device{
        .platform = PlatformOf(SDL_GetPlatform()),
        .model = Model(),
        .name = HostName(),
        .countryCode = Country(),
        .timeZone = HoursAheadOfUtc(),
    };
    return *device;
}

std::string Device::UniqueId() const
{
    auto& store = Store::Instance();
    auto id = store.Text("DeviceId");
    if (id.empty())
    {
        // Becomes 32 hex digits. Saved at once, or a program that ended early would have another
        // id next time.
        id = Hex(RandomBytes(16));
        store.SetText("DeviceId", id);
        store.Save();
    }
    return id;
}

Reachability Device::Network() const
{
    ifaddrs* first = nullptr;
    getifaddrs(&first);
    const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> all(first, freeifaddrs);
    for (const auto* one = first; one; one = one->ifa_next)
    {
        const bool hasAddress =
            one->ifa_addr && (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
        // Any running interface with an IP address, other than the loopback, counts as a local
        // network; this says nothing about whether the internet can be reached.
        if (hasAddress && one->ifa_flags & IFF_RUNNING && !(one->ifa_flags & IFF_LOOPBACK))
            return Reachability::ReachableViaLocalAreaNetwork;
    }
    return Reachability::NotReachable;
}

std::string Device::Resolution() const
{
    SDL_DisplayMode mode;
    return SDL_GetDisplayMode(0, 0, &mode) == 0 ? std::to_string(mode.w) + "x" + std::to_string(mode.h) : "";
}

const std::filesystem::path& Device::DataFolder() const
{
    return Store::Instance().Folder();
}

std::filesystem::path Device::DefaultDataFolder() const
{
    const std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath(nullptr, programId.c_str()), SDL_free);
    if (!folder)
        throw std::runtime_error(std::string("there is no place for the saved game: ") + SDL_GetError());
    return folder.get();
}

} // namespace engine
