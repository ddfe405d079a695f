// Makes its node a button with which the player leaves the window that it is in.
#include "engine/core/Templates.h"
#include "ui/Window.h"

namespace game
{

namespace
{

class CloseWindow final : public engine::Component
{
public:
    void OnCreate() override
    {
        OnClick(Host(),
                [this]
                {
                    if (auto* window = Host().GetInParents<Window>())
                        window->OnClickClose();
                });
    }
};
COMPONENT(CloseWindow)

} // namespace

} // namespace game
