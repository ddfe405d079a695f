// The cashier of a business: takes one customer after the other and adds what they pay.
#pragma once

#include "ui/messages/MessageListener.h"

namespace game
{

class BusinessDataManager;
class CustomerManager;

class Cashier : public MessageListener
{
public:
    Cashier(int business, const BusinessDataManager& businesses, CustomerManager& customers);

    // Takes at most one customer, and the next one's time begins now: a long frame is not made up for.
    void Serve(double now);
    void Interrupt() { payTime = 0; }

    bool IsBusy() const { return payTime != 0; }
    float Progress(double now) const { return IsBusy() ? static_cast<float>(now - startTime) / payTime : 0; }

private:
    const int business;
    const BusinessDataManager& businesses;
    CustomerManager& customers;
    double startTime = 0;
    float payTime = 0; // 0: nobody pays
};

} // namespace game
