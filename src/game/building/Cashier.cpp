#include "game/building/Cashier.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"

namespace game
{

void Cashier::Serve(double now)
{
    const auto place = static_cast<BusinessType>(business);
    if (IsBusy())
    {
        if (now - startTime < payTime)
            return;
        customers.MinusCustomer(place, 1);
        businesses.AddCash(businesses.FoodPrice(business));
    }
    startTime = now;
    payTime = customers.IsEmpty(place) ? 0 : businesses.PayTime(business);
}

} // namespace game
