/*
 * Reads what the shared info window shows about one business: its name and food, its level and
 * milestones, and the price of its food now and one level on.
 */
#include "views/building/BusinessInfoView.h"

#include "engine/core/Templates.h"
#include "game/economy/BusinessDataManager.h"
#include "game/state/SingletonManager.h"
#include "services/EventLogger.h"
#include "ui/LocalizationUtil.h"
#include "ui/LocalizeKeyConst.h"
#include "ui/ThemeUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<BusinessInfoView> businessInfoView("BusinessInfoView");

} // namespace

void BusinessInfoView::Bind(engine::Fields& fields)
{
    PlaceInfoView::Bind(fields);
    fields("_TitleLabel", _TitleLabel)("_BIFoodIcon", _BIFoodIcon);
}

PlaceInfo BusinessInfoView::Read(BaseWindowContextData* context)
{
    // The first parameter must be there and hold the floor. The same number serves as key for the
    // data and, cast below, as BusinessType.
    const int floor = DataAs<BaseWindowContextData>(context).parameters[0].As<int>();
    LocalizationUtil::SetFoodNameLabel(*_TitleLabel, floor);
    ThemeUtil::SetFoodSprite(*_BIFoodIcon, floor);
    EventLogger::Instance().LogOpenPageEvent("business_info_view");

    const auto& businesses = SingletonManager::Instance().BiDataManager();
    const auto price = [&](int level) { return businesses.GetBiDataInfo(floor, level).FoodPrice.ToString(); };
    const int level = businesses.GetBiLevel(floor);
    // At the last level the next price stays empty, so no data is asked for a level beyond it.
    return {static_cast<BusinessType>(floor), level, businesses.GetMilestoneModel(floor), price(level),
            businesses.BiReachMaxMilestoneLevel(floor) ? "" : price(level + 1)};
}

} // namespace game
