/*
 * Registers the figures of the running game under names, each with a function that reads it and
 * some with one that changes it. The functions keep no manager but look it up at each request, so
 * they can be registered before a map is in play and follow a change of map. Most go through
 * MapInPlay, which throws ValueNotYet as long as there are no managers. Names of places pass
 * through PlaceOf and FloorOf, which refuse a floor that the building lacks.
 */
#include "game/maps/GameValues.h"

#include "engine/app/NamedValues.h"
#include "foundation/numbers/BigNumber.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/settings/DebugManager.h"
#include "foundation/towns/BusinessType.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/Place.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/look/ThemedBusiness.h"

namespace game
{

// Writes the mantissa without its point and puts the point back three places further right for
// each unit. 1.5 with Units 2 becomes "1500000000", the point moves from 1 to 7, and the cut
// leaves "1500000"; with two decimals it is "1500000.00". Units must not be negative, since it is
// cast to an unsigned size.
std::string PlainDigits(const BigNumber& amount, std::size_t decimals)
{
    // Nine decimals are all that such a mantissa can hold; the exponent moves the point.
    auto digits = fmt::format("{:.9f}", amount.Number());
    auto point = digits.find('.');
    digits.erase(point, 1);
    point += 3 * static_cast<std::size_t>(amount.Units());
    // Cuts or fills up, as needed. 2.75 with Units 0 is cut to "2", while 1.5 with Units 4 has ten
    // digits and gets three zeros to reach thirteen.
    digits.resize(point + decimals, '0');
    if (decimals > 0)
        digits.insert(point, ".");
    return digits;
}

namespace
{

// The managers, as soon as a map is in play.
SingletonManager& MapInPlay()
{
    auto& managers = Managers();
    // This has a type of its own, apart from the invalid_argument of FloorOf, because the same
    // request can succeed once a map is in play.
    if (!managers.HasManagers())
        throw engine::ValueNotYet("no map is in play yet");
    return managers;
}

// The number is looked up among the floors of the map in play, so a floor that another map has is
// refused here if this one lacks it.
int FloorOf(std::string_view name)
{
    const int floor = ConvertUtils::Str2Int(name);
    const auto floors = MapInPlay().BiDataManager().TotalBiIds();
    if (std::ranges::find(floors, floor) == floors.end())
        throw std::invalid_argument(fmt::format("this building has no floor {}", name));
    return floor;
}

// The two words are compared exactly; any other text must be a floor. "2" passes FloorOf as 2 and
// is then used as the BusinessType of that value.
Place& PlaceOf(std::string_view name)
{
    return MapInPlay().Place(name == "hall"       ? BusinessType::Hall
                             : name == "elevator" ? BusinessType::Elevator
                                                  : static_cast<BusinessType>(FloorOf(name)));
}

// The elevator's figure keeps two decimals, as PlainDigits would cut 0.75 down to "0".
std::string WorthOf(const Place& place)
{
    const auto worth = place.Worth(place.Level());
    return place.Type() == BusinessType::Elevator ? fmt::format("{:.2f}", worth.Number()) : PlainDigits(worth);
}

// The theme picks the controller and the type picks the entry in it, so both parts of the business
// are needed.
int DirectorLevel(const ThemedBusiness& place)
{
    return MapInPlay().CardManager().DirectorController(place.Theme).GetCollectionSaveModel(place.Type).Level;
}

// The count is the highest floor to open, not how many to add: 3 unlocks floors 1 to 3. Higher
// floors stay as they are, so a smaller number closes nothing.
void OpenFloors(double count)
{
    auto& businesses = MapInPlay().BiDataManager();
    for (const int floor : businesses.TotalBiIds())
    {
        if (floor <= count)
            businesses.UnlockBi(floor);
    }
}

// Of each open floor.
void GiveDirectorCards(double count)
{
    auto& managers = MapInPlay();
    for (const int floor : managers.BiDataManager().TotalBiIds())
    {
        const ThemedBusiness business(floor);
        auto& directors = managers.CardManager().DirectorController(business.Theme);
        // Closed floors get no cards, so floors have to be opened before their directors can be
        // given any. A fraction is dropped: 2.9 gives two cards.
        if (managers.BiDataManager().BiUnlocked(floor))
            directors.AddCard(directors.GetCoIdFromBiType(business.Type), static_cast<int>(count));
    }
}

void GiveMascotCards(double count)
{
    // The cards go to each mascot in the list, though the value reads back only the one at work.
    for (const auto& id : MascotManager::Instance().GetSortedMascotIds())
        MascotManager::Instance().AddMascot(id, static_cast<int>(count));
}

void GiveJokers(double count)
{
    // There are two separate stocks and both get the full count. Reading "jokers" shows only the
    // first of them.
    UniversalCardManager::Instance().AddUniversalCard(static_cast<int>(count));
    MascotManager::Instance().AddUniversalCard(static_cast<int>(count));
}

// The best one that was made, or that at a place of the tray.
int FoodAt(std::string_view place)
{
    // An empty text means that no place was named and asks for the best food made. A place where
    // no food is found gives 0, not an error.
    const auto& kitchen = MapInPlay().FoodDataManager();
    if (place.empty())
        return kitchen.MaxFoodLevel();
    const auto* food = kitchen.Foods().Find(ConvertUtils::Str2Int(place));
    return food ? food->FoodLevel : 0;
}

} // namespace

// The reader gets the text that follows the name, and the optional second function gets an amount.
// Values without the second one can only be read.
void AddGameValues()
{
    using engine::NamedValues;
    NamedValues::Add(
        "cash", "in the purse", [](auto) { return PlainDigits(MapInPlay().CurrencyManager().CurrentCash()); },
        [](auto amount) { MapInPlay().CurrencyManager().CashChange(amount, true, true); });
    NamedValues::Add(
        "coins", "in the purse", [](auto) { return PlainDigits(MapInPlay().CurrencyManager().CurrentCoins()); },
        [](auto amount) { MapInPlay().CurrencyManager().CoinsChange(amount, true); });
    // This is a plain floating number and not a BigNumber, so the format rounds it where
    // PlainDigits would cut.
    NamedValues::Add(
        "diamonds", "in the purse",
        [](auto) { return fmt::format("{:.0f}", MapInPlay().CurrencyManager().CurrentDiamondNum()); },
        [](auto amount) { MapInPlay().CurrencyManager().DiamondChange(amount, true, DiamondPlace::Debug); });
    // Two decimals are kept because a small income would lose much of its size: 1.239 reads
    // "1.23", not "1".
    NamedValues::Add("income", "cash a second",
                     [](auto) { return PlainDigits(MapInPlay().BiDataManager().GetTotalProfitPerSec(), 2); });
    NamedValues::Add("turbo", "seconds that it still runs",
                     [](auto) { return std::to_string(MapInPlay().SpeedUpManager().CountDown()); });
    NamedValues::Add("boost", "seconds that more income still runs", [](auto)
                     { return std::to_string(MapInPlay().ShopManager().ShopIncomePropController().BuffCountDown()); });
    // The amount is ignored, so even 0 switches the panel on; nothing here switches it off.
    NamedValues::Add(
        "debug", "whether the debug panel can be opened",
        [](auto) { return std::string(DebugManager::Instance().IsDebug() ? "on" : "off"); },
        [](auto) { DebugManager::Instance().SetSwitch(DebugName::IsDebug, true); });
    // Asks the scene manager directly and not through MapInPlay, so the check for managers does
    // not apply here.
    NamedValues::Add("map", "the number of the town",
                     [](auto) { return SceneLevelManager::Instance().SceneIdString(); });
    // Reads the highest open floor and takes the same kind of number, so what was read can be
    // given back to OpenFloors.
    NamedValues::Add(
        "floors", "that are open", [](auto) { return std::to_string(MapInPlay().BiDataManager().MaxUnlockBiId()); },
        OpenFloors);
    NamedValues::Add(
        "directors", "whom the player has; cards for each are given",
        [](auto) { return std::to_string(MapInPlay().CardManager().GetUnlockedBiIds().size()); }, GiveDirectorCards);
    NamedValues::Add(
        "mascot", "the one at work; cards for each are given",
        [](auto)
        {
            const auto* mascot = MascotManager::Instance().EquippedMascotModel();
            return mascot ? mascot->Id : "none";
        },
        GiveMascotCards);
    NamedValues::Add(
        "jokers", "cards that stand for any director; for any mascot, too, are given",
        [](auto) { return std::to_string(UniversalCardManager::Instance().UniversalCardNum()); }, GiveJokers);
    // FloorOf checks the floor before the price is looked up, so an unknown one fails with its
    // name in the message.
    NamedValues::Add("opening", "FLOOR: its price", [](auto floor)
                     { return PlainDigits(MapInPlay().BiDataManager().GetBiUnlockNeedCurrency(FloorOf(floor))); });
    // Here the amount is the level of one food to add, not a number of foods: 5 asks for a food of
    // level 5.
    NamedValues::Add(
        "food", "the best one that was made, or NUMBER: at a place of the tray",
        [](auto place) { return std::to_string(FoodAt(place)); },
        [](auto level) { MapInPlay().FoodDataManager().AddDebugFood(static_cast<int>(level)); });
    NamedValues::Add("price", "of the food that is sold",
                     [](auto) { return PlainDigits(MapInPlay().FoodDataManager().BuyFoodConfigModel().BuyPrice); });
    NamedValues::Add("steps", "levels that are bought at once", [](auto)
                     { return std::string(engine::NameOf(MapInPlay().PlusLevelManager().MainPlusLevelState())); });

    // Reads as group, step and object to tap. While the guide is hidden, "waits" takes the place
    // of the step's name.
    NamedValues::Add(
        "tutorials", "the step that is shown, and what to tap; any amount ends them all",
        [](auto)
        {
            const auto* guide = GuideManager::Instance().CurrentGuide();
            // The text is made a std::string here because both returns of the function must have
            // the same type.
            if (!guide)
                return std::string("none");
            const auto& step = guide->CurrentDefineStep();
            return fmt::format("{} {} {}", engine::NameOf(step.Group), guide->IsHidden() ? "waits" : step.StepName,
                               step.ClickObjName);
        },
        [](auto) { GuideManager::Instance().SkipAll(); });

    // PLACE is a floor, hall or elevator.
    const auto add = [](std::string_view name, std::string_view about, auto figure)
    {
        // The figure is copied into the function, which is called long after this helper has
        // returned. The place is found anew for each request, and the common format lets a figure
        // be a number or a text.
        NamedValues::Add(name, fmt::format("PLACE: {}", about),
                         [figure](auto place) { return fmt::format("{}", figure(PlaceOf(place))); });
    };
    add("level", "its level", [](const Place& place) { return place.Level(); });
    add("cost", "of the next step",
        [](const Place& place)
        {
            const auto step = place.NextStep();
            // With no next step to buy there is no cost, and the word tells this apart from a cost
            // of 0.
            return step ? PlainDigits(step->CostNumber) : "none";
        });
    add("milestone", "level of the next one",
        [](const Place& place)
        {
            const auto milestone = place.NextMilestone();
            return milestone ? std::to_string(milestone->MaxLevel) : "none";
        });
    add("capacity", "most customers there", [](const Place& place) { return place.Capacity(); });
    add("customers", "who are there",
        [](const Place& place) { return MapInPlay().CustomerManager().CurCustomerNum(place.Type()); });
    // Pace and worth are asked for the level that the place has now, so they change as it is
    // upgraded.
    add("pace", "seconds between two groups or until a guest has paid; floors a second",
        [](const Place& place) { return fmt::format("{:.2f}", place.Pace(place.Level())); });
    add("worth", "what a guest pays, how many enter the hall at once or board the elevator in a second", WorthOf);
    // The type is turned into a ThemedBusiness on the way in, which supplies the theme that
    // DirectorLevel needs.
    add("director", "level of who works there", [](const Place& place) { return DirectorLevel(place.Type()); });
}

} // namespace game
