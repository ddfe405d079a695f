/*
 * Fills a reward card with a director's card count and then lets that count climb to its new
 * value. Show reads the saved state, which already contains the reward, works back to the count
 * before it and starts Play, which waits, flashes and moves the bar through UpdateProgress. A need
 * of 0 stands for the top level throughout: no counting, a full bar and the universal cards
 * instead. Leave ends whatever Play is still doing and removes the card.
 */
#include "views/shop/OpenBoxCard.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "game/collections/CardManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemedBusiness.h"
#include "ui/SoundManager.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "views/rewards/RewardItem.h"

namespace game
{

namespace
{

COMPONENT(OpenBoxCard)

constexpr float flashDelay = 0.6f; // it has risen before
constexpr float countTime = 0.35f;

} // namespace

void OpenBoxCard::Show(const RewardModel& reward)
{
    Host().Get<RewardItem>()->Init(reward);
    const auto director = ThemedBusiness::OfDirector(reward.Id);
    const auto& directors = Managers().CardManager().DirectorController(director.Theme);
    LocalizationUtil::SetLocalize(*_RewardDisLabel, BusinessTypeUtil::IsBuildingType(director.Type)
                                                        ? LocalizeKeyConst::MANAGER
                                                        : LocalizeKeyConst::CHEF);
    const bool isAtTop = directors.LevelReachMax(director.Type);
    const auto& saved = directors.GetCollectionSaveModel(director.Type);
    // At the top there is no next level to look up, so the config is not asked. Otherwise, with 12
    // cards saved, 5 of them from this reward, and 10 needed, before is 7 and the bar climbs from
    // 7/10 to 12/10.
    const int need = isAtTop ? 0 : directors.GetConfigDataModel(director.Type, saved.Level + 1).CostCoNum;
    const int before = isAtTop ? 0 : saved.Num - static_cast<int>(reward.Num);
    UpdateProgress(static_cast<float>(before), need);
    _CanLevelUpObj->SetActive(need > 0 && saved.Num >= need);
    const int jokers =
        UniversalCardManager::Instance().GetUniversalNumFromSingle(director.Type, static_cast<int>(reward.Num));
    _JokerNumLabel->SetText(fmt::format("+{}", jokers));
    // Play gets plain numbers by value, because it runs on after this call and must not depend on
    // the reference to the reward.
    StartRoutine(Play(saved.Num, before, need));
}

engine::Routine OpenBoxCard::Play(int cards, int before, int need) const
{
    co_await engine::Seconds{flashDelay};
    _Motion->Play("flash");
    SoundManager::Instance().PlayAudioClip(AudioClipType::OpenBoxCard);
    for (float time = 0; time < countTime && need > 0; co_await engine::NextFrame{})
    {
        time += engine::World::Instance().Time().Delta();
        // Capped, so that a long last frame ends on the full count and not beyond it.
        const float share = std::min(time / countTime, 1.0f);
        UpdateProgress(static_cast<float>(before) + static_cast<float>(cards - before) * share, need);
    }
    _JokersObj->SetActive(need == 0);
}

// A need of 0: there is no higher level.
void OpenBoxCard::UpdateProgress(float cards, int need) const
{
    _CardSlider->SetValue(need > 0 ? cards / static_cast<float>(need) : 1);
    if (need > 0)
        _CardLevelUpLabel->SetText(fmt::format("{}/{}", static_cast<int>(cards), need));
    else
        LocalizationUtil::SetLocalize(*_CardLevelUpLabel, LocalizeKeyConst::MAX_LEVEL);
}

void OpenBoxCard::Leave()
{
    // Stopped first, or a Play still waiting could start its flash over the leaving motion.
    StopAllRoutines();
    _Motion->Play("leave");
    _Motion->OnFinish([this] { Host().Destroy(); });
}

} // namespace game
