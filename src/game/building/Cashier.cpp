#include "game/building/Cashier.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

Cashier::Cashier(int business, const BusinessDataManager& businesses, CustomerManager& customers)
    : business(business),
      businesses(businesses),
      customers(customers)
{
    // A turbo also hurries the guest who is paying.
    On({MessageName::EffectsChange, MessageName::LevelUpBusiness},
       [this]
       {
           if (IsBusy())
               payTime = this->businesses.PayTime(this->business);
       });
}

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
