// What must hold in the tables that all maps share: mascots, shop, wheels, daily tasks, orders, boxes.
#include <algorithm>
#include <charconv>
#include <set>

#include <fmt/format.h>

#include "config/TaskRecords.h"
#include "engine/core/Text.h"
#include "Rules.h"

namespace tables
{

namespace
{

using Row = Rules::Row;

// Checks the shared tables subject by subject and leaves what it finds in the caller's Rules. A
// failed Must doesn't stop a check, so code after it that relies on the rule needs its own guard.
// Rewards are mostly dereferenced without a test, which holds only while every reward cell is
// known to parse before these checks run.
class SharedRules
{
public:
    explicit SharedRules(Rules& allRules) : rules(allRules) {}

    // No part uses results of another, so the order only decides in which order the problems are
    // listed.
    void Check()
    {
        CheckMascots();
        CheckShop();
        CheckWheels();
        CheckDaily();
        CheckOrders();
        CheckCommon();
    }

private:
    // Every mascot needs its levels in a second table. The levels are looked up by number here,
    // and their own order and growth are left to CheckFiveLevels.
    void CheckMascots()
    {
        rules.Each("Common/Wonder_basic_data",
                   [&](const Row& row)
                   {
                       const BusinessType target{row.Whole("effect_target")};
                       // RewardProblem accepts universalMascot without looking it up, so a real
                       // mascot with that number could not be told from it.
                       row.Must(row.Whole("wonder_id") != universalMascot && row.Text("wonder_id").size() == 3,
                                "a mascot's number has three digits and is not 500");
                       row.Must(target == BusinessType::Bi_1 || game::BusinessTypeUtil::IsBuildingType(target),
                                "acts on 1, -1 or -2");
                       row.Must(row.Whole("wonder_rare") >= 1 && row.Whole("wonder_rare") <= 3, "rarity is 1, 2 or 3");
                       row.Must(rules.Holds("Common/Wonder_Quality", "wonder_id", row.Whole("wonder_id")),
                                "has no levels");
                   });
        rules.CheckFiveLevels("Common/Wonder_Quality", "wonder_id", "wonder_level", "wonder_value", "levelup_wonder");
    }

    void CheckShop()
    {
        rules.Each("Common/Shop_Box",
                   [&](const Row& row)
                   {
                       row.Must(row.Whole("box_type") == 2 || row.Whole("box_type") == 3,
                                "2 is a box of floors, 3 one of staff");
                       // Whole division drops the last four digits, so this takes 20000 to 29999.
                       row.Must(row.Whole("box_ID") / 10000 == 2, "a box is numbered 2xxxx");
                       // A box counts as first when the row above has another type. Rows of a type
                       // must therefore stay together: with types 2, 2, 3, 3 the first and third
                       // rows are free, and a type that came back further down would need another
                       // free box.
                       const bool isFirst = row.IsFirst() || row.Before().Whole("box_type") != row.Whole("box_type");
                       row.Must(isFirst ? row.Whole("price") == 0 : row.Whole("price") > 0,
                                "the first box of a type is free, the others are not");
                       // The cell may list several options, parted by #. Each one has to give
                       // exactly card_num cards by itself.
                       for (const auto& option : engine::Split<std::string>(row.Text("box_info"), '#'))
                           row.Must(BoxCanBeDrawn(option, row.Whole("card_num")),
                                    "box_info is kinds:least|most:cards, and the cards must fit into the kinds");
                   });
        CheckProps("Common/Shop_Income_Prop", 30000);
        CheckProps("Common/Shop_Skip_Prop", 40000);
        rules.Each("Common/Shop_Income_Prop",
                   [](const Row& row)
                   {
                       // Comparing doubles exactly is fine here, since equal texts parse to equal
                       // values. The first row is compared with itself and passes.
                       row.Must(row.Number("cash_bonus") == row.table.Number(0, "cash_bonus") &&
                                    row.Number("kitchen_bonus") == row.table.Number(0, "kitchen_bonus"),
                                "only the first row's bonus ever counts, so all rows show the same");
                   });
        rules.Must(rules.Holds("Common/Shop_Box", "box_ID", 20001), "Common/Shop_Box", "box 20001 is missing");
        CheckOffers();
    }

    // An offer row names its contents in one cell, parted by semicolons, and all three parts must
    // be of the Prop type, which covers boxes as well.
    void CheckOffers()
    {
        const std::string place = "Common/Limit_Offer";
        rules.Must(rules.Of(place).rows.size() == 4, place, "there are pictures for the first offer and three others");
        rules.Each(place,
                   [](const Row& row)
                   {
                       row.Must(row.Whole("ID") == row.Position() && row.Whole("price") > 0,
                                "offers count from 1 and have a price");
                       const auto things = engine::Split<std::string>(row.Text("reward_info"), ';');
                       // The count is tested first, so a list of the wrong length is reported
                       // without its entries being read.
                       row.Must(things.size() == 3 &&
                                    std::ranges::all_of(things, [](const std::string& thing)
                                                        { return ReadReward(thing)->Type == RewardType::Prop; }),
                                "an offer is three boxes or props, whose price the shop knows");
                   });
    }

    // Tells whether `cards` can be dealt out so that each kind gets an amount within the range.
    // End lies one past the greatest amount. With 3 kinds, Least 2 and End 5, each kind gets 2 to
    // 4 cards, so totals from 6 to 12 fit and 13 does not.
    static bool BoxCanBeDrawn(std::string_view option, int cards)
    {
        const auto parts = engine::Split<std::string>(option, ':');
        if (parts.size() != 3)
            return false;
        // A count that can't be read becomes 0 and then fails the test for at least one kind.
        const int kinds = engine::ParseNumber<int>(parts[0]).value_or(0);
        const int total = engine::ParseNumber<int>(parts[2]).value_or(0);
        const auto amount = ReadAmount(parts[1]);
        return amount && kinds >= 1 && total == cards && kinds * amount->Least <= total &&
               kinds * (amount->End - 1) >= total;
    }

    // `group` is the number just before the first prop: with 30000 the three rows must be 30001,
    // 30002 and 30003. As the row's position enters both ID and prop_ID, rows can't be swapped or
    // left out without a problem.
    void CheckProps(const std::string& place, int group)
    {
        rules.Must(rules.Of(place).rows.size() == 3, place, "there are pictures and scenes for three props");
        rules.Each(place,
                   [&](const Row& row)
                   {
                       row.Must(row.Whole("ID") == row.Position() && row.Whole("prop_ID") == group + row.Position(),
                                fmt::format("props are numbered 1 to 3 and {} to {}", group + 1, group + 3));
                       row.Must(row.IsFirst() ? row.Whole("price") == 0 : row.Whole("price") > 0,
                                "the first prop is free, the others are not");
                   });
    }

    void CheckWheels()
    {
        // The loop makes real strings of the literals because each Row keeps a reference to the
        // place, which must outlive the call to Each.
        for (const std::string place : {"Common/Spin_data", "Common/Gold_spin_data"})
        {
            rules.Must(rules.Of(place).rows.size() == 6, place, "a wheel has six places");
            rules.Each(place,
                       [&](const Row& row)
                       {
                           row.Must(row.Whole("ID") == row.Position(), "places count from 1");
                           row.Must(row.Whole("weight") > 0, "every place must be possible");
                       });
        }
        rules.Each("Common/Gold_spin_data",
                   [](const Row& row)
                   {
                       // The amount of a time reward is in seconds, so a turn may bring at most
                       // twelve seconds' worth of cash.
                       const auto reward = *ReadReward(row.Text("spin_info"));
                       row.Must(reward.Is(RewardType::Currency, CurrencyType::Cash) && reward.IsTimeValue &&
                                    reward.Amount.Least <= 12,
                                "this wheel turns free of charge without end, so it must earn less than the building");
                   });
    }

    void CheckDaily()
    {
        rules.Each("Common/Daily_Bonus",
                   [](const Row& row)
                   {
                       row.Must(row.Whole("time") == row.Position(), "days count from 1");
                       const auto rewards = engine::Split<std::string>(row.Text("subscribe_bonus_info"), ';');
                       // Together with the seven rows demanded below, this means one reward on
                       // each of days 1 to 6 and two on day 7.
                       row.Must(rewards.size() == (row.IsLast() ? 2U : 1U), "one reward a day, and two on the last");
                       for (const auto& reward : rewards)
                           row.Must(!ReadReward(reward)->IsTimeValue && ReadReward(reward)->Amount.IsOne(),
                                    "the calendar can only show plain amounts");
                   });
        rules.Must(rules.Of("Common/Daily_Bonus").rows.size() == 7, "Common/Daily_Bonus",
                   "the calendar shows seven days");

        // Lives outside the lambda so that it remembers the kinds of earlier rows. A second task
        // of the same kind fails to insert and is reported.
        std::set<int> kinds;
        rules.Each("Common/active_task",
                   [&](const Row& row)
                   {
                       const int kind = row.Whole("daily_task_type");
                       row.Must(row.Whole("daily_task_ID") == row.Position(), "tasks count from 1");
                       // NamesOf gives an empty name for a number that the enum doesn't have,
                       // which is how an unknown kind shows.
                       row.Must(kinds.insert(kind).second && !NamesOf(game::DailyTaskType{}).Name(kind).empty(),
                                "one task for each kind that the game knows");
                       row.Must(row.Whole("parametr") > 0 && row.Whole("active_score") > 0,
                                "must ask for something and be worth it");
                       const auto reward = ReadReward(row.Text("daily_task_reward"))->Type;
                       row.Must(reward == RewardType::Currency || reward == RewardType::Prop,
                                "the list can only show currencies and props");
                   });
        CheckScores("Common/active_score_daily", "daily_active_score");
        CheckScores("Common/active_score_week", "week_active_score");
        // The rate is one less than the row's position. With the six rows demanded next, that
        // gives exactly 0 to 5.
        rules.Each("Common/active_score_daily",
                   [](const Row& row) { row.Must(row.Whole("rate") == row.Position() - 1, "grades run from 0 to 5"); });
        rules.Must(rules.Of("Common/active_score_daily").rows.size() == 6, "Common/active_score_daily",
                   "there are six grades");
        rules.Must(rules.Of("Common/active_score_week").rows.size() == 4, "Common/active_score_week",
                   "there are places for four prizes");
    }

    // Serves the daily and the weekly table, whose columns differ only by prefix. The rewards are
    // read from the column named after the score with "_reward" added, so daily_active_score goes
    // with daily_active_score_reward.
    void CheckScores(const std::string& place, const std::string& score)
    {
        rules.Each(place,
                   [&](const Row& row)
                   {
                       row.Must(row.Whole("ID") == row.Position(), "steps count from 1");
                       // Scores must rise strictly, and the first must be above 0, so no step is
                       // reached without any score and no two steps fall together.
                       row.Must(row.Whole(score) > (row.IsFirst() ? 0 : row.Before().Whole(score)),
                                "each step needs a higher score");
                       for (const auto& text : engine::Split<std::string>(row.Text(score + "_reward"), ';'))
                       {
                           const auto reward = *ReadReward(text);
                           row.Must(reward.Type == RewardType::Prop ||
                                        reward.Is(RewardType::Currency, CurrencyType::Diamond),
                                    "the strip can only show diamonds and props");
                       }
                   });
    }

    // Orders ask for foods that can still be made, on every map with a kitchen and whatever the best food is.
    void CheckOrders()
    {
        // Collects every best food for which at least one order can be drawn. It is filled row by
        // row and compared with the full range after the last row.
        std::set<int> served;
        rules.Each(
            "Common/Order_Takeout",
            [&](const Row& row)
            {
                // Numbers skips the brackets and separators, so "[3:5]" gives 3 and 5, and
                // "[1#2:2#3]" gives the pairs 1, 2 and 2, 3: two pieces of the food one below the
                // best, three of the food two below.
                const auto range = Numbers(row.Text("food_max_level"));
                const auto order = Numbers(row.Text("order"));
                row.Must(range.size() == 2 && range[0] >= 1 && range[0] <= range[1], "food_max_level is [least:most]");
                row.Must(!order.empty() && order.size() % 2 == 0, "order is [levels below the best#pieces], repeated");
                // Must has only noted the problem. Without this return the loops would index past
                // the end of a short range or an odd list.
                if (range.size() != 2 || order.size() % 2 != 0)
                    return;
                // Tries each best food that the row allows. With a range of 2 to 4 and a food two
                // levels below the best, best food 2 asks for food 0 and is reported, while 3 and
                // 4 ask for foods 1 and 2.
                for (int best = range[0]; best <= range[1]; ++best)
                    for (std::size_t group = 0; group < order.size(); group += 2)
                        row.Must(order[group + 1] > 0 && CanBeMade(best, best - order[group]),
                                 fmt::format("with best food {} this asks for food {}, which cannot be made", best,
                                             best - order[group]));
                // A row without weight is never drawn, so it can't count as an order for its best
                // foods, though its foods are checked all the same.
                for (int best = range[0]; row.Whole("weight") > 0 && best <= range[1]; ++best)
                    served.insert(best);
            });
        // Best foods run from 1 to the number of floors of the first town, and each needs an
        // order, or there would be nothing to draw for it.
        for (int best = 1; best <= towns[0].Floors; ++best)
            rules.Must(served.contains(best), "Common/Order_Takeout", fmt::format("no order for best food {}", best));

        const auto& rewards = rules.Of("Common/Order_Reward");
        // The setting is read as a double and throws if it is missing, so it must be in
        // Common/Main_Parameter.
        rules.Must(static_cast<int>(rewards.rows.size()) >= SettingNumber(rules.all, "order_max_times"),
                   "Common/Order_Reward", "needs a row for each rewarded order of a day");
        rules.Each("Common/Order_Reward",
                   [](const Row& row)
                   {
                       const auto entries = engine::Split<std::string>(row.Text("order_reward"), ';');
                       // The position decides the currency. The count comes first in the condition
                       // because entries[1] must exist before it is read.
                       row.Must(entries.size() == 2 &&
                                    ReadReward(entries[0])->Is(RewardType::Currency, CurrencyType::Cash) &&
                                    ReadReward(entries[1])->Is(RewardType::Currency, CurrencyType::Diamond),
                                "cash first, then diamonds");
                   });
    }

    // Picks all whole numbers out of a text and ignores what lies between them. A minus sign
    // directly before a digit belongs to the number, so "1-3" gives 1 and -3.
    static std::vector<int> Numbers(std::string_view text)
    {
        std::vector<int> numbers;
        for (const char* at = text.data(); at < text.data() + text.size();)
        {
            int number = 0;
            const auto [stop, error] = std::from_chars(at, text.data() + text.size(), number);
            if (error == std::errc{})
                numbers.push_back(number);
            // On a character that starts no number from_chars stays where it is, so one step
            // forward is forced to keep the loop from hanging. A number too large for int is
            // passed over as a whole and left out.
            at = std::max(stop, at + 1);
        }
        return numbers;
    }

    // On every map with a kitchen.
    bool CanBeMade(int best, int asked) const
    {
        // Row 0 of a kitchen table belongs to best food 1.
        const auto row = static_cast<std::size_t>(best - 1);
        const auto knows = [&](const Town& map)
        {
            if (map.IsFestival())
                return true;
            const auto& board = rules.Of(fmt::format("{}/kitchen_Data", map.Number()));
            // The row's buy_food_level is the lowest food that may be asked for: if it is 3, foods
            // 1 and 2 fail. A map whose table ends before this best food sets no limit.
            return row >= board.rows.size() || asked >= board.Whole(row, "buy_food_level");
        };
        // One map that can't make the food is enough to refuse it, since the orders are shared by
        // all of them. Festivals are left out by `knows`.
        return asked >= 1 && std::ranges::all_of(towns, knows);
    }

    void CheckCommon()
    {
        rules.Each("Common/Real_Customer_Num",
                   [](const Row& row)
                   {
                       row.Must(row.Whole("real_customer_num") >= 1, "a figure stands for somebody");
                       // The first row must start at 1 or below so that the lowest level has a
                       // figure. After it the levels rise strictly, so none appears twice.
                       row.Must(row.IsFirst() ? row.Whole("business_level") <= 1
                                              : row.Whole("business_level") > row.Before().Whole("business_level"),
                                "levels rise from 1");
                   });
        rules.Each("Common/Random_Reward",
                   [](const Row& row)
                   {
                       const auto reward = *ReadReward(row.Text("reward_info"));
                       row.Must(reward.Type == RewardType::Currency, "a box on the screen can only show currencies");
                       // Only the first row is bound to cash; the others may pay any currency.
                       row.Must(!row.IsFirst() || reward.Is(RewardType::Currency, CurrencyType::Cash),
                                "the first row stands in when nothing can be drawn: cash");
                       row.Must(row.Whole("random_type") == 1 || row.Whole("random_type") == 2, "1 paid, 2 free");
                   });

        // The greatest power of 1000 used in any table, found under all the column names that hold
        // such powers. Starting from 0 keeps the rule meaningful even if no table has one.
        int largest = 0;
        for (const auto& [place, table] : rules.all)
            for (const auto* column : {"units", "units1", "units2", "units3", "unit"})
                for (std::size_t row = 0; table.Has(column) && row < table.rows.size(); ++row)
                    largest = std::max(largest, table.Whole(row, column));
        // Leaves spare units above the greatest amount in the tables: if that is 1000^10,
        // Common/Units needs at least 13 rows.
        rules.Must(static_cast<int>(rules.Of("Common/Units").rows.size()) > largest + 2, "Common/Units",
                   fmt::format("amounts reach 1000^{}, and players save up for them", largest));
    }

    Rules& rules;
};

} // namespace

// The checker lives only for this call. Its findings stay behind in rules.problems.
void CheckShared(Rules& rules)
{
    SharedRules(rules).Check();
}

} // namespace tables
