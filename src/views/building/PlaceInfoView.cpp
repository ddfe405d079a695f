#include "views/building/PlaceInfoView.h"

#include "views/common/CloseButtons.h"

namespace game
{

void PlaceInfoView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CloseBtn", _CloseBtn)("_MaskBtn", _MaskBtn)("_Info", _Info);
}

void PlaceInfoView::OnShowWindow(BaseWindowContextData* context)
{
    SetCloseButtons(*this, {_CloseBtn, _MaskBtn});
    _Info->Show(Read(context));
}

} // namespace game
