// Shows how many frames a second the game reaches, for developers.
#pragma once

#include "engine/widgets/Label.h"

namespace game
{

class FpsShowUtils final : public engine::Component
{
public:
    void OnCreate() override;
    void OnUpdate() override;

private:
    engine::Ref<engine::Label> _FpsLabel;
    FIELDS(_FpsLabel)

    bool isShown = false;
    std::int64_t lastSampleTime = 0; // of the machine, as the game's own time leaves out what stalls
    int frameCount = 0;              // since then
};

} // namespace game
