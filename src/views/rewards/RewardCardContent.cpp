#include "views/rewards/RewardCardContent.h"

#include "engine/core/Templates.h"
#include "game/collections/CardManager.h"
#include "game/collections/DirectorUtils.h"
#include "game/collections/MascotManager.h"
#include "game/SingletonManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/text/SpriteProviderUtil.h"

namespace game
{

namespace
{

COMPONENT(RewardCardContent)

struct Helper
{
    int level;
    BusinessType place; // where they help
    std::string effect;
    std::string_view info;
};

// The first card brings them at level 1.
int LevelOf(const CollectionSaveModel& helper)
{
    return std::max(helper.Level, 1);
}

Helper DirectorOf(int id)
{
    const auto& directors =
        SingletonManager::Instance().CardManager().DirectorController(DirectorUtils::GetSceneId(id));
    const auto place = directors.GetBusinessTypeFromCoId(DirectorUtils::GetDirectorId(id));
    const int level = LevelOf(directors.GetCollectionSaveModel(place));
    return {level, place, directors.GetDisplayEffectInfo(place, level),
            LocalizationUtil::GetDirectorDisInfoLocalKey(place)};
}

Helper MascotOf(const std::string& id)
{
    const auto& mascots = MascotManager::Instance();
    const auto place = mascots.GetMascotInfoModel(id).EffectBiType;
    const int level = LevelOf(mascots.GetMascotSaveModel(id));
    return {level, place, mascots.GetEffectString(id, level), LocalizationUtil::GetMascotEffectDisInfoLocalKey(place)};
}

} // namespace

void RewardCardContent::Init(const RewardModel& reward) const
{
    const auto helper = reward.Type == RewardType::Mascot ? MascotOf(std::to_string(reward.Id)) : DirectorOf(reward.Id);
    _Card->Init(reward);
    _LevelStars->InitStars(helper.level);
    LocalizationUtil::SetLabelValue(*_BuffLabel, SpriteProviderUtil::GetBuffLabel(helper.place, helper.effect));
    LocalizationUtil::SetLocalize(*_DisLabel, helper.info);
}

} // namespace game
