// The cashier of a business: takes one customer after the other and adds what they pay.
#pragma once

#include "config/BuildingRecords.h"
#include "foundation/BusinessType.h"

namespace game
{

class Cashier
{
public:
    explicit Cashier(BusinessType business) : business(business) {}

    // What a customer pays now, and how long it takes.
    const BusinessDataModel& Pay() const { return pay; }
    void RefreshPay();

    // Takes at most one customer, and the next one's time begins now: a long frame is not made up for. Says whether
    // somebody has paid.
    bool Serve(float now);
    void Interrupt() { startTime = 0; }

    bool IsBusy() const { return startTime != 0; }
    float Progress(float now) const { return IsBusy() ? (now - startTime) / pay.PayTime : 0; }

private:
    const BusinessType business;
    BusinessDataModel pay;
    float startTime = 0; // 0: nobody pays
};

} // namespace game
