#include "game/rating/RatingSystemController.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "engine/widgets/Label.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

struct Grade
{
    std::string_view name;
    std::string_view color;
    float from; // the score
};

constexpr Grade C{"C", "EB4A57", 0};
constexpr Grade B{"B", "00CC44", 15};
constexpr Grade A{"A", "00CCFF", 35};
constexpr Grade S{"S", "FCD125", 60};
constexpr Grade SS{"SS", "F37700", 80};
constexpr Grade SSS{"SSS", "F37700", 90};

void Write(const Grade& grade, engine::Label& label)
{
    label.SetText(grade.name);
    label.SetColor(engine::Color::Parse(grade.color));
}

} // namespace

bool operator<(const RatingModel& a, const RatingModel& b)
{
    const auto rest = [](const RatingModel& row)
    { return std::tuple(BusinessTypeUtil::IsBuildingType(row.BusinessType), row.BusinessType, row.RatingType); };
    return a.Score != b.Score ? a.Score > b.Score : rest(a) < rest(b);
}

namespace RatingSystemController
{

float GetKitchenScore()
{
    return SingletonManager::Instance().FoodDataManager().GetRatingScore();
}

std::vector<RatingModel> GetBiRatingModels()
{
    std::vector<RatingModel> rows;
    auto& managers = SingletonManager::Instance();
    const auto add = [&](BusinessType place)
    {
        for (const auto type : {RatingType::BiLevel, RatingType::DirectorLevel})
            rows.push_back({place, managers.Place(place).RatingScore(), type});
    };
    add(BusinessType::Hall);
    add(BusinessType::Elevator);
    for (const int id : managers.BiDataManager().TotalBiIds())
        add(static_cast<BusinessType>(id));
    return rows;
}

void RatingBiLabel(engine::Label& label, float score)
{
    for (const auto& grade : {SSS, SS, S, A, B})
    {
        if (score >= grade.from)
            return Write(grade, label);
    }
    Write(C, label);
}

void RatingPerProfitLabel(engine::Label& label)
{
    RatingBiLabel(label, SingletonManager::Instance().BiDataManager().TotalProfitRatingScore());
}

void RatingTotalDetailLabel(engine::Label& label)
{
    const auto rows = GetBiRatingModels();
    float sum = GetKitchenScore();
    for (const auto& row : rows)
        sum += row.Score;
    RatingBiLabel(label, sum / static_cast<float>(rows.size() + 1));
}

void RatingExtraBonusLabel(engine::Label& label)
{
    constexpr std::array grades{C, B, A, S, SSS};
    auto& managers = SingletonManager::Instance();
    const auto& kitchen = managers.FoodDataManager();
    const auto running = std::ranges::count(std::array{kitchen.AutoMergeController.IsRunning(),
                                                       kitchen.AutoBuyFoodController.IsRunning(),
                                                       managers.ShopManager().ShopIncomePropController().InBuffState(),
                                                       managers.SpeedUpManager().InSpeedUp()},
                                            true);
    Write(grades.at(static_cast<std::size_t>(running)), label);
}

} // namespace RatingSystemController

} // namespace game
