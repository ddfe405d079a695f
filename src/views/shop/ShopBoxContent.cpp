// The boxes in the shop.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "foundation/ResourceName.h"
#include "foundation/ResourceUtil.h"
#include "game/shop/ShopBoxController.h"
#include "views/shop/ShopGoods.h"

namespace game
{

namespace
{

constexpr int firstChest = 3; // it sparkles

class ShopBoxContent final : public Item
{
    engine::Ref<engine::Grid> _Grid;
    FIELDS(_Grid)

    void OnItemAwake() override
    {
        int place = 0;
        for (const auto& box : CsvConfigManager::Instance().ShopBoxConfigDic().at(BoxType::DirectorBox))
        {
            ++place;
            AddBox(box, {{"id", box.BoxId},
                         {"place", std::to_string(place)},
                         {"key", box.BoxName},
                         {"cards", std::to_string(box.CardNum)},
                         {"free", box.Price == 0 ? "1" : "0"},
                         {"sparkles", place >= firstChest ? "1" : ""}});
        }
        _Grid->Reposition();
    }

    void AddBox(const ShopBoxConfigModel& box, const engine::TemplateParameters& look) const
    {
        auto& item = ResourceUtil::MakeItem(ResourceName::ShopBoxItem, _Grid->Host(), look);
        item.Get<ShopGoods>()->Init(
            {.Offer = ShopBoxController::OfferOf(box),
             .Video = ShowAdPlace::ShopBoxCharacters,
             .Task = DailyTaskType::OpenDirectorBoxTimes,
             .Held = HeldBoxes::Instance(),
             .PropId = box.BoxId,
             .Buy = [&box](bool byVideo) { return ShopBoxController::GetBoxReward(box, byVideo); },
             .Use = [&box] { return ShopBoxController::UseProp(box); }});
    }
};
COMPONENT(ShopBoxContent)

} // namespace

} // namespace game
