/*
 * Binds two nodes, the close button and the mask, and on showing the window makes both of them
 * close it.
 */
#include "views/settings/LanguageView.h"

#include "engine/core/Templates.h"
#include "views/common/CloseButtons.h"

namespace game
{

namespace
{

const engine::ComponentType<LanguageView> languageView("LanguageView");

} // namespace

void LanguageView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CloseBtn", _CloseBtn)("_Mask", _Mask);
}

void LanguageView::OnShowWindow(BaseWindowContextData*)
{
    SetCloseButtons(*this, {_CloseBtn, _Mask});
}

} // namespace game
