#include "views/building/CustomerUnlockView.h"

#include "engine/core/Templates.h"
#include "game/economy/BusinessDataManager.h"
#include "game/state/SingletonManager.h"
#include "ui/ThemeUtil.h"
#include "views/common/CloseButtons.h"

namespace game
{

namespace
{

const engine::ComponentType<CustomerUnlockView> customerUnlockView("CustomerUnlockView");

} // namespace

void CustomerUnlockView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CloseBtn", _CloseBtn)("_OkBtn", _OkBtn)("_Customer", _Customer);
}

void CustomerUnlockView::OnShowWindow(BaseWindowContextData*)
{
    SetCloseButtons(*this, {_CloseBtn, _OkBtn});
    const auto& customers = SingletonManager::Instance().BiDataManager().UnlockCustomerIds();
    _Customer->SetData(ThemeUtil::GetCustomerActionDataAsset(customers.back()));
    _Customer->Play("walk", true);
}

} // namespace game
