// The figures in hall and elevator: how many there are, and that they travel.
#include "game/building/CustomerMoveController.h"

#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/Game.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Does what it is told at once. Its name is the next letter.
class Walker final : public CustomerFigure
{
public:
    // Shared by all walkers and set back to 'a' for each test, so the letters tell in which order
    // figures were handed out. A figure used again gets a new letter through ResetData.
    static inline char nextName = 'a';

    void ResetData() override { name = nextName++; }
    const std::string& Look() const override { return look; }
    void EnterHall(int newPlace) override { place = newPlace; }
    void LineUpHall(int newPlace) override { place = newPlace; }
    void HallMoveToEl(int newPlace) override { place = newPlace; }
    void EnterEl(int newPlace, float) override { place = newPlace; }
    void LineUpEl(int newPlace) override { place = newPlace; }
    void RefreshEl(int newPlace) override { place = newPlace; }
    // The sign marks who has left the car. People expects places from 1 upwards, so a figure on
    // the landing that still hangs under the elevator fails there.
    void ElUnLoad(int newPlace, float) override { place = -newPlace; }

    std::string look;
    char name = 0;
    int place = 0; // negative on the landing
};

// Lets the template written below name Walker as a component of its node.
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
        Walker::nextName = 'a';
        // Takes the place of the business that receives the people: it notes their letters, as in
        // "2:ab", and moves them under the floor. The text starts anew each time and so holds only
        // the last group.
        On(MessageName::ElCustomerEnterBi,
           [this](int business, const std::vector<engine::Ref<engine::Node>>& people)
           {
               entered = fmt::format("{}:", business);
               for (const auto& person : people)
               {
                   entered += person->Get<Walker>()->name;
                   person->SetParent(floor);
               }
           });
    }
    // The controller is a singleton and outlives the test, so it has to give up its figures before
    // the world with their nodes is taken down.
    ~CustomerMoveControllerTest() override { figures.RecycleAllCusItem(); }

    void Place(BusinessType place, int walkers)
    {
        auto& counts = managers.CustomerManager();
        // Empties the place first, so that the number afterwards is exact whatever was there; 1000
        // is meant to be more than any test needs.
        counts.MinusCustomer(place, counts.CurCustomerNum(place));
        counts.AddBiCustomer(place, walkers * perWalker, 1000);
    }
    void EnterBuilding()
    {
        // The hall is filled before the elevator, which gives its figures the earlier letters.
        // Each node has to be known before the figures are put into it.
        figures.SetHallTransform(hall);
        figures.InitHallCustomer();
        figures.SetElevatorTransform(elevator);
        figures.InitElCustomer();
    }
    // So many groups board, and then get out.
    void Load(int walkers)
    {
        // Only sends the figures on their way; the counts follow in Arrive, which lets a test look
        // at the time in between.
        figures.CustomerEnterElevator(walkers * perWalker, 1);
        Arrive(walkers);
    }
    void Arrive(int walkers)
    {
        auto& counts = managers.CustomerManager();
        // The customers change from hall to elevator in the counts before the figures are told
        // that they have arrived.
        counts.MinusCustomer(BusinessType::Hall, walkers * perWalker);
        counts.AddBiCustomer(BusinessType::Elevator, walkers * perWalker, 1000);
        figures.CustomerInElevator();
    }
    void Unload(int walkers)
    {
        // The figures step out while the car's count still includes them; it is lowered before
        // they enter the business.
        figures.CustomerLeaveElevator(BusinessType::Bi_2, walkers * perWalker, 1);
        managers.CustomerManager().MinusCustomer(BusinessType::Elevator, walkers * perWalker);
        figures.CustomerEnterBusiness(BusinessType::Bi_2);
    }

    // Who stands there, from place 1 on.
    static std::string People(const engine::Node& node)
    {
        std::string names;
        for (const auto* figure : node.AllInChildren<Walker>())
        {
            names += figure->name;
            // The length after adding a letter is the place expected: "cde" needs 1, 2 and 3 in
            // this order, without gaps or doubles.
            EXPECT_EQ(figure->place, static_cast<int>(names.size()));
        }
        return names;
    }

    Folder folder;
    CustomerMoveController& figures = CustomerMoveController::Instance();
    engine::Node& hall = world.Root().AddChild("Hall");
    engine::Node& elevator = world.Root().AddChild("Elevator");
    engine::Node& floor = world.Root().AddChild("Floor");
    // Tests count in groups of this size, so their numbers hold whatever the size is.
    const int perWalker = managers.HallManager().CustomersPerFigure();
    std::string entered;
};

TEST_F(CustomerMoveControllerTest, ShowsAFewForMany)
{
    Place(BusinessType::Hall, 2);
    Place(BusinessType::Elevator, 50);
    EnterBuilding();
    EXPECT_EQ(People(hall), "ab");
    // Fifty groups ride, but the car begins with no more than three figures.
    EXPECT_EQ(People(elevator), "cde");
    figures.CustomerEnterInHall(1);
    EXPECT_EQ(People(hall), "abf");
    // However many come, the hall stops at four figures, so only g is added.
    figures.CustomerEnterInHall(1000);
    EXPECT_EQ(People(hall), "abfg");
}

TEST_F(CustomerMoveControllerTest, WhoeverBoardsRidesAndGetsOut)
{
    Place(BusinessType::Hall, 5);
    EnterBuilding();
    EXPECT_EQ(People(hall), "abcd");
    figures.CustomerEnterElevator(2 * perWalker, 1);
    EXPECT_EQ(People(elevator), "ab"); // on their way, and no longer among those in the hall
    // Adds nobody, but brings the figures up to date: of five groups two are boarding, so three
    // are shown, c and d and the new e.
    figures.CustomerEnterInHall(0);
    EXPECT_EQ(People(hall), "cde");
    Arrive(2);
    Load(2);
    EXPECT_EQ(People(elevator), "abcd");

    // Those who boarded first get out first.
    Unload(2);
    EXPECT_EQ(entered, "2:ab");
    EXPECT_EQ(People(elevator), "cd");
    figures.SetFloorPeople(BusinessType::Bi_2, [](const auto&) { return true; }); // a twin of each is there
    Unload(1);
    // One of the two groups left gets out, yet both figures stay because the floor already shows
    // people who look like them. When the last group leaves, they have to go all the same.
    EXPECT_EQ(People(elevator), "cd");
    Unload(1);
    EXPECT_EQ(entered, "2:cd") << "nobody stays in an empty car";
    EXPECT_EQ(People(elevator), "");
    // All four who rode, a to d, have been handed over to the floor.
    EXPECT_EQ(floor.ChildCount(), 4);
}

TEST_F(CustomerMoveControllerTest, PeopleComeIntoTheCarAndGoOnlyByItsDoor)
{
    managers.ElevatorManager().LevelUp({8, 0, false}); // room for 18
    Place(BusinessType::Hall, 2);
    Place(BusinessType::Elevator, 11);
    EnterBuilding();
    EXPECT_EQ(People(elevator), "cde");
    Load(2);
    // Both who board are seen in the car, although it already shows three figures.
    EXPECT_EQ(People(elevator), "cdeab");
    Unload(3);
    EXPECT_EQ(entered, "2:cd");
    // Three groups leave but only c and d are seen to go, since ten groups are still riding and
    // three figures stay for them.
    EXPECT_EQ(People(elevator), "eab");
    // One group of the ten remains, so one figure does too.
    Unload(9);
    EXPECT_EQ(People(elevator), "b"); // somebody rides on, and is seen
    Unload(1);
    EXPECT_EQ(People(elevator), "");
}

// A hall that stays full sends in only as many as the car has room for.
TEST_F(CustomerMoveControllerTest, AFullCarIsNoHeap)
{
    managers.ElevatorManager().LevelUp({8, 0, false});
    Place(BusinessType::Hall, 20);
    Place(BusinessType::Elevator, 14);
    EnterBuilding();
    EXPECT_EQ(People(elevator), "efg");
    Load(4);
    // Four set off, but only a is added to the three in the car; without the limit it would read
    // "efgabcd".
    EXPECT_EQ(People(elevator), "efga");
}

TEST_F(CustomerMoveControllerTest, LeavesNobodyBehind)
{
    Place(BusinessType::Hall, 3);
    Place(BusinessType::Elevator, 9);
    EnterBuilding();
    Load(1);
    figures.RecycleAllCusItem();
    Frames(1);
    EXPECT_EQ(People(hall) + People(elevator), "");
    // Late calls after the recycling must not bring any figure back.
    figures.CustomerEnterInHall(5); // what is left of the old building
    Load(1);
    EXPECT_EQ(People(hall) + People(elevator), "");

    // A letter far from those used before, so that anyone left from the old building would show.
    Walker::nextName = 'p';
    Place(BusinessType::Hall, 1);
    Place(BusinessType::Elevator, 1);
    EnterBuilding();
    EXPECT_EQ(People(hall) + People(elevator), "pq"); // nobody from there
}

TEST_F(CustomerMoveControllerTest, NeighboursLookDifferent)
{
    const auto& looks = managers.BiDataManager().UnlockCustomerIds();
    std::deque<std::string> group;
    std::set<std::string> seen;
    for (int i = 0; i < 200; ++i)
    {
        const auto& look = figures.RandomCustomerId();
        EXPECT_EQ(std::ranges::count(group, look), 0) << i;
        group.push_back(look);
        // Keeps the last half of the looks: with six looks the fourth entry pushes out the first,
        // and each new look must differ from the three before it.
        if (group.size() > looks.size() / 2)
            group.pop_front();
        seen.insert(look);
    }
    // Avoiding repeats must not shut anybody out: in 200 draws each unlocked look has to turn up,
    // and no other.
    EXPECT_EQ(seen, std::set(looks.begin(), looks.end()));
}

} // namespace

} // namespace game
