// The boxes of one type in the shop.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/shop/ShopBoxController.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

constexpr int places = 4;     // that look different; more boxes begin with the first again
constexpr int firstChest = 3; // it sparkles

class ShopBoxContent final : public ItemBase
{
    engine::Ref<engine::Grid> _Grid;
    // Director boxes unless the field is set otherwise, and it must be set before OnItemAwake
    // reads it.
    BoxType _BoxType = BoxType::DirectorBox;
    FIELDS(_Grid, _BoxType)

    void OnItemAwake() override
    {
        const auto& boxes = CsvConfigManager::Instance().ShopBoxConfigDic();
        const auto ours = boxes.find(_BoxType);
        // The config has no boxes of this type: the grid stays empty.
        if (ours == boxes.end())
            return;
        for (int number = 0; const auto& box : ours->second)
        {
            // Runs from 1 to 4 and begins again: for the fifth box number is 4, and 4 % 4 + 1
            // gives place 1. Places 3 and 4 sparkle.
            const int place = number++ % places + 1;
            AddBox(box, {{"id", box.BoxId},
                         {"drawing", _BoxType == BoxType::BiCardBox ? "bicard" : "director"},
                         {"place", std::to_string(place)},
                         {"key", box.BoxName},
                         {"free", box.Price == 0 ? "1" : "0"},
                         {"sparkles", place >= firstChest ? "1" : ""}});
        }
        // Once, after the loop, so that the arrangement takes in all the boxes.
        _Grid->Reposition();
    }

    void AddBox(const ShopBoxConfigModel& box, const engine::TemplateParameters& look) const
    {
        auto& item = ResourceUtil::MakeItem(ResourceName::ShopBoxItem, _Grid->Host(), look);
        // Page and Task are the same for both types of box; the video differs. Buy and Use keep a
        // reference to the config entry, and ShopGoods copies them into the callback of a video,
        // so the entry must outlive this item and not merely the loop.
        item.Get<ShopGoods>()->Init(
            {.Offer = ShopBoxController::OfferOf(box),
             .Video = _BoxType == BoxType::BiCardBox ? ShowAdPlace::ShopBoxRecipes : ShowAdPlace::ShopBoxCharacters,
             .Page = PageFrom::managerbox,
             .Task = DailyTaskType::OpenDirectorBoxTimes,
             .Held = HeldBoxes::Instance(),
             .PropId = box.BoxId,
             .Cards = box.CardNum,
             .Buy = [&box](bool byVideo) { return ShopBoxController::GetBoxReward(box, byVideo); },
             .Use = [&box] { return ShopBoxController::UseProp(box); }});
    }
};
COMPONENT(ShopBoxContent)

} // namespace

} // namespace game
