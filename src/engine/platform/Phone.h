// What a phone does for the program that runs on it. By itself, nothing.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine
{

class Phone
{
public:
    virtual ~Phone() = default;

    virtual void OpenAddress(std::string_view) {} // a web page, in the browser
    virtual bool HasStorePage() const { return false; }
    virtual void OpenStorePage(std::string_view) {} // of the program with this package name, to rate it
    virtual void Vibrate(int /*milliseconds*/, int /*strength*/) {}
    virtual void StopVibration() {}
    virtual void ShowToast(std::string_view) {} // a short message of the system, outside the game's own screen

    virtual std::string SystemVersion() const { return {}; }
    virtual std::string Carrier() const { return {}; }
    // How the player is called on this device.
    virtual std::string SavedUserName() const { return {}; }
    virtual void WriteMail() {} // to those who made the program
    virtual void Quit() {}

    // The answer arrives in a later frame. False: the phone gives none, and nothing will arrive.
    using AdvertisingId = std::function<void(const std::string& id, bool trackingAllowed, const std::string& error)>;
    virtual bool AskAdvertisingId(const AdvertisingId&) { return false; }
};

} // namespace engine
