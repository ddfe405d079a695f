// Hides the start of the game, and each change of map, behind a picture and a bar that always takes the same time. The
// game begins beneath it as soon as the player's test group is known, since the tables depend on that.
#pragma once

#include "engine/widgets/Picture.h"
#include "engine/widgets/ProgressBar.h"
#include "ui/WindowBase.h"

namespace game
{

class SplashView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody&) override { ApplyNumericalGroup(); }

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::NumericalGroupReceived}; }
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    engine::Routine UpdateProgress();
    void ApplyNumericalGroup();
    void Finish() const;

    engine::Ref<engine::ProgressBar> _Slider;
    engine::Ref<engine::Picture> _Bg;

    bool groupApplied = false;
};

} // namespace game
