// The market of the coming event: the player puts ten of the businesses on its places, in the order in which its floors
// will open.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "foundation/ResourceName.h"
#include "foundation/ResourceUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/collections/CardManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/SingletonManager.h"
#include "services/EventLogger.h"
#include "ui/ButtonUtil.h"
#include "ui/LocalizationUtil.h"
#include "ui/Window.h"

namespace game
{

namespace
{

struct Candidate
{
    SceneId map;
    int business;

    int Level() const
    {
        const auto& directors = SingletonManager::Instance().CardManager().DirectorController(map);
        return directors.GetCollectionSaveModel(static_cast<BusinessType>(business)).Level;
    }
};

// Those of the event's country first, each country's highest first.
std::vector<Candidate> Candidates()
{
    std::vector<Candidate> found;
    const auto theme = EventDataManager::Instance().EventThemeId();
    for (const auto map : {theme, SceneId::Main, SceneId::Scene2, SceneId::Scene3, SceneId::Scene4})
    {
        const bool isDone = std::ranges::count(found, map, &Candidate::map) > 0;
        const auto& businesses = SingletonManager::Instance().BiDataManager(map);
        for (int business = businesses.MaxUnlockBiId(); business > 0 && !isDone; --business)
        {
            if (businesses.BiUnlocked(business))
                found.push_back({map, business});
        }
    }
    return found;
}

class EventPreparationView final : public Window
{
    engine::Ref<engine::Node> _EnterBtn, _SectionMoxaBtn, _SectionCountyBtn, _SelectAllBtn;
    engine::Ref<engine::Label> _EnterLabel;
    engine::Ref<engine::Grid> _TotalBiGrid;
    FIELDS(_EnterBtn, _SectionMoxaBtn, _SectionCountyBtn, _SelectAllBtn, _EnterLabel, _TotalBiGrid)

    EventDataManager& data = EventDataManager::Instance();

    void OnShowWindow() override
    {
        ShowBusinesses(false);
        RefreshEnter();
        using enum MessageName;
        On({AddBusiness, RemoveBusiness, EventStateChange, LanguageChange}, [this] { RefreshEnter(); });
        OnClick(_SectionCountyBtn, [this] { ShowBusinesses(true); });
        OnClick(_SectionMoxaBtn, [this] { ShowBusinesses(false); });
        OnClick(_SelectAllBtn, [this] { data.SelectedAll(); });
        OnClick(_EnterBtn, [this] { OnEnterClick(); });
        EventLogger::Instance().LogOpenPageEvent("event_food_choose");
    }

    // By country, or the best directors first. The button tells how they lie now.
    void ShowBusinesses(bool byLevel) const
    {
        _SectionCountyBtn->SetActive(!byLevel);
        _SectionMoxaBtn->SetActive(byLevel);
        for (const auto& child : _TotalBiGrid->Host().Children())
        {
            child->SetActive(false); // it goes at the end of the frame
            child->Destroy();
        }
        auto candidates = Candidates();
        if (byLevel)
            std::ranges::stable_sort(candidates, std::greater{}, &Candidate::Level);
        std::ranges::stable_partition(
            candidates, [this](const auto& candidate)
            { return !data.EventBusinessManager().ContainsBusiness(candidate.map, candidate.business); });
        for (const auto& [map, business] : candidates)
            engine::Templates::Instance().Instantiate(
                ResourceUtil::GetPrefab(ResourceName::ToSelectBusinessItem, false), _TotalBiGrid->Host(),
                {{"scene", std::string(engine::NameOf(map))}, {"bi", std::to_string(business)}});
        _TotalBiGrid->Reposition();
    }

    void RefreshEnter() const
    {
        constexpr int places = EventBusinessManager::maxBi;
        int count = 0;
        for (int pos = 1; pos <= places; ++pos)
            count += data.EventBusinessManager().EventBusinessModel(pos) ? 1 : 0;
        ButtonUtil::SetButtonState(*_EnterBtn, count == places);
        if (count < places)
            _EnterLabel->SetText(fmt::format("{}/{}", count, places));
        else
            LocalizationUtil::SetLocalize(*_EnterLabel, EventLeaderboardManager::Instance().OnGoing()
                                                            ? "EventPreparationView/Enter"
                                                            : "EventPreparationView/Ready");
    }

    // Before the event begins, the choice waits for it.
    void OnEnterClick() const
    {
        Close();
        if (EventLeaderboardManager::Instance().OnGoing())
            SceneLevelManager::Instance().LaunchEventScene();
    }
};
COMPONENT(EventPreparationView)

} // namespace

} // namespace game
