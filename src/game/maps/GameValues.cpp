#include "game/maps/GameValues.h"

#include "engine/app/NamedValues.h"
#include "foundation/BigNumber.h"
#include "foundation/BusinessType.h"
#include "foundation/ConvertUtils.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/Place.h"
#include "game/maps/SceneLevelManager.h"
#include "game/maps/SingletonManager.h"
#include "game/money/CurrencyManager.h"

namespace game
{

std::string PlainDigits(const BigNumber& amount, std::size_t decimals)
{
    // Nine decimals are all that such a mantissa can hold; the exponent moves the point.
    auto digits = fmt::format("{:.9f}", amount.Number());
    auto point = digits.find('.');
    digits.erase(point, 1);
    point += 3 * static_cast<std::size_t>(amount.Units());
    digits.resize(point + decimals, '0');
    if (decimals > 0)
        digits.insert(point, ".");
    return digits;
}

namespace
{

// The managers, as soon as a map is in play.
SingletonManager& Managers()
{
    auto& managers = SingletonManager::Instance();
    if (!managers.HasManagers())
        throw engine::ValueNotYet("no map is in play yet");
    return managers;
}

BusinessType BusinessOf(std::string_view name)
{
    if (name == "hall")
        return BusinessType::Hall;
    return name == "elevator" ? BusinessType::Elevator : static_cast<BusinessType>(ConvertUtils::Str2Int(name));
}

} // namespace

void AddGameValues()
{
    using engine::NamedValues;
    NamedValues::Add("cash", [](auto) { return PlainDigits(Managers().CurrencyManager().CurrentCash()); });
    NamedValues::Add("coins", [](auto) { return PlainDigits(Managers().CurrencyManager().CurrentCoins()); });
    NamedValues::Add("diamonds",
                     [](auto) { return fmt::format("{:.0f}", Managers().CurrencyManager().CurrentDiamondNum()); });
    NamedValues::Add("income", [](auto) { return PlainDigits(Managers().BiDataManager().GetTotalProfitPerSec(), 2); });
    NamedValues::Add("level",
                     [](auto business) { return std::to_string(Managers().Place(BusinessOf(business)).Level()); });
    NamedValues::Add("customers", [](auto business)
                     { return std::to_string(Managers().CustomerManager().CurCustomerNum(BusinessOf(business))); });
    NamedValues::Add("map", [](auto) { return SceneLevelManager::Instance().SceneIdString(); });
}

} // namespace game
