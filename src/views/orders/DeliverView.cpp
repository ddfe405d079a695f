// Shows for a moment how a full bag is brought to the guest. It takes no taps and closes itself; what he pays comes
// next.
#include "engine/core/Templates.h"
#include "ui/windows/Window.h"

namespace game
{

namespace
{

class DeliverView final : public Window
{
    static constexpr float duration = 1.7f;

    void OnShowWindow() override { StartRoutine(CloseView()); }

    engine::Routine CloseView() const
    {
        co_await engine::Seconds{duration};
        Close();
    }
};
COMPONENT(DeliverView)

} // namespace

} // namespace game
