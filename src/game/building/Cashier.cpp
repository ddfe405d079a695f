/*
 * Serve takes the payment once Progress reaches 1, then starts on the next customer if one is
 * waiting.
 */
#include "game/building/Cashier.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"

namespace game
{

void Cashier::Serve(double now)
{
    const auto place = static_cast<BusinessType>(business);
    if (isBusy)
    {
        if (Progress(now) < 1)
            return;
        customers.MinusCustomer(place, 1);
        businesses.AddCash(businesses.FoodPrice(business));
    }
    startTime = now;
    isBusy = customers.IsNotEmpty(place);
}

// A turbo also hurries the one who is paying.
float Cashier::Progress(double now) const
{
    // PayTime is asked anew at each call: 5 seconds into a payment of 10, progress jumps from 0.5
    // to 1 when the time drops to 5.
    return isBusy ? static_cast<float>(now - startTime) / businesses.PayTime(business) : 0;
}

} // namespace game
