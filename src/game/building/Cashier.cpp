#include "game/building/Cashier.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/SingletonManager.h"

namespace game
{

void Cashier::RefreshPay()
{
    pay = SingletonManager::Instance().BiDataManager().GetCurBiDataInfo(static_cast<int>(business));
}

bool Cashier::Serve(float now)
{
    auto& managers = SingletonManager::Instance();
    auto& customers = managers.CustomerManager();
    const bool isEmpty = customers.IsEmpty(business);
    if (isEmpty || !IsBusy())
    {
        startTime = isEmpty ? 0 : now;
        return false;
    }
    if (now - startTime < pay.PayTime)
        return false;
    startTime = now;
    customers.MinusCustomer(business, 1);
    managers.BiDataManager().AddCash(pay.FoodPrice);
    return true;
}

} // namespace game
