/*
 * Fills boxes with director cards and opens their window. GetDrawCardList collects the directors
 * of the current scene with their weights, Draw reads the box's text, and GetShopBoxRewardList
 * picks directors and shares out the cards. Open then promises the cards and hands the promise to
 * the window. GetShopBoxRewardList by itself promises nothing, so a caller can use it just to see
 * a draw.
 */
#include "game/shop/ShopBoxRewardUtil.h"

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "engine/core/Text.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/numbers/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/collections/CardManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemedBusiness.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game::ShopBoxRewardUtil
{

namespace
{

// A director's card: its id in rewards, and how easily it is drawn.
using Card = RandomBody;

int WeightOf(BusinessType floor, bool isOwned)
{
    return BusinessTypeUtil::IsBuildingType(floor) ? 1 : isOwned ? 4 : 2;
}

std::vector<Card> GetDrawCardList()
{
    auto& managers = Managers();
    std::vector<Card> cards;
    for (const auto floor : CardManager::TotalBiIds(LiveGame::Instance().CurrentSceneId()))
    {
        // Floors that are still locked have no cards in the draw; building types are let in
        // without this check.
        if (!BusinessTypeUtil::IsBuildingType(floor) && !managers.BiDataManager().BiUnlocked(static_cast<int>(floor)))
            continue;
        const ThemedBusiness business(floor);
        const auto& directors = managers.CardManager().DirectorController(business.Theme);
        const int id = ConvertUtils::Str2Int(directors.GetCoIdFromBiType(business.Type));
        // The theme is packed into the thousands: id 7 in theme 2 becomes 2007. IsKnown hands such
        // ids to ThemedBusiness::OfDirector, so both must agree on the form.
        cards.push_back(
            {WeightOf(floor, directors.IsUnlock(business.Type)), 1000 * static_cast<int>(business.Theme) + id});
    }
    return cards;
}

struct Contents
{
    int kinds, least, most, total;
};

Contents Draw(std::string_view boxInfo)
{
    // Copied into a string of its own because the brackets are erased from it.
    std::string option(RandomUtil::GetRandomT(engine::Split(boxInfo, '#')));
    std::erase_if(option, [](char sign) { return sign == '[' || sign == ']'; });
    const auto fields = engine::Split(option, ':');
    const auto amounts = engine::Split(fields.at(1), '|');
    // "4:2|8:20" gives 4 kinds, 2 to 8 cards each, 20 in all. In "4:5:20" the amounts have one
    // part, which is front and back at once, so least and most are both 5. A text with too few
    // fields throws at at().
    return {ConvertUtils::Str2Int(fields[0]), ConvertUtils::Str2Int(amounts.front()),
            ConvertUtils::Str2Int(amounts.back()), ConvertUtils::Str2Int(fields.at(2))};
}

// There are not enough directors yet: all of them share the cards.
void ShareAll(std::vector<RewardModel>& rewards, int total)
{
    // Replaces the amounts set before, so the box's least and most don't count. 20 cards among 3
    // directors make 6, 6 and 8, as the last takes the remainder. There must be at least one
    // reward to divide by.
    const int count = static_cast<int>(rewards.size());
    for (auto& reward : rewards)
        reward.Num = total / count;
    rewards.back().Num += total % count;
}

// One card at a time, to somebody who has room.
void Spread(std::vector<RewardModel>& rewards, int cards, int most)
{
    // These point into rewards, which must not grow or shrink while they are in use.
    std::vector<RewardModel*> open;
    for (auto& reward : rewards)
    {
        if (reward.Num < most)
            open.push_back(&reward);
    }
    // Ends early when everybody is full; cards left over then are given to nobody.
    for (; cards > 0 && !open.empty(); --cards)
    {
        const auto lucky = open.begin() + RandomUtil::GetRandom(static_cast<int>(open.size()));
        if (++(*lucky)->Num >= most)
            open.erase(lucky);
    }
}

std::vector<RewardModel> GuideCards()
{
    return RewardInfoUtil::GetRewardModelList(CsvConfigManager::Instance().CommonConfig().GiftConfig.BoxGuide);
}

void Open(const std::string& box, std::vector<RewardModel> cards)
{
    if (cards.empty())
        return;
    // The cards are promised before the window opens, and it gets the promise rather than a bare
    // list.
    WindowControlUtil::ShowWindow(WindowID::OpenBoxView, OpenedBox{box, PromisedRewards::Instance().Keep(
                                                                            std::move(cards), RewardPlace::Indival)});
}

} // namespace

void GetShopBoxReward(const ShopBoxConfigModel& box)
{
    Open(box.BoxId, GetShopBoxRewardList(box));
}

void GetShopBoxGuideReward()
{
    Open(CsvConfigManager::Instance().ShopBoxConfigDic().at(BoxType::DirectorBox).front().BoxId, GuideCards());
}

int GuideCardNum()
{
    int number = 0;
    for (const auto& card : GuideCards())
        number += static_cast<int>(card.Num);
    return number;
}

std::vector<RewardModel> GetShopBoxRewardList(const ShopBoxConfigModel& box)
{
    std::vector<RewardModel> rewards;
    if (box.BoxInfo.empty())
        return rewards;
    const auto contents = Draw(box.BoxInfo);
    const auto add = [&](int id)
    { rewards.push_back({.Type = RewardType::Director, .Id = id, .Num = static_cast<double>(contents.least)}); };

    auto cards = GetDrawCardList();
    // With 3 directors for 4 kinds, every one of them is in the box, and no weights are used.
    if (static_cast<int>(cards.size()) < contents.kinds)
    {
        for (const auto& card : cards)
            add(card.Number);
        ShareAll(rewards, contents.total);
        return rewards;
    }
    for (int kind = 0; kind < contents.kinds && !cards.empty(); ++kind)
    {
        const int id = RandomUtil::GetRandomNumberByWeight(cards);
        // A drawn director leaves the list, so no one comes twice in a box and the weights count
        // among those left.
        std::erase_if(cards, [id](const Card& card) { return card.Number == id; });
        add(id);
    }
    // Each has the least already, so only the rest is spread: "4:2|8:20" leaves 20 - 4 * 2 = 12
    // cards, given singly up to 8 each.
    Spread(rewards, contents.total - contents.kinds * contents.least, contents.most);
    return rewards;
}

bool IsKnown(const RewardModel& card)
{
    const auto director = ThemedBusiness::OfDirector(card.Id);
    return Managers().CardManager().DirectorController(director.Theme).IsUnlock(director.Type);
}

int GetRandomDirectorRewardId()
{
    return RandomUtil::GetRandomT(GetDrawCardList()).Number;
}

} // namespace game::ShopBoxRewardUtil
