// The tutorials, played by what the features report; the screens that show them are empty.
#include "game/guide/Tutorials.h"

#include "engine/core/Templates.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/features/Features.h"
#include "game/Game.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/rewards/PromisedRewards.h"
#include "guide/GuideLogicManager.h"
#include "guide/GuideManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

using enum GuideTrigger;

// The one thing that an empty guide window has to do.
struct GuideCloser : MessageListener
{
    GuideCloser()
    {
        On(MessageName::FinishGuideBlock, [] { WindowControlUtil::CloseWindow(WindowID::GuideView); });
    }
};

class TutorialsTest : public GameTest
{
protected:
    TutorialsTest()
    {
        auto& templates = engine::Templates::Instance();
        templates.SetRoot(folder.path);
        folder.Write("Prefabs/UIRoot.xml", R"(<node name="UI Root"><UICenterMasterManager/></node>)");
        Write("MainView", "Normal");
        Write("GuideView", "Fixed");
        Write("SettingView", "PopUp");
        Write("ShopView", "Normal");
        templates.Instantiate("Prefabs/UIRoot", world.Root());
        Open();
    }
    ~TutorialsTest() override { WindowControlUtil::checkGuide = {}; }

    void Open()
    {
        WindowControlUtil::CloseAllWindows();
        WindowControlUtil::ShowWindow(WindowID::MainView);
        StartTutorials();
        Guides().CheckGuide(true);
        if (!Guides().GuideGroupIsFinished(GuideGroup::CustomerAction))
            LetGuestsCome();
    }
    void LetGuestsCome()
    {
        EXPECT_EQ(Step(), "none"); // nobody is there to be spoken of
        EXPECT_TRUE(Guides().FirstGuestsWait());
        managers.CustomerManager().AddBiCustomer(BusinessType::Hall, 2, 2);
        Guides().CheckGuide(true);
    }
    void Restart()
    {
        Reload();
        Open();
    }
    // For a player who has seen all tutorials but these.
    void OpenFourthFloor(const std::vector<GuideGroup>& unseen)
    {
        for (int id = 0; id <= static_cast<int>(GuideGroup::SpeedUpOpen); ++id)
        {
            if (const auto group = static_cast<GuideGroup>(id); std::ranges::count(unseen, group) == 0)
                GuideDataManager::Instance().SaveGroupFinished(group);
        }
        OpenUpTo(4);
        Restart();
    }

    static GuideManager& Guides() { return GuideManager::Instance(); }
    static std::string Step()
    {
        const auto* guide = Guides().CurrentGuide();
        return guide ? engine::NameOf(guide->About().Group) + ' ' + guide->CurrentDefineStep().StepName : "none";
    }
    // What is shown after each of them.
    static std::string Play(std::initializer_list<GuideTrigger> triggers)
    {
        for (const auto trigger : triggers)
            GuideEventListener::Instance().SendTrigger(trigger);
        return Step();
    }
    static std::string ReachMilestone()
    {
        MessageManager::Instance().SendMessage(MessageName::LevelUpHall, BusinessType::Hall, 10, true);
        return Step();
    }
    double CostOf(BusinessType place) const
    {
        return managers.Place(place).NextStep(PlusLevelState::One)->CostNumber / BigNumber(1);
    }
    double Cash() const { return managers.CurrencyManager().CurrentCash() / BigNumber(1); }

    void Write(std::string_view window, std::string_view type) const
    {
        folder.Write(fmt::format("Prefabs/View/{}.xml", window),
                     fmt::format(R"(<node name="{}"><Panel/><WindowBase _WindowType="{}"/></node>)", window, type));
    }

    Folder folder;
    GuideCloser closer;
};

// Nobody can be stuck at a step: something that the player does there leads on.
TEST_F(TutorialsTest, EachStepCanBeLeft)
{
    for (const auto& tutorial : AllTutorials())
    {
        for (const auto& step : GetGuideConfig(tutorial.Group))
        {
            EXPECT_TRUE(step.GuideLogicName.empty() ||
                        GuideLogicManager::Instance().GuideLogics().contains(step.GuideLogicName))
                << step.GuideLogicName;
            const auto leads = [&step](const GuideReaction& reaction)
            {
                const bool isTap = reaction.Trigger == OnClickGuideIntroduce;
                const bool isTapAnywhere = reaction.Trigger == OnClickGuideMeshCollider;
                return (reaction.Step.empty() || reaction.Step == step.StepName) &&
                       isTap == (step.GuideType == GuideType::Introduce) &&
                       isTapAnywhere == (step.GuideType == GuideType::Click && step.ClickObjName.empty());
            };
            EXPECT_TRUE(std::ranges::any_of(tutorial.Reactions, leads))
                << engine::NameOf(tutorial.Group) << ' ' << step.StepName;
        }
        for (const auto& reaction : tutorial.Reactions)
        {
            EXPECT_TRUE(reaction.Step.empty() ||
                        std::ranges::count(GetGuideConfig(tutorial.Group), reaction.Step, &GuideDefine::StepName) == 1)
                << engine::NameOf(tutorial.Group) << ' ' << reaction.Step;
        }
    }
}

TEST_F(TutorialsTest, TheFirstOnesFollowEachOther)
{
    EXPECT_EQ(Step(), "CustomerAction Introduce_Customer_1");
    EXPECT_TRUE(Guides().InGuidingPause());
    EXPECT_FALSE(Guides().CanClickBtn());
    EXPECT_EQ(Play({CustomerInPaying}), "CustomerAction Introduce_Customer_1"); // not what it waits for
    Play({OnClickGuideIntroduce});
    EXPECT_FALSE(Guides().InGuidingPause()); // the guests go on
    EXPECT_EQ(Play({CustomerEnterElevator}), "CustomerAction Click_CustomerProcess_1");
    EXPECT_TRUE(Guides().InGuidingPause());

    // The first levels are paid, and bought one by one.
    auto& amount = managers.PlusLevelManager();
    amount.ExchangeMainState();
    const double before = Cash();
    EXPECT_EQ(Play({OnClickGuideMeshCollider, CustomerInPaying}), "BusinessUpgrade Click_1");
    EXPECT_GE(Cash(), before + 30 + CostOf(BusinessType::Bi_1));
    EXPECT_EQ(amount.MainPlusLevelState(), PlusLevelState::One);
    EXPECT_TRUE(Guides().CanClickBtn());
    EXPECT_EQ(Play({ClickUpgradeHall}), "BusinessUpgrade Click_1");
    EXPECT_EQ(Play({ClickUpgradeBusiness, OnClickGuideMeshCollider, ClickUpgradeHall, OnClickGuideMeshCollider,
                    ClickUpgradeElevator}),
              "BusinessUpgrade Introduce_u_3");

    // The first milestone does the task of the map.
    EXPECT_EQ(Play({OnClickGuideIntroduce}), "none");
    EXPECT_EQ(amount.MainPlusLevelState(), PlusLevelState::Ten);
    EXPECT_EQ(ReachMilestone(), "GetTaskReward Introduce_t_1");
    EXPECT_EQ(Play({OnClickGuideIntroduce, ClickGetTaskRewardInMain}), "GetTaskReward Click_2");
    EXPECT_EQ(Play({ClickGetTaskRewardInRewardView}), "KitchenFood Introduce_1");

    // The kitchen: closing it ends the tutorial at any step, and the next one waits for the food of the new floor.
    EXPECT_EQ(Play({OnClickGuideIntroduce, EnterKitchen}), "KitchenFood Click_2");
    managers.FoodDataManager().AddDebugFood(2);
    const auto price = managers.BiDataManager().GetBiUnlockNeedCurrency(2) / BigNumber(1);
    EXPECT_EQ(Play({ExitKitchen}), "Unlockbusiness Click_1");
    EXPECT_GE(Cash(), price);
    Play({ClickUnlockBusinessBtn});
    managers.BiDataManager().UnlockBi(2);
    EXPECT_EQ(Step(), "none"); // a new floor is admired first

    // Four levels of the new floor are asked for and paid.
    Frames(20);
    Guides().CheckGuide(false);
    EXPECT_EQ(Step(), "BusinessUpgrade2 Click_Press_1");
    auto& floor = managers.Place(BusinessType::Bi_2);
    for (int i = 0; i < 4; ++i)
        floor.LevelUp(*floor.NextStep(PlusLevelState::One));
    EXPECT_EQ(floor.Level(), 5);
    EXPECT_EQ(Step(), "SpeedUpOpen Introduce_speed_1");
}

TEST_F(TutorialsTest, GoesOnWhereItStood)
{
    Play({OnClickGuideIntroduce, CustomerEnterElevator});
    managers.CustomerManager().MinusCustomer(BusinessType::Hall, 2);
    Restart(); // and no guest is there
    EXPECT_EQ(Step(), "CustomerAction Introduce_Customer_1");
    EXPECT_FALSE(Guides().CustomerActionGuideStep1Finish());

    Play({OnClickGuideIntroduce, CustomerEnterElevator, OnClickGuideMeshCollider, CustomerInPaying,
          ClickUpgradeBusiness});
    Restart();
    EXPECT_EQ(Step(), "BusinessUpgrade Click_Introduce_1");
}

// The list that the guest wants is passed over once, and the food that is given for it is given once.
TEST_F(TutorialsTest, AnOrderGoesOnBehindItsList)
{
    OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order));
    SetTime(start + 1); // somebody comes
    auto tutorials = AllTutorials();
    auto& order = *std::ranges::find(tutorials, GuideGroup::OrderGuide, &Tutorial::Group);
    order.CanEnter = {};
    const auto play = [&order](std::initializer_list<GuideTrigger> triggers)
    {
        GuideBase guide(order);
        guide.EnterBlock();
        for (const auto trigger : triggers)
            guide.ReceiveTrigger(trigger);
        return guide.CurrentDefineStep().StepName;
    };
    Write("OrderView", "PopUp");
    WindowControlUtil::ShowWindow(WindowID::OrderView);
    EXPECT_EQ(play({OnClickGuideIntroduce, ClickOrderBtn}), "Introduce_2");
    WindowControlUtil::CloseWindow(WindowID::OrderView);
    EXPECT_EQ(play({}), "Click_3");
    EXPECT_EQ(play({BuyFoodInKitchen}), "Drag_1");
    EXPECT_EQ(play({}), "Drag_1");

    auto& kitchen = managers.FoodDataManager();
    while (!kitchen.Foods().All().empty())
        kitchen.RemoveFood(OwnFoodModel(kitchen.Foods().All().front()));
    EXPECT_EQ(play({}), "Introduce_3") << "a helper has merged the food";

    auto& orders = managers.OrderManager();
    while (orders.InOrdering())
    {
        const auto isOpen = [](const auto& food) { return !food.second.IsCompleted(); };
        const int level = std::ranges::find_if(orders.OrderFoods(), isOpen)->second.Level;
        kitchen.AddDebugFood(level);
        ASSERT_TRUE(orders.TryPackageFood(level));
    }
    play({});
    EXPECT_TRUE(GuideDataManager::Instance().CurGroupIsFinished(GuideGroup::OrderGuide)) << "nothing is left to finish";
}

// Whoever waits at the counter when the tutorial goes on.
TEST_F(TutorialsTest, TheGuestWantsTheFoodThatIsTaught)
{
    OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order));
    managers.FoodDataManager().AddDebugFood(9);
    SetTime(start + 1); // somebody comes
    const int taught = managers.FoodDataManager().BuyFoodConfigModel().FoodLevel;
    for (const int packed : {0, 1})
    {
        Reload();
        MapSaves().OrderFoodSaveString.SetJson(Dictionary<std::string, OrderFoodModel>{
            {"9", {9, 0, 1}}, {std::to_string(taught), {taught, packed, packed}}});
        Reload();
        EXPECT_FALSE(managers.OrderManager().CanPackagedFood(taught));
        Announcements heard({MessageName::OrderFoodNumChange});
        auto tutorials = AllTutorials();
        std::ranges::find(tutorials, GuideGroup::OrderGuide, &Tutorial::Group)->Enter();
        EXPECT_TRUE(managers.OrderManager().CanPackagedFood(taught));
        EXPECT_EQ(heard.Take().size(), 1);
    }
}

// However many come while the player is away from it.
TEST_F(TutorialsTest, TheNextGuestWantsItToo)
{
    OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order));
    managers.FoodDataManager().AddDebugFood(9);
    for (const auto& tutorial : AllTutorials())
    {
        if (tutorial.Group != GuideGroup::OrderGuide)
            GuideDataManager::Instance().SaveGroupFinished(tutorial.Group);
    }
    Restart();
    SetTime(start + 1);
    KitchenViewUtil::ShowKitchen();
    EXPECT_EQ(Play({OrderBegin}), "OrderGuide Introduce_1");
    for (int guest = 1; guest < 10; ++guest)
    {
        SetTime(start + guest * 20'000);
        EXPECT_TRUE(managers.OrderManager().CanPackagedFood(managers.FoodDataManager().BuyFoodConfigModel().FoodLevel));
    }
    KitchenViewUtil::CloseKitchen();
}

TEST_F(TutorialsTest, WaitsUntilNothingElseIsOpen)
{
    Reload();
    managers.CustomerManager().AddBiCustomer(BusinessType::Hall, 2, 2);
    WindowControlUtil::CloseAllWindows();
    WindowControlUtil::ShowWindow(WindowID::MainView);
    WindowControlUtil::ShowWindow(WindowID::SettingView);
    StartTutorials();
    Guides().CheckGuide(true);
    EXPECT_EQ(Step(), "none");
    WindowControlUtil::ShowWindow(WindowID::FoodUnlockView); // as soon as there is time for it
    WindowControlUtil::CloseWindow(WindowID::SettingView);
    EXPECT_EQ(Step(), "none");
    WindowControlUtil::CloseAllWindows();
    WindowControlUtil::ShowWindow(WindowID::MainView);
    Guides().CheckGuide(false);
    EXPECT_EQ(Step(), "CustomerAction Introduce_Customer_1");
}

// Two equal foods are needed, and paid for, whatever became of those that were there.
TEST_F(TutorialsTest, CooksWithWhateverIsThere)
{
    auto& kitchen = managers.FoodDataManager();
    while (!kitchen.Foods().All().empty())
        kitchen.RemoveFood(OwnFoodModel(kitchen.Foods().All().front()));
    Guides().GiveUp();
    Guides().GiveUp();
    EXPECT_EQ(Play({KitchenFoodBegin, OnClickGuideIntroduce, EnterKitchen}), "KitchenFood Click_2");
    EXPECT_TRUE(kitchen.BuyFood());
    EXPECT_EQ(Step(), "KitchenFood Click_2");
    EXPECT_TRUE(kitchen.BuyFood());
    EXPECT_EQ(Step(), "KitchenFood Drag_1");
    Guides().GiveUp(); // as when there is nothing to merge
    EXPECT_TRUE(Guides().GuideGroupIsFinished(GuideGroup::KitchenFood));
}

// However often the player starts anew.
TEST_F(TutorialsTest, PaysForThePromotionOnce)
{
    OpenFourthFloor({GuideGroup::DirectorGuide});
    EXPECT_EQ(Step(), "DirectorGuide Click_1");
    const auto promised = saved.PromisedRewards.Get();
    EXPECT_EQ(PromisedRewards::Instance().All().size(), 1); // in one window, with one sentence
    Restart();
    EXPECT_EQ(Step(), "none"); // until the gift is taken
    EXPECT_EQ(saved.PromisedRewards.Get(), promised);
}

// The box was opened in the shop, and the staff is one tap away from there.
TEST_F(TutorialsTest, PaysForThePromotionInTheShop)
{
    OpenFourthFloor({GuideGroup::DirectorGuide, GuideGroup::OpenBoxGuide});
    EXPECT_EQ(Play({OnClickGuideIntroduce, ClickShopBtn}), "OpenBoxGuide Click_2");
    WindowControlUtil::ShowWindow(WindowID::ShopView);
    Play({ClickFreeDirectorBoxBtn, CloseOpenBoxView, OnClickGuideIntroduce});
    EXPECT_EQ(Step(), "DirectorGuide Click_1");
}

// A tutorial that can't go on leaves the player alone until the next start.
TEST_F(TutorialsTest, NeverLocksThePlayerOut)
{
    Guides().GiveUp();
    EXPECT_TRUE(Guides().CanClickBtn());
    EXPECT_EQ(Step(), "BusinessUpgrade Click_1");
    Guides().GiveUp();
    EXPECT_EQ(ReachMilestone(), "GetTaskReward Introduce_t_1");
    Restart();
    EXPECT_EQ(Step(), "BusinessUpgrade Click_1");
}

// Nor does one whose button leads to another town: it would wait for him at each return.
TEST_F(TutorialsTest, NeverSendsThePlayerAwayTwice)
{
    for (const auto& tutorial : AllTutorials())
    {
        if (tutorial.Group != GuideGroup::EventOpen)
            GuideDataManager::Instance().SaveGroupFinished(tutorial.Group);
    }
    OpenUpTo(Features::Instance().OpeningBusiness(Feature::Event));
    Restart();
    EXPECT_EQ(Play({OnClickGuideIntroduce, OnClickGuideIntroduce}), "EventOpen Click_1");
    WindowControlUtil::CloseAllWindows();
    WindowControlUtil::ShowWindow(WindowID::MainView);
    Guides().CheckGuide(true);
    EXPECT_EQ(Step(), "none");

    // Whoever has been at the festival before is not led there at all.
    saved.EnteredEvent.Set(true);
    Restart();
    EXPECT_EQ(Step(), "none");
}

// Whatever the shop has shown him already, the rest of the first hour comes.
TEST_F(TutorialsTest, WhoOpensBoxesAloneIsNotTaughtIt)
{
    OpenFourthFloor({GuideGroup::DirectorGuide, GuideGroup::OpenBoxGuide});
    EXPECT_EQ(Step(), "OpenBoxGuide Introduce_1");
    while (FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::DeBox))
        FreeTimesManager::Instance().AddFreeFrequency(FreeTimesType::DeBox);
    Restart();
    EXPECT_EQ(Step(), "DirectorGuide Click_1");
}

TEST_F(TutorialsTest, WhoHasPlayedBeforeKnowsTheFirstOnes)
{
    saved.GuideVersion.Set("0.9");
    Restart();
    EXPECT_TRUE(Guides().GuideGroupIsFinished(GuideGroup::OpenBoxGuide));
    EXPECT_FALSE(Guides().GuideGroupIsFinished(GuideGroup::RankOpen));
}

// Each as often as it was added.
TEST_F(TutorialsTest, FeaturesHearTriggersToo)
{
    struct Feature
    {
        void Hear(GuideTrigger) { ++heard; }
        int heard = 0;
    } first, second;
    auto& triggers = GuideEventListener::Instance();
    triggers.AddListener<&Feature::Hear>(MergeFood, first);
    triggers.AddListener<&Feature::Hear>(MergeFood, first);
    triggers.AddListener<&Feature::Hear>(MergeFood, second);
    Play({MergeFood, BuyFoodInKitchen});
    EXPECT_EQ(std::pair(first.heard, second.heard), std::pair(2, 1));
    triggers.RemoveListener<&Feature::Hear>(MergeFood, first);
    triggers.RemoveListener<&Feature::Hear>(MergeFood, second);
    triggers.RemoveListener<&Feature::Hear>(BuyFoodInKitchen, second);
    Play({MergeFood});
    EXPECT_EQ(std::pair(first.heard, second.heard), std::pair(3, 1));
    triggers.RemoveListener<&Feature::Hear>(MergeFood, first);
}

TEST_F(TutorialsTest, IntroducesAWindowOnce)
{
    saved.GuideVersion.Set("0.9"); // who knows the first ones
    Restart();
    EXPECT_EQ(Step(), "none");
    EXPECT_EQ(Play({EnterRankView}), "RankOpen Introduce_1");
    EXPECT_EQ(Play({EnterRandomBoxView}), "RankOpen Introduce_1"); // one at a time
    EXPECT_EQ(Play({OnClickGuideIntroduce}), "RankOpen Introduce_2");
    EXPECT_EQ(Play({OnClickGuideIntroduce}), "none");
    EXPECT_EQ(Play({EnterRankView}), "none");
}

} // namespace

} // namespace game
