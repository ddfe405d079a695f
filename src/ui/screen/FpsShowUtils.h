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
    double lastSampleTime = 0;
    int frameCount = 0; // since then
};

} // namespace game
