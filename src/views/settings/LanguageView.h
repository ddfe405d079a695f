// The languages to choose from. A tap changes the whole game at once; the window stays.
#pragma once

#include "ui/WindowBase.h"

namespace game
{

class LanguageView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    engine::Ref<engine::Node> _CloseBtn, _Mask;
};

} // namespace game
