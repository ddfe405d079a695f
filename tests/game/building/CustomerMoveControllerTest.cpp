// The figures in hall and elevator: how many there are, and how their looks travel.
#include "game/building/CustomerMoveController.h"

#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/Game.h"

namespace game
{

namespace
{

// Does what it is told at once. Its look is the next letter.
class Walker final : public CustomerFigure
{
public:
    static inline char nextLook = 'a';

    std::string CustomerId() const override { return look; }
    void ResetData() override { look.clear(); }
    void EnterHall(int newPlace) override { Appear(newPlace, {}); }
    void LineUpHall(int newPlace) override { Appear(newPlace, {}); }
    void HallMoveToEl(int newPlace) override { place = newPlace; }
    void HallUnload() override { CustomerMoveController::Instance().RecycleCusItem(Host()); }
    void EnterEl(int, int newPlace, const std::string& id) override { Appear(newPlace, id); }
    void RefreshEl(int, int newPlace, const std::string& id) override { Appear(newPlace, id); }
    void ElUnLoad() override { HallUnload(); }

    std::string look;
    int place = 0;

private:
    void Appear(int newPlace, const std::string& id)
    {
        place = newPlace;
        look = id.empty() ? std::string(1, nextLook++) : id;
    }
};

COMPONENT(Walker)

class CustomerMoveControllerTest : public GameTest, protected MessageListener
{
protected:
    CustomerMoveControllerTest()
    {
        folder.Write("Prefabs/Item/PoolSpawn.xml", R"(<node name="Pools"><PoolSpawn>
            <_PoolPrefabs poolType="CustomerItem" prefabGo="Walker" prefabNumber="2"/>
            <_PoolPrefabs poolType="BottomCustomerItem" prefabGo="Walker" prefabNumber="0"/></PoolSpawn></node>)");
        folder.Write("Prefabs/Item/Walker.xml", R"(<node name="Walker"><Walker/></node>)");
        engine::Templates::Instance().SetRoot(folder.path);
        world.Root().AddChild("UI Root");
        Walker::nextLook = 'a';
        On(MessageName::ElCustomerEnterBi, [this](int business, const std::vector<std::string>& looks)
           { entered = fmt::format("{}:{}", business, fmt::join(looks, "")); });
    }
    ~CustomerMoveControllerTest() override { figures.RecycleAllCusItem(); }

    void Place(BusinessType place, int walkers)
    {
        auto& counts = managers.CustomerManager();
        counts.MinusCustomer(place, counts.CurCustomerNum(place));
        counts.AddBiCustomer(place, walkers * perWalker, 1000);
    }
    void EnterBuilding()
    {
        figures.SetHallTransform(hall);
        figures.InitHallCustomer();
        figures.SetElevatorTransform(elevator);
        figures.InitElCustomer();
    }
    // The car takes so many groups, and then brings them up.
    void Load(int walkers)
    {
        figures.CustomerEnterElevator(walkers * perWalker);
        auto& counts = managers.CustomerManager();
        counts.MinusCustomer(BusinessType::Hall, walkers * perWalker);
        counts.AddBiCustomer(BusinessType::Elevator, walkers * perWalker, 1000);
    }
    void Unload(int walkers)
    {
        managers.CustomerManager().MinusCustomer(BusinessType::Elevator, walkers * perWalker);
        figures.CustomerEnterBusiness(BusinessType::Bi_2, walkers * perWalker);
    }

    // The looks from place 1 on.
    static std::string Looks(const engine::Node& node)
    {
        std::string looks;
        for (const auto* figure : node.AllInChildren<Walker>())
        {
            looks += figure->look;
            EXPECT_EQ(figure->place, static_cast<int>(looks.size()));
        }
        return looks;
    }

    Folder folder;
    CustomerMoveController& figures = CustomerMoveController::Instance();
    engine::Node& hall = world.Root().AddChild("Hall");
    engine::Node& elevator = world.Root().AddChild("Elevator");
    const int perWalker = managers.HallManager().CustomersPerFigure();
    std::string entered;
};

TEST_F(CustomerMoveControllerTest, ShowsAFewForMany)
{
    Place(BusinessType::Hall, 2);
    Place(BusinessType::Elevator, 50);
    EnterBuilding();
    EXPECT_EQ(Looks(hall), "ab");
    EXPECT_EQ(Looks(elevator), "cde");
    figures.CustomerEnterInHall(1);
    EXPECT_EQ(Looks(hall), "abf");
    figures.CustomerEnterInHall(1000);
    EXPECT_EQ(Looks(hall), "abfg");
}

TEST_F(CustomerMoveControllerTest, LooksTravelWithTheCustomers)
{
    Place(BusinessType::Hall, 5);
    EnterBuilding();
    EXPECT_EQ(Looks(hall), "abcd");
    Load(2);
    EXPECT_EQ(Looks(elevator), "ab");
    EXPECT_EQ(Looks(hall), "cde"); // three groups still wait
    Load(1);
    EXPECT_EQ(Looks(elevator), "abc");

    Unload(2);
    EXPECT_EQ(entered, "2:ab");
    EXPECT_EQ(Looks(elevator), "c");
    Unload(1);
    EXPECT_EQ(entered, "2:c");
    EXPECT_EQ(Looks(elevator), "");
    Unload(0);
    EXPECT_EQ(entered, "2:");
}

TEST_F(CustomerMoveControllerTest, AFullCarKeepsItsFigures)
{
    Place(BusinessType::Hall, 4);
    Place(BusinessType::Elevator, 5);
    EnterBuilding();
    EXPECT_EQ(Looks(elevator), "efg");
    Load(1); // its look waits
    EXPECT_EQ(Looks(elevator), "efg");
    Unload(2); // four groups stay
    EXPECT_EQ(entered, "2:ef");
    EXPECT_EQ(Looks(elevator), "ghi");
    Unload(2);
    EXPECT_EQ(Looks(elevator), "ij"); // two groups, one with a new look
}

TEST_F(CustomerMoveControllerTest, LeavesNobodyBehind)
{
    Place(BusinessType::Hall, 3);
    Place(BusinessType::Elevator, 9);
    EnterBuilding();
    Load(1);
    figures.RecycleAllCusItem();
    Frames(1);
    EXPECT_EQ(Looks(hall) + Looks(elevator), "");
    figures.CustomerEnterInHall(5); // what is left of the old building
    Load(1);
    EXPECT_EQ(Looks(hall) + Looks(elevator), "");

    Walker::nextLook = 'p';
    Place(BusinessType::Hall, 1);
    Place(BusinessType::Elevator, 1);
    EnterBuilding();
    EXPECT_EQ(Looks(hall) + Looks(elevator), "pq"); // nothing of the looks from there
}

TEST_F(CustomerMoveControllerTest, NeighboursLookDifferent)
{
    for (int business = 2; business <= 5; ++business)
        managers.BiDataManager().UnlockBi(business);
    const auto& looks = managers.BiDataManager().UnlockCustomerIds();
    std::set<std::string> seen;
    std::string former;
    for (int i = 0; i < 200; ++i)
    {
        const auto look = figures.RandomCustomerId();
        EXPECT_NE(look, former);
        seen.insert(former = look);
    }
    EXPECT_EQ(seen, std::set(looks.begin(), looks.end()));
}

} // namespace

} // namespace game
