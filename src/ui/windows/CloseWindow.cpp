#include "ui/windows/CloseWindow.h"

#include "engine/core/Templates.h"
#include "ui/windows/Window.h"

namespace game
{

namespace
{

COMPONENT(CloseWindow)

} // namespace

void CloseWindow::OnCreate()
{
    OnClick(Host(),
            [this]
            {
                if (auto* window = Host().GetInParents<Window>())
                    window->OnClickClose();
            });
}

} // namespace game
