// The building of a new game, with all that belongs to it but the screens.
#pragma once

#include "engine/core/Templates.h"
#include "engine/services/Content.h"
#include "engine/widgets/Button.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"

namespace game
{

// Sets up the templates and the UI root for each test, but leaves the building to Open, so a test
// can prepare its saved state first.
class BuildingTest : public GameTest
{
protected:
    BuildingTest()
    {
        LetMapWork();
        engine::Templates::Instance().SetRoot(engine::Content::Instance().Root());
        engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
    }
    // Runs while the members still exist, so Close can use building. It also copes with a test
    // that opened none.
    ~BuildingTest() override { Close(); }

    void Open()
    {
        engine::Templates::Instance().InstantiateScene("Scenes/Main", world.Root());
        building = world.Root().Find("Building");
        building->SetActive(true);
        Frames(1);
    }
    void Close()
    {
        // Customers are handed back before the building is destroyed.
        CustomerMoveController::Instance().RecycleAllCusItem();
        if (building)
            building->Destroy();
        Frames(1);
    }

    // Floors count from 1, children from 0.
    engine::Node& Floor(int business) const { return building->FindDeep("Businesses")->Child(business - 1); }
    static void Tap(const engine::Node& below, std::string_view button)
    {
        auto* node = below.FindDeep(button);
        // A failed ASSERT leaves just this function, and the test that called it goes on.
        ASSERT_TRUE(node && node->ActiveInHierarchy()) << button;
        node->Get<engine::Button>()->Click();
    }

    int Customers(BusinessType place) const { return managers.CustomerManager().CurCustomerNum(place); }
    // Sets the number instead of adding to it: with 5 there and 3 wanted, 5 leave and 3 come.
    void Place(BusinessType place, int number) const
    {
        managers.CustomerManager().MinusCustomer(place, Customers(place));
        managers.CustomerManager().AddBiCustomer(place, number, number);
    }
    BigNumber Cash() const { return managers.CurrencyManager().CurrentCash(); }

    engine::Ref<engine::Node> building;
};

} // namespace game
