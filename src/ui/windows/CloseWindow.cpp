/*
 * Registers a click handler on its node that passes the click to the window around it.
 */
#include "ui/windows/CloseWindow.h"

#include "engine/core/Templates.h"
#include "ui/windows/WindowBase.h"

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
                // Looked up at each click, not at creation; outside a window the click does
                // nothing.
                auto* window = Host().GetInParents<WindowBase>();
                if (!window)
                    return;
                if (window->ClicksWhenLeft())
                    SoundManager::Instance().PlayCloseClip();
                window->OnClickClose();
            },
            {});
}

} // namespace game
