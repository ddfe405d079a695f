// Tells the player that new people have heard of the building, and shows the newest of them.
#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class CustomerUnlockView final : public WindowBase
{
    engine::Ref<engine::Figure> _Customer;
    FIELDS(_Customer)

    void OnShowWindow() override
    {
        const auto& customers = Managers().BiDataManager().UnlockCustomerIds();
        _Customer->SetData(ThemeUtil::GetCustomerActionDataAsset(customers.back()));
        _Customer->Play("wave", true);
    }
};
COMPONENT(CustomerUnlockView)

} // namespace

} // namespace game
