// The services of others that the game uses: device facts, attribution, the social network, settings from afar,
// advertisements, the event stream. The first use starts them, once for the whole program. None of them can hold the
// game up: what they have to say arrives in later frames, or never.
#pragma once

#include "foundation/MonoSingleton.h"

namespace game
{

class ThirdManager : public MonoSingleton<ThirdManager>
{
public:
    static constexpr std::string_view objectName = "ThirdManager";

    void OnCreate() override;
    void OnPause(bool paused) override;

    // The player's group for tests of the services; -1 until the settings from afar have come.
    int Group() const;

private:
    void AskForAttribution();
    void OnDeviceInfoFetched();
    void CheckStartTracker();
    engine::Routine FlushNowAndThen();

    // The event stream starts when it is known who plays on what, and how he came by the game.
    bool hasDeviceInfo = false;
    bool hasAttribution = false;
    bool hasRemoteConfig = false;
    bool isTrackerStarted = false;
};

} // namespace game
