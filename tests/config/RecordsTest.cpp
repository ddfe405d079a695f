// What the rows of the tables mean.
#include "config/Tables.h"
#include "engine/core/Log.h"

namespace game
{

namespace
{

using Records = Tables;

void ExpectAmount(const BigNumber& amount, double number, int units)
{
    EXPECT_DOUBLE_EQ(amount.Number(), number);
    EXPECT_EQ(amount.Units(), units);
}

TEST_F(Records, BusinessLevels)
{
    Write("101/Business_Quality/Business4",
          "units1,extra,cost,food_price,units2,pay_time,milestone_state,decoration_level",
          "1,x,2500000,1500,0,0.5,1,3\n0,x,0,1,0,1,true,x");
    // The listener is in place only while the table is read, and the former one is back before the
    // checks.
    std::vector<std::string> log;
    const auto former = engine::SetLogListener([&](auto, auto line) { log.emplace_back(line); });
    const auto rows = config.BiDataInfoConfigList(SceneId::Event1, 4);
    engine::SetLogListener(former);

    // Each unit is a factor of 1000, so 2500000 with units 1 becomes 2500 with units 2.
    ExpectAmount(rows[0].CostNumber, 2500, 2);
    // The price is spread over the pay time: 1500 / 0.5 = 3000.
    ExpectAmount(rows[0].FoodPricePerSeconds(), 3000, 0);
    EXPECT_TRUE(rows[0].IsMilestone);
    // The word "true" does not count as a milestone, and as the log below has a single line, it
    // isn't reported either.
    EXPECT_FALSE(rows[1].IsMilestone);

    // A bad decoration costs only the decoration.
    EXPECT_EQ(rows[0].DecorationLevel, 3);
    EXPECT_EQ(rows[1].DecorationLevel, 0);
    ASSERT_EQ(log.size(), 1u);
    EXPECT_EQ(log[0], "CSV/101/Business_Quality/Business4, line 4: column decoration_level: 'x' is no number");
}

TEST_F(Records, HallAndElevator)
{
    Write("1/Receptionist_Data", "cost,units,person_num,interval_time,max_lib", "0.5,2,3,2.5,9");
    Write("1/Elevator_Data", "loading_speed,move_time", "4,2");
    const auto hall = config.HallDataConfigModelList().at(0);
    const auto elevator = config.ElevatorDataConfigList().at(0);
    // The number may be a fraction of its unit: 0.5 with units 2 is 0.5 * 1000 * 1000.
    ExpectAmount(hall.CostNumber, 500000, 0);
    EXPECT_EQ(hall.PersonOnceNum, 3);
    EXPECT_EQ(hall.CoolTime, 2.5);
    EXPECT_EQ(hall.Capacity, 9);
    EXPECT_EQ(elevator.LoadingSpeed, 4);
    EXPECT_EQ(elevator.OneFloorMoveTime, 2);
}

TEST_F(Records, Kitchen)
{
    Write("1/Food_Data", "price,units1,time,sell_price", "1.5,2,4,7");
    // A range, a single value that serves as both ends, and a range with a third part that is
    // ignored. The 7.5 is rounded to 8.
    Write("1/Kitchen_Drop_Food", "drop_food_time", "30|60\n45\n7.5|12|90");
    Write("1/Kitchen_Task", "kitchen_task_reward", "a;b;;c");
    Write("Common/Order_Takeout", "food_max_level", "[3:7]\n7:3:9");

    const auto food = config.FoodConfigModelList().at(0);
    ExpectAmount(food.ProfitNumber, 1500, 1);
    EXPECT_EQ(food.OnceProfitTime, 4);
    ExpectAmount(food.SellPrice, 7, 0);

    std::vector<std::pair<int, int>> durations;
    for (const auto& drop : config.DropFoodConfigList())
        durations.emplace_back(drop.DurationMin, drop.DurationMax);
    EXPECT_EQ(durations, (std::vector<std::pair<int, int>>{{30, 60}, {45, 45}, {8, 12}}));

    // The empty piece between two semicolons keeps its place, so the positions of the later ids
    // don't shift.
    EXPECT_EQ(config.KitchenTaskConfigList().at(0).RewardIds, (std::vector<std::string>{"a", "b", "", "c"}));

    const auto& orders = config.OrderConfigList();
    EXPECT_EQ(orders[0].MinLevel, 3);
    EXPECT_EQ(orders[0].MaxLevel, 7);
    // The brackets are optional, a third part is ignored, and the two levels are not put in order:
    // "7:3:9" has 3 as its maximum.
    EXPECT_EQ(orders[1].MaxLevel, 3);

    Write("1/Food_Data", "time", "0");
    // A new manager is needed, since config keeps the table it read above and would not see the
    // time of 0.
    EXPECT_THROW(CsvConfigManager().FoodConfigModelList(), std::runtime_error);
}

TEST_F(Records, RowsByKey)
{
    Write("Common/Shop_Box", "box_type,box_ID", "3,a\n2,b\n3,c");
    Write("1/Manager_basic_Data", "manager_id,effect_target", "b,-2\na,1\nb,-1");
    Write("1/Manager_Quality", "manager_id,manager_level,effect_value", "b,1,0.05\nb,2,0.1\na,1,0");
    Write("Common/Wonder_Quality", "wonder_id,wonder_value,levelup_wonder", "501,0.5,20");
    Write("Common/Real_Customer_Num", "business_level,real_customer_num", "1,2.5\n50,3.5");

    const auto& boxes = config.ShopBoxConfigDic();
    EXPECT_EQ(boxes.size(), 2u);
    // Rows with the same box type are gathered in file order, so the second box of type 3 is "c",
    // although a row of type 2 lies between.
    EXPECT_EQ(boxes.at(BoxType::DirectorBox).at(1).BoxId, "c");

    const auto directors = config.DirectorInfoConfigDic(); // the later row in the place of the earlier one
    ASSERT_EQ(directors.size(), 2u);
    // "b" keeps the first place that its earlier row gave it, but has the values of the later row,
    // whose target -1 is the hall.
    EXPECT_EQ(directors.front().first, "b");
    EXPECT_EQ(directors.front().second.EffectBiType, BusinessType::Hall);
    EXPECT_EQ(config.DirectorDataConfigDic().at("b").at(1).EffectValue, 0.1f);
    EXPECT_EQ(config.MascotDataConfigDic().at("501").at(0).CostCoNum, 20);
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    EXPECT_EQ(config.RealCustomerNumDic().at(1).CustomerNum, 2);
    EXPECT_EQ(config.RealCustomerNumDic().at(50).CustomerNum, 4);
}

TEST_F(Records, TasksHaveOneRowEach)
{
    Write("Common/active_task", "daily_task_ID,daily_task_type", "007,14\n8,15");
    const auto& tasks = config.DailyTaskConfigDic();
    // The id is read as a number before it becomes the key, so "007" is found under "7".
    EXPECT_EQ(engine::NameOf(tasks.at("7").TaskType), "FinishOrder");
    EXPECT_EQ(tasks.at("8").TaskType, DailyTaskType{15});

    Write("101/Stage_Goal", "stage_id,cash,unit", "1,2500,1\n2,5,2");
    ExpectAmount(config.GetEventTaskConfigDic(SceneId::Event1).at("1").TargetNumber, 2500, 1);
    Write("101/Stage_Goal", "stage_id", "1\n2\n1");
    EXPECT_EQ(FaultOf([] { CsvConfigManager().GetEventTaskConfigDic(SceneId::Event1); }),
              "CSV/101/Stage_Goal, line 5: has the key of an earlier row");
    Write("101/Stage_Goal", "cash", "5");
    EXPECT_EQ(FaultOf([] { CsvConfigManager().GetEventTaskConfigDic(SceneId::Event1); }),
              "CSV/101/Stage_Goal, line 3: has no id");
}

TEST_F(Records, MembersGetTheirOwnBonus)
{
    Write("Common/Daily_Bonus", "bonus_info,subscribe_bonus_info", "1:3:5,1:3:50");
    const auto& day = config.DailyBonusConfigList().at(0);
    EXPECT_EQ(day.CurBonusInfo(false), "1:3:5");
    EXPECT_EQ(day.CurBonusInfo(true), "1:3:50");
}

TEST_F(Records, CommonSettings)
{
    // The rows cover several rules at once: of two columns with the same name the first one
    // counts, a later row replaces an earlier one, names are case-sensitive, and unknown names do
    // no harm. Hence a spin cost of 6, not 5, 7 or 0.
    Write("Common/Main_Parameter", "value,config_name,value",
          "5,spin_cost,0\n6,spin_cost,0\n7,Spin_cost,0\n7200.9,offline_max_time,0\n1.5,speedup_hall_enter_buff,0\n"
          "300|600,randombox_appear_interval,0\n12,unlock_spin,0\n12#3#9,masoct_unlock,0\n7,unlock_map_tailand,0\n"
          "1:3:20|40,member_ship_reward_box,0\nwords,some_other,0");
    const auto& common = config.CommonConfig();
    EXPECT_EQ(common.SpinCost, 6);
    // A fraction is cut off here, not rounded: 7200.9 becomes 7200.
    EXPECT_EQ(common.OfflineConfig.MaxTime, 7200);
    EXPECT_EQ(common.SpeedUpConfig.HallEnterRate, 1.5f);
    EXPECT_EQ(common.RandomBoxConfig.IntervalString, "300|600");

    const auto opensWith = [](const UnlockLevelModel& level) { return std::pair(level.Scene, level.BiId); };
    EXPECT_EQ(opensWith(common.UnlockConfig.Spin), std::pair(SceneId::Main, 12));
    // "12#3#9" is business 12 in scene 3, and the third part is ignored. Without a scene, as in
    // "12", the main one is meant.
    EXPECT_EQ(opensWith(common.UnlockConfig.Mascot), std::pair(SceneId::Scene3, 12));
    // For a country the bare number means a business of another map: scene 3 opens with business 7
    // of scene 2.
    EXPECT_EQ(opensWith(common.UnlockConfig.Countries.at(SceneId::Scene3)), std::pair(SceneId::Scene2, 7));
    EXPECT_EQ(opensWith(common.UnlockConfig.Rank), std::pair(SceneId{}, 0));

    Write("2/Theme_Parameter", "config_name,value", "begining_cash,500\nbegining_coins,20.5");
    EXPECT_EQ(config.SceneConfigModel(SceneId::Scene2).StartCash, 500);
    EXPECT_EQ(config.SceneConfigModel(SceneId::Scene2).StartCoin, 20.5);
}

TEST(RewardTest, TextForm)
{
    // Both ";" and "|" separate rewards, and the empty piece between two separators is skipped,
    // which leaves four.
    const auto rewards = RewardInfoUtil::GetRewardModelList("1:2:60:0;3:301:5|5:1:7;;4:2");
    ASSERT_EQ(rewards.size(), 4u);
    EXPECT_EQ(rewards[0].Type, RewardType::Currency);
    EXPECT_EQ(rewards[0].Id, 2);
    // The first reward has a fourth part, which makes its number a time value; the second has
    // three parts and a plain number.
    EXPECT_TRUE(rewards[0].IsTimeValue);
    EXPECT_EQ(rewards[1].Num, 5);
    EXPECT_FALSE(rewards[1].IsTimeValue);
    // An unknown type, here 5, becomes the default type instead of a fault, whereas a number that
    // can't be read throws.
    EXPECT_EQ(rewards[2].Type, RewardType{});
    // With only two parts the id stays 0.
    EXPECT_EQ(rewards[3].Id, 0);
    EXPECT_THROW(RewardInfoUtil::GetRewardModel("1:3:many"), std::invalid_argument);
}

TEST(RewardTest, TextFormOfTheDailyBonus)
{
    const auto rewards = RewardInfoUtil::GetDailyBonusRewardList("1:3:20;[3:2:5:10]");
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards[0].Num, 20);
    EXPECT_EQ(rewards[1].Type, RewardType::Director);
    // In brackets the first number is the id, the rest is kept as the box's text, and its last
    // number is the amount. Without a rest, as in "[3]", the call throws.
    EXPECT_EQ(rewards[1].Id, 3);
    EXPECT_EQ(rewards[1].Num, 10);
    EXPECT_EQ(rewards[1].BoxInfo, "2:5:10");
    EXPECT_THROW(RewardInfoUtil::GetDailyBonusRewardModel("[3]"), std::exception);

    EXPECT_EQ(RewardInfoUtil::RewardCurrencyType("1:3:10"), 3);
    EXPECT_EQ(RewardInfoUtil::RewardCurrencyType("1"), 1);
}

TEST(RewardTest, AKeptRewardIsDrawnOnce)
{
    KeptReward reward;
    // The amount is a range so wide that drawing again would hardly give the same number by
    // chance.
    reward.RewardInfo = "1:3:0|1000000";
    const auto num = reward.RewardModel().Num;
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(reward.RewardModel().Num, num);
}

} // namespace

} // namespace game
