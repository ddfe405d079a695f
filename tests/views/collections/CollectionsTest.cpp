// Albums of directors and mascots: what their cards say, who rises for what, and what universal cards buy.
#include "engine/widgets/Sprite.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/HallManager.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "ui/windows/WindowID.h"
#include "views/collections/CollectionItem.h"
#include "views/collections/ExchangeItem.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Changes cards, diamonds and mascots through the managers while the albums, promotion windows and
// exchanges are open, and checks that windows and managers agree after each step. Describe turns a
// card's nodes into one line and Cards collects those lines in the order of the window's children,
// so one comparison covers both the content of a card and its place. Order matters within a test:
// what a step leaves behind, such as 5 diamonds, is the start of the next, and positions are taken
// before a tap that rearranges the cards.
class CollectionsTest : public ViewTest
{
protected:
    // A card in one line: "Anna Lv.2 3/10 **", and what the player can do there.
    static std::string Describe(const engine::Node& card)
    {
        // A node that doesn't exist counts as hidden. The text helper below has no such check, so
        // it may be asked only for labels that are there.
        const auto isShown = [&card](std::string_view name)
        {
            const auto* node = card.Find(name);
            return node && node->ActiveInHierarchy();
        };
        const auto text = [&card](std::string_view name) { return card.Find(name)->Get<engine::Label>()->Text(); };
        // An empty place is told first, before any text of the card is read. While its floor is
        // closed it gives the label, like "Floor 2", afterwards "missing".
        if (isShown("Place"))
            return isShown("Place/Closed") ? text("Place/Closed/Label") : "missing";
        std::string stars;
        // Only lit stars count: the other sprites add nothing, so level 2 reads "**" however many
        // sprites there are.
        for (const auto* star : card.FindDeep("Stars")->AllInChildren<engine::Sprite>())
            stars += star->SpriteName() == "star" ? "*" : "";
        return fmt::format("{} {} {} {}{}", text("Card/Name"), text("Card/Level"),
                           isShown("Card/Top") ? "Max" : text("Card/Bar/Label"), stars,
                           isShown("Card/Arrow") ? " ready" : "");
    }
    // The window must be shown, as its object is used unchecked. Each call reads the nodes afresh,
    // so a test can call it again after every change.
    template <class Item> static std::vector<std::string> Cards(WindowID window)
    {
        std::vector<std::string> cards;
        for (const auto* item : WindowControlUtil::GetWindowObject(window)->AllInChildren<Item>())
            cards.push_back(Describe(item->Host()));
        return cards;
    }

    DirectorController& Directors() { return managers.CardManager().DirectorController(SceneId::Main); }
    // Adds to what is there: of 25 given, 20 are spent on a promotion and OpenAnna later shows 5.
    void HaveDiamonds(int amount) { managers.CurrencyManager().DiamondChange(amount, true, DiamondPlace::Debug); }
    // The director of the first business, whose card has a name of its own.
    void OpenAnna()
    {
        WindowControlUtil::ShowWindow(UpgradeView, Collectible(ThemedBusiness(BusinessType::Bi_1)));
        // A whole second, where Open waits 0.55.
        Frames(20, 0.05f);
    }
    // The first word of a price: what the player has, red when it is too little.
    static std::string Shown() { return Text(UpgradeView, "CardsLabel") + " " + Text(UpgradeView, "Price"); }
};

TEST_F(CollectionsTest, ACardIsDrawnWholeWhoeverStoodThereBefore)
{
    Directors().AddCard("301", 4);
    Open(CollectionView);
    // 20 is the price of the first promotion. It arrives with the album already open, which has to
    // follow.
    HaveDiamonds(20); // they were on their way
    const auto top = [] { return Cards<CollectionItem>(CollectionView); };
    EXPECT_EQ(top().size(), 32u);
    EXPECT_EQ(top()[0], "Anna Lv.1 4/4 * ready");
    EXPECT_EQ(top()[1], "Amara Lv.1 0/4 *");
    EXPECT_EQ(top()[3], "Floor 2"); // brings him
    managers.BiDataManager().UnlockBi(2);
    EXPECT_EQ(top()[3], "missing");
    EXPECT_EQ(Text(CollectionView, "Collected"), "Collected: 3/32");

    Directors().AddCard("301", 10);
    EXPECT_TRUE(Directors().LevelUp(BusinessType::Bi_1));
    HaveDiamonds(40); // enough for the others
    managers.BiDataManager().UnlockBi(3);
    // Of 14 cards the promotion took 4, and 10 are left. The second promotion costs 50 diamonds,
    // so 40 are too few and " ready" is missing although the cards suffice. Even so she keeps her
    // place.
    EXPECT_EQ(top()[0], "Anna Lv.2 10/10 **") << "nobody changes places beneath a finger";

    HaveDiamonds(3000);
    // The 10 cards cover only the first of these three promotions. The others take 30 and 90, for
    // which diamonds have to stand in.
    for (int level = 3; level <= 5; ++level)
        EXPECT_TRUE(Directors().LevelUp(BusinessType::Bi_1));
    EXPECT_EQ(top()[2], "Anna Lv.5 Max *****"); // can't rise any more, unlike those before
    EXPECT_EQ(top()[0], "Amara Lv.1 0/4 *");
    EXPECT_EQ(Find(CollectionView, "Collection_1").Tag(), "GuidePos");
    Directors().AddCard("302", 4);
    // Who has the cards goes ahead of who lacks them: 4/4 before 0/4.
    EXPECT_EQ(top()[0], "Ben Lv.1 4/4 * ready");
}

TEST_F(CollectionsTest, ADirectorRisesForCardsAndDiamonds)
{
    Directors().AddCard("301", 4);
    Open(CollectionView);
    Tap(CollectionView, "Collection_1");
    Frames(20, 0.05f);
    HaveDiamonds(25); // they were on their way
    EXPECT_EQ(Shown(), "4/4 25/20");
    EXPECT_FALSE(Find(UpgradeView, "Missing").ActiveInHierarchy());
    EXPECT_EQ(Text(UpgradeView, "Old") + " " + Text(UpgradeView, "New"), "x1.5 x2");

    // Read from the business each time, so that the promotion is seen to reach the prices and not
    // just the labels.
    const auto price = [this] { return managers.BiDataManager().GetBiDataInfo(1, 1).FoodPrice.Number(); };
    const double before = price();
    // Kept as a point, because it is tapped again after this window has closed and another has
    // opened.
    const auto finger = Find(UpgradeView, "Price").WorldPosition();
    Tap(finger);
    // The new factor replaces the old one instead of multiplying it: what sold for 150 at x1.5
    // sells for 200 at x2.
    EXPECT_NEAR(price() / before, 2 / 1.5, 0.001);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(UpgradeView));
    EXPECT_EQ(Text(UpgradeToastView, "Buff"), "x2");
    Frames(20, 0.05f);
    Tap(UpgradeToastView, "Bg");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(UpgradeToastView));

    Open(ExchangeDirectorView); // also leads there
    OpenAnna();                 // 10 cards and 50 diamonds away from the next
    // 4 - 4 cards and 25 - 20 diamonds are left, both too few and therefore red. The 100 holds the
    // 50 of the promotion and another 50 in place of the ten missing cards.
    EXPECT_EQ(Shown(), "[FF3A30]0[-]/10 [FF3A30]5[-]/100");
    EXPECT_EQ(Text(UpgradeView, "MissingNum"), "x10");
    Tap(finger); // that goes on promoting doesn't ask for missing cards
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(ShopView));
    Tap(UpgradeView, "Upgrade");
    // A promotion that can't be paid is refused whole, so the level stays.
    EXPECT_EQ(Directors().GetCollectionSaveModel(BusinessType::Bi_1).Level, 2);
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(ShopView)); // which sells diamonds
}

TEST_F(CollectionsTest, SpareCardsAreShownBelowTheLastPromotion)
{
    HaveDiamonds(2000);
    // The first four numbers are the cards for levels 2 to 5, and 7 remain when the top is
    // reached. The loop makes three of the promotions and leaves the last to the tap.
    Directors().AddCard("301", 4 + 10 + 30 + 90 + 7);
    for (int level = 2; level <= 4; ++level)
        Directors().LevelUp(BusinessType::Bi_1);
    OpenAnna();
    Tap(UpgradeView, "Upgrade");
    EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), (std::vector{ExchangeToastView, UpgradeToastView}));
    EXPECT_EQ(Text(ExchangeToastView, "Num") + " " + Text(ExchangeToastView, "JokerNum"), "x7 x7");
    EXPECT_FALSE(Find(ExchangeToastView, "Mascot").ActiveInHierarchy());
    WindowControlUtil::CloseAllWindows();

    HaveDiamonds(2000);
    Directors().AddCard("101", 4 + 10 + 30 + 90);
    while (Directors().LevelUp(BusinessType::Hall))
        ;
    // Comes after the top level is reached, so no promotion sets off the exchange: the new cards
    // themselves must do it.
    Directors().AddCard("101", 7);
    // Spare cards of the hall are worth two universal ones each, 7 becoming 14, while those of a
    // business above were worth one.
    EXPECT_EQ(Text(ExchangeToastView, "Num") + " " + Text(ExchangeToastView, "JokerNum"), "x7 x14");
    WindowControlUtil::CloseAllWindows();

    OpenAnna();
    EXPECT_FALSE(Find(UpgradeView, "Upgrade").ActiveInHierarchy());
    EXPECT_EQ(Text(UpgradeView, "New"), "x10");
    Tap(UpgradeView, "Ok");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(UpgradeView));
}

TEST_F(CollectionsTest, SpareCardsInABoxSayWhatTheyHaveBecome)
{
    HaveDiamonds(100'000);
    // Hall and elevator have directors from the start, but the first business gets hers only with
    // this card, and without her there would be nobody to promote.
    Directors().AddCard("301", 1);
    for (const auto place : {BusinessType::Hall, BusinessType::Elevator, BusinessType::Bi_1})
    {
        // Ends when LevelUp refuses, which with so many diamonds happens at the top level. From
        // there on further cards turn into universal ones.
        while (Directors().LevelUp(place))
            ;
    }
    WindowControlUtil::CloseAllWindows();
    const auto& jokers = UniversalCardManager::Instance();
    const int before = jokers.UniversalCardNum();
    ShopBoxRewardUtil::GetShopBoxReward({.BoxId = "20001", .BoxType = BoxType::DirectorBox, .BoxInfo = "3:2:6"});
    Frames(40, 0.05f);
    // The box tells of the exchange itself, so no ExchangeToastView may lie over it.
    EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), std::vector{OpenBoxView});
    // The gain is taken from the counter, so the test holds whichever cards are drawn.
    EXPECT_EQ(Text(OpenBoxView, "JokerNum"), fmt::format("+{}", jokers.UniversalCardNum() - before));
}

TEST_F(CollectionsTest, UniversalCardsBuyCardsOfAnyCountry)
{
    MapSaves().UnlockBusinessLevelDic.Set(R"({"1":1,"16":1})"); // opens Japan
    Reload();
    Directors().AddCard("301", 4);
    HaveDiamonds(20);
    UniversalCardManager::Instance().AddUniversalCard(8);
    Open(ExchangeDirectorView);
    const auto cards = [] { return Cards<ExchangeItem>(ExchangeDirectorView); };
    const std::vector<std::string> home{"Toby Lv.1 0/4 *", "Amara Lv.1 0/4 *", "Anna Lv.1 4/4 * ready"};
    EXPECT_EQ(cards().size(), 5u);

    Tap(ExchangeDirectorView, "Home"); // folded away
    Tap(ExchangeDirectorView, "Unfold");
    EXPECT_FALSE(Find(ExchangeDirectorView, "China").ActiveSelf());
    Tap(ExchangeDirectorView, "Home");
    // The first tap folded these three away and the last brought them back. The other two of the
    // five counted above stay folded.
    EXPECT_EQ(cards(), home);

    // So few stand still, also with the rim of who can rise.
    const auto& list = Find(ExchangeDirectorView, "List");
    const auto rest = list.Position();
    Carry(*list.FindDeep("Card"), Find(ExchangeDirectorView, "Unfold"));
    EXPECT_EQ(list.Position(), rest);
    // Carry leaves the finger down, and it has to be gone before the next tap begins.
    engine::InputDriver::Instance().Cancel();

    const auto buy = [&](std::size_t place)
    {
        // Looked up anew for each purchase, so that the place means the card standing there now.
        // The answer is the number of universal cards left.
        const auto items = WindowControlUtil::GetWindowObject(ExchangeDirectorView)->AllInChildren<ExchangeItem>();
        Tap(items.at(place)->Host().Find("Exchange")->WorldPosition());
        return Text(ExchangeDirectorView, "Num");
    };
    EXPECT_EQ(buy(0), "2"); // hall and elevator cost six, businesses three
    // The director of the business costs 3 and only 2 are left of 8 - 6, so nothing is bought.
    EXPECT_EQ(buy(2), "2");
    // The reward waits in the queue until this call, and can be claimed once its opening is over.
    WindowControlUtil::CheckQueueWindow();
    Frames(11, 0.05f);
    Tap(RewardView, "Claim");
    EXPECT_EQ(cards()[0], "Toby Lv.1 1/4 *");
}

TEST_F(CollectionsTest, WhoReachesTheTopLevelIsSoldNoMoreCards)
{
    auto& mascots = MascotManager::Instance();
    mascots.AddMascot("501", 37);
    mascots.AddUniversalCard(10);
    Open(ExchangeMascotView);
    // The same node is looked at before and after the promotions, so the open window must redraw
    // it without being opened again.
    const auto& offer = WindowControlUtil::GetWindowObject(ExchangeMascotView)->GetInChildren<ExchangeItem>()->Host();
    EXPECT_TRUE(offer.Find("Exchange")->ActiveInHierarchy());
    while (mascots.LevelUp("501"))
        ;
    EXPECT_FALSE(offer.Find("Exchange")->ActiveInHierarchy());
    EXPECT_TRUE(offer.Find("Card/Top")->ActiveInHierarchy());
    Tap(offer.Find("Info")->WorldPosition());
    EXPECT_TRUE(Find(MascotExchangeInfoView, "Top").ActiveInHierarchy());
    EXPECT_FALSE(Find(MascotExchangeInfoView, "Exchange").ActiveInHierarchy());

    Open(MascotUpgradeView, Collectible("501"));
    EXPECT_FALSE(Find(MascotUpgradeView, "Ok").ActiveInHierarchy());
    Tap(MascotUpgradeView, "Upgrade"); // rests
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(ShopView));
}

TEST_F(CollectionsTest, AMascotHelpsTheMapOnWhichItWorks)
{
    auto& mascots = MascotManager::Instance();
    mascots.AddMascot("502", 1); // nobody worked here yet
    mascots.AddMascot("508", 3);
    const auto guests = [this] { return managers.HallManager().PersonOnceEnterNum(); };
    Open(MascotView);
    // Finds a card by the name it shows, because cards change places during the test. The return
    // type is written out, as a lambda would otherwise return a copy of the node.
    const auto card = [](std::string_view name) -> engine::Node&
    {
        for (auto* item : WindowControlUtil::GetWindowObject(MascotView)->AllInChildren<CollectionItem>())
        {
            if (item->Host().Find("Card/Name")->Get<engine::Label>()->Text() == name)
                return item->Host();
        }
        throw std::invalid_argument(fmt::format("{} has no card", name));
    };
    const auto isFree = [&](std::string_view name) { return card(name).Find("Card/Equip")->ActiveInHierarchy(); };
    const auto atDoor = []
    {
        const auto& porch = Find(MascotView, "AtWork");
        return porch.ActiveInHierarchy() ? porch.Find("Name")->Get<engine::Label>()->Text() : "nobody";
    };
    // With nobody at work, the first mascot to come took the post unasked.
    EXPECT_EQ(atDoor(), "Waffle");
    EXPECT_FALSE(isFree("Waffle"));
    EXPECT_EQ(card("Peanut").Find("Card/Effect/Label")->Get<engine::Label>()->Text(), "+4");
    EXPECT_TRUE(card("Peanut").Find("Card/Arrow")->ActiveInHierarchy());

    const auto before = guests();
    const auto choose = card("Peanut").Find("Card/Equip")->WorldPosition();
    Tap(choose);
    Tap(choose); // one too many: Waffle's card lies there now

    // Peanut's +4 takes the place of Waffle's +1 and isn't added to it. All later differences also
    // count from Waffle's time: +8 gives 7, and an empty post gives -1.
    EXPECT_EQ(guests() - before, 4 - 1); // what their cards promise
    EXPECT_TRUE(isFree("Waffle"));
    EXPECT_EQ(atDoor(), "Peanut");

    Tap(card("Peanut").Find("Card/Picture")->WorldPosition());
    Frames(20, 0.05f);
    EXPECT_EQ(Text(MascotUpgradeView, "Old") + " " + Text(MascotUpgradeView, "New"), "+4 +8");
    Tap(MascotUpgradeView, "Upgrade");
    EXPECT_EQ(guests() - before, 8 - 1);
    EXPECT_EQ(Text(MascotUpgradeToastView, "Buff"), "+8");
    WindowControlUtil::CloseWindow(MascotUpgradeToastView);
    Frames(20, 0.05f);

    Tap(card("Peanut").Find("Card/Duty/Unload")->WorldPosition());
    EXPECT_EQ(guests() - before, -1);
    EXPECT_EQ(atDoor(), "nobody");
}

TEST_F(CollectionsTest, AMascotWhomNobodyHasMetCanBeHadForUniversalCards)
{
    auto& mascots = MascotManager::Instance();
    mascots.AddUniversalCard(7);
    Open(MascotExchangeInfoView, Collectible("506"));
    EXPECT_EQ(Text(MascotExchangeInfoView, "Cards"), "0/1");
    EXPECT_EQ(Text(MascotExchangeInfoView, "New"), "+13%");
    Tap(MascotExchangeInfoView, "Exchange");
    // One card costs 6 of the 7, so the second tap finds 1 and must change nothing.
    EXPECT_EQ(Text(MascotExchangeInfoView, "Jokers"), "1");
    Tap(MascotExchangeInfoView, "Exchange"); // too few are left
    EXPECT_EQ(Text(MascotExchangeInfoView, "Jokers"), "1");
    WindowControlUtil::CheckQueueWindow();
    Frames(11, 0.05f);
    Tap(RewardView, "Claim");
    EXPECT_EQ(mascots.GetMascotSaveModel("506").Level, 1);
    // The card that brought the mascot to level 1 still counts towards the next level.
    EXPECT_EQ(Text(MascotExchangeInfoView, "Cards"), "1/2");
}

TEST_F(CollectionsTest, AMissingMascotLeadsToTheFestivals)
{
    const auto look = [this]
    {
        Open(MascotView);
        Tap(MascotView, "Enter");
    };
    look();
    EXPECT_EQ(Text(ToastView, "Toast"), "Opens together with floor 14.");
    // Has to come before Reload, which starts the game again from what is saved.
    SaveFloors(14);
    Reload();
    look();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(EventView));
    Enter(SceneId::Event1);
    look();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(EventTaskView)) << "its goals";
}

} // namespace

} // namespace game
