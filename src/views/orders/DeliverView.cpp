// Shows for a moment how a full bag is brought to the guest. It takes no taps and closes itself; what he pays comes
// next.
#include "engine/core/Templates.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class DeliverView final : public WindowBase
{
    void OnShowWindow() override { StartRoutine(CloseAfter(1.7f)); }
};
COMPONENT(DeliverView)

} // namespace

} // namespace game
