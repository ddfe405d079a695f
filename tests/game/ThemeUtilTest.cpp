// Which drawings, figures and texts stand for what, and that the content has all of them.
#include "ui/look/ThemeUtil.h"

#include "config/CsvConfigManager.h"
#include "engine/services/Texts.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/collections/CardManager.h"
#include "game/events/EventDataManager.h"
#include "game/Game.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "ui/texts/SpriteProviderUtil.h"

namespace game
{

namespace
{

using enum BusinessType;

// Enter makes the theme of a map current, and the ThemeUtil calls then put an atlas folder and a
// picture on one shared sprite, whose resulting name is compared. The tests over the tables work
// differently: they go through what could be shown and report what is missing in one go at the
// end.
class ThemeUtilTest : public GameTest
{
protected:
    // Gives folder, atlas and picture, such as 2/FoodLittleAtlas/sushi, where the folder is the
    // theme.
    static std::string NameOf(const engine::Sprite& shown)
    {
        return fmt::format("{}/{}/{}", shown.Atlas()->Folder(), shown.Atlas()->Name(), shown.SpriteName());
    }

    engine::Sprite& sprite = world.Root().AddChild("Sprite").Add<engine::Sprite>();
};

TEST_F(ThemeUtilTest, AFloorLooksLikeItsBusiness)
{
    using namespace ThemeUtil;
    // Puts a business of Scene3 on floor 3 of the event. This is why floor 3 below takes its food
    // and director from folder 3, while Bi_4 and the elevator use folder 2.
    EventDataManager::Instance().EventBusinessManager().AddBusiness(SceneId::Scene3, 10, 3);
    Enter(SceneId::Event2);
    sprite.SetAtlas(ResourceUtil::GetAtlas(ResourceName::FoodLittleAtlas, "1"));
    EXPECT_EQ(NameOf(SetFoodSprite(sprite, 3)), "3/FoodLittleAtlas/boatnoodles");
    EXPECT_EQ(NameOf(SetBIIcon(sprite, Bi_4)), "2/FoodLittleAtlas/sushi");
    // A map given by hand wins over the one in play, and over the business added to floor 3.
    EXPECT_EQ(NameOf(SetBIIcon(sprite, {3, SceneId::Main})), "1/FoodLittleAtlas/hotdog");
    EXPECT_EQ(NameOf(SetBIIcon(sprite, Elevator)), "2/FoodLittleAtlas/-2");
    EXPECT_EQ(NameOf(SetDirectorSprite(sprite, 3, ResourceName::DirectorInfoAtlas)), "3/DirectorInfoAtlas/jack");
    EXPECT_EQ(NameOf(SetDirectorSprite(sprite, {Hall, SceneId::Scene4})), "4/DirectorInfoAtlas/101");
    // Changes the folder alone: atlas and picture stay as the line before has left them, and 4
    // becomes 2.
    EXPECT_EQ(NameOf(SetSpriteFromSceneTheme(sprite)), "2/DirectorInfoAtlas/101");
    EXPECT_EQ(GetDirectorDataAsset(3), engine::FigureData::Load("Director/3/jack"));
    EXPECT_EQ(GetSpecialSkeletonAnimIndex(), "6");
}

TEST_F(ThemeUtilTest, RewardsHaveAPicture)
{
    Enter(SceneId::Scene3);
    // The first entry names its type so that the bare braces after it can take theirs from it. The
    // order matters at the end: the last reward has no picture and leaves the sprite as it is, so
    // it must follow the one for 5:500.
    for (const auto& [reward, picture] : {std::pair("1:1:5", "ClaimAtlas/big_cash"),
                                          {"1:3:5", "ClaimAtlas/big_diamond"},
                                          {"3:305:1", "DirectorRewardAtlas/emma"},
                                          {"4:20003:1", "StoreAtlas/box/director_box_20003"},
                                          {"4:30002:1", "ClaimAtlas/income_2"},
                                          {"4:40003:1", "ClaimAtlas/clock_3"},
                                          {"5:501:1", "MascotAtlas/Reward/501"},
                                          {"5:500:1", "ClaimAtlas/mascot_universal_card"},
                                          {"2:1:1", "ClaimAtlas/mascot_universal_card"}}) // there is none: unchanged
    {
        ThemeUtil::SetRewardIconSprite(sprite, RewardInfoUtil::GetRewardModel(reward));
        EXPECT_EQ(NameOf(sprite), fmt::format("3/{}", picture));
        // The name says what was asked for; fetching the image shows that it exists.
        EXPECT_TRUE(sprite.Image()) << picture;
    }
    // A director of another country comes from the folder of that country: 4101 gives 101 in
    // folder 4, though Scene3 is in play.
    ThemeUtil::SetRewardIconSprite(sprite, RewardInfoUtil::GetRewardModel("3:4101:1"));
    EXPECT_EQ(NameOf(sprite), "4/DirectorRewardAtlas/101");
}

TEST_F(ThemeUtilTest, AllIsDrawnInAllCountries)
{
    for (const auto map : {SceneId::Main, SceneId::Scene2, SceneId::Scene3, SceneId::Scene4})
    {
        Enter(map);
        for (const auto floor : CardManager::TotalBiIds(map))
        {
            for (const auto atlas :
                 {ResourceName::DirectorRewardAtlas, ResourceName::DirectorInfoAtlas, ResourceName::DirectorIconAtlas})
                ThemeUtil::SetDirectorSprite(sprite, floor, atlas).Image();
            ThemeUtil::GetDirectorDataAsset(floor);
            sprite.SetAtlas(ResourceUtil::GetAtlas(ResourceName::FoodLittleAtlas, "1"));
            ThemeUtil::SetBIIcon(sprite, floor).Image();
            // Hall and elevator have neither food nor cashier to look for.
            if (BusinessTypeUtil::IsBuildingType(floor))
                continue;
            ThemeUtil::SetFoodSprite(sprite, floor, ResourceName::FoodAtlas).Image();
            ThemeUtil::SetFoodSprite(sprite, floor, ResourceName::MainAtlas, "foodUnlock/").Image();
            ThemeUtil::GetCashierDataAsset(floor);
        }
        for (const auto& row : CsvConfigManager::Instance().CustomerUnlockConfigList(map))
        {
            for (const auto& customer : row.UnlockCustomerIds)
            {
                ThemeUtil::GetCustomerActionDataAsset(customer);
                ThemeUtil::GetCustomerOutDataAsset(customer);
                ThemeUtil::GetCustomerEatDataAsset(customer);
            }
        }
        const auto* icons = ResourceUtil::GetAtlas(ResourceName::FilterSpriteAtlas, "1");
        for (const auto& icon : NamesOf(SpriteProviderEnum{}).Members())
        {
            const auto label = SpriteProviderUtil::GetSpriteLabel(static_cast<SpriteProviderEnum>(icon.value), "");
            // Takes the bare name out of the label, which with an empty text ends in a space:
            // "[#cus_icon] " has 12 characters, and 8 of them from position 2 give cus_icon.
            icons->Find(label.substr(2, label.size() - 4));
        }
    }
    for (const auto& box : CsvConfigManager::Instance().ShopBoxConfigDic().at(BoxType::DirectorBox))
    {
        ThemeUtil::SetRewardIconSprite(sprite, RewardInfoUtil::GetRewardModel(fmt::format("4:{}:1", box.BoxId)));
        sprite.Image();
    }
    // Nothing is compared in the loops; what went wrong while fetching is gathered and shows here.
    EXPECT_EQ(errors, std::vector<std::string>{});
}

TEST_F(ThemeUtilTest, AllThatTheTablesNameHasAText)
{
    const auto& tables = CsvConfigManager::Instance();
    std::vector<std::string> keys;
    for (const auto& [type, boxes] : tables.ShopBoxConfigDic())
        std::ranges::transform(boxes, std::back_inserter(keys), &ShopBoxConfigModel::BoxName);
    std::ranges::transform(tables.ShopIncomePropConfigList(), std::back_inserter(keys),
                           &ShopIncomePropConfigModel::Name);
    std::ranges::transform(tables.ShopSkipPropConfigList(), std::back_inserter(keys), &ShopSkipPropConfigModel::Name);
    for (const auto& [id, task] : tables.DailyTaskConfigDic())
        keys.push_back(fmt::format("{}{}", LocalizeKeyConst::DAILY_TASK_INFO, static_cast<int>(task.TaskType)));
    for (const auto& [id, mascot] : tables.MascotInfoConfigDic())
        keys.push_back("Mascot_" + id);
    for (const auto map : {SceneId::Main, SceneId::Scene2, SceneId::Scene3, SceneId::Scene4})
    {
        for (const auto floor : CardManager::TotalBiIds(map))
        {
            const ThemedBusiness place(floor, map);
            // Comes before the check for buildings, since hall and elevator have a director too.
            keys.push_back(fmt::format("{}_{}", ThemeUtil::ThemeId(map), place.Director()));
            if (!BusinessTypeUtil::IsBuildingType(floor))
                keys.push_back(LocalizationUtil::GetFoodNameKey(place));
        }
    }
    // What remains are the keys without a text, so a failure names them all.
    std::erase_if(keys, [](const auto& key) { return engine::Texts::Instance().Has(key); });
    EXPECT_EQ(keys, std::vector<std::string>{});
}

TEST_F(ThemeUtilTest, TextsHoldThePicturesOfTheCountry)
{
    using namespace SpriteProviderUtil;
    using enum SpriteProviderEnum;
    Enter(SceneId::Event2);
    // The money pictures carry the theme as an ending, here 2, whereas cus_icon and card_arrow
    // below have none.
    EXPECT_EQ(GetSpriteLabel(cash_t, "+5", coin_t, "+7"), "[#cash_t_2] +5 [#coin_t_2] +7");
    EXPECT_EQ(GetBuffLabel(Hall, "+10%"), "[#cus_icon] +10%");
    // A second value follows an arrow, with a colour code before it.
    EXPECT_EQ(GetBuffLabel(Bi_3, "x2", "x3"), "[#cash_icon_upgrade_2] x2 [#card_arrow] [00F4FC]x3");
    EXPECT_EQ(GetBuffIconName(Elevator), "collection_time");
}

} // namespace

} // namespace game
