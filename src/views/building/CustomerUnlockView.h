// Tells the player that new people have heard of the building, and shows the newest of them.
#pragma once

#include "engine/motion/Figure.h"
#include "ui/WindowBase.h"

namespace game
{

class CustomerUnlockView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    engine::Ref<engine::Node> _CloseBtn, _OkBtn;
    engine::Ref<engine::Figure> _Customer;
};

} // namespace game
