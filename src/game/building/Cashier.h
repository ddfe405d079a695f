// The cashier of a business: takes one customer after the other and adds what they pay.
#pragma once

namespace game
{

class BusinessDataManager;
class CustomerManager;

class Cashier
{
public:
    Cashier(int business, const BusinessDataManager& businesses, CustomerManager& customers)
        : business(business),
          businesses(businesses),
          customers(customers)
    {
    }

    // Takes at most one customer, and the next one's time begins now: a long frame is not made up for.
    void Serve(double now);
    void Interrupt() { isBusy = false; }

    bool IsBusy() const { return isBusy; }
    float Progress(double now) const; // 0 to 1, of the one who pays

private:
    const int business;
    const BusinessDataManager& businesses;
    CustomerManager& customers;
    double startTime = 0;
    bool isBusy = false;
};

} // namespace game
