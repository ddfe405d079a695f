// Draws the cards of a box. They are of directors whom the player can meet on the map in play. Those of open businesses
// come most often when the player has them already, those of the hall and the elevator least often.
//
// A box says how many directors are in it, how many cards of each, and how many cards in all: "4:2|8:20", or "4:5:20"
// with the same number of each. Of several such texts, joined by "#", one is drawn.
#pragma once

#include <string>
#include <vector>

#include "config/ShopRecords.h"
#include "game/rewards/PromisedRewards.h"

namespace game
{

// What the window needs in which a box is opened.
struct OpenedBox
{
    std::string BoxId;
    PromisedReward Cards;
};

namespace ShopBoxRewardUtil
{

// Draws, and opens the window that shows the cards one by one and gives them to the player. They are promised (see
// PromisedRewards) in the order in which they come out.
void GetShopBoxReward(const ShopBoxConfigModel& box);
void GetShopBoxGuideReward(); // the box of the tutorial, which always holds the same
int GuideCardNum();           // in it

std::vector<RewardModel> GetShopBoxRewardList(const ShopBoxConfigModel& box);

bool IsKnown(const RewardModel& card); // the player has the director already

// One of those directors, each with the same chance.
int GetRandomDirectorRewardId();

} // namespace ShopBoxRewardUtil

} // namespace game
