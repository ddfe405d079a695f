// The market of the coming event: the player puts ten of the businesses on its places, in the order in which its floors
// will open.
#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/GameStateManager.h"
#include "game/collections/CardManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/SingletonManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/events/SelectedBusinessItem.h"

namespace game
{

namespace
{

// A business that may be chosen. It takes both the map and the number to name one, because each
// map counts its own businesses from 1.
struct Candidate
{
    SceneId map;
    int business;

    // The level of the director's cards, read from the save at each call; the order by level sorts
    // by it.
    int Level() const
    {
        const auto& directors = Managers().CardManager().DirectorController(map);
        return directors.GetCollectionSaveModel(static_cast<BusinessType>(business)).Level;
    }
};

// The player's businesses, and the ten that the event's own country lends to everybody. That country comes first, and
// of each the highest.
std::vector<Candidate> Candidates()
{
    std::vector<Candidate> found;
    const auto theme = EventDataManager::Instance().EventThemeId();
    const auto& state = GameStateManager::Instance();
    const auto add = [&](SceneId map)
    {
        const auto& businesses = Managers().BiDataManager(map);
        // Businesses up to this number are open to everybody, and on other maps there are none. If
        // the player has unlocked 4 on the event's map, the loop still starts at 10 and takes all
        // ten; with 12 unlocked it starts at 12.
        const int lent = map == theme ? EventBusinessManager::MaxEventBi : 0;
        for (int business = std::max(businesses.MaxUnlockBiId(), lent); business > 0; --business)
        {
            // Above the lent ones, the highest unlocked number does not vouch for those below it,
            // so each is asked for by itself.
            if (business <= lent || businesses.BiUnlocked(business))
                found.push_back({map, business});
        }
    };
    add(theme);
    for (const auto& town : LastingTowns())
    {
        // A town that is still being unlocked gives no businesses yet.
        const bool wasThere = state.MapUnlock(town.Id) && !state.MapIsUnlocking(town.Id);
        // The event's own country has been added already and would otherwise stand in the list
        // twice if it is also a lasting town.
        if (town.Id != theme && wasThere)
            add(town.Id);
    }
    return found;
}

// The choice itself lives in EventBusinessManager. This window reads it from there and follows it
// by messages; of its own it keeps just the way the list is shown and the event it was opened for.
class EventPreparationView final : public WindowBase
{
    engine::Ref<engine::Node> _EnterBtn, _SectionRowBtn, _SectionMoxaBtn, _SectionCountryBtn, _SelectAllBtn;
    engine::Ref<engine::Label> _EnterLabel, _CountLabel;
    engine::Ref<engine::Grid> _TotalBiGrid;
    std::vector<engine::Ref<SelectedBusinessItem>> _Places;
    FIELDS(_EnterBtn, _SectionRowBtn, _SectionMoxaBtn, _SectionCountryBtn, _SelectAllBtn, _EnterLabel, _CountLabel,
           _TotalBiGrid, _Places)

    EventDataManager& data = EventDataManager::Instance();
    // A copy, because the saved id may change while the window is open. EventStateChange compares
    // the two and closes the window when they differ, as the choice on show would belong to
    // another event.
    const std::string event = CommonDataHandle::Instance().EventId.Get(); // for which the player chooses
    bool isByLevel = false; // how the businesses lie: by country, or the best directors first
    bool isUnfolded = false;

    void OnShowWindow() override
    {
        ShowBusinesses(isByLevel);
        RefreshEnter();
        using enum MessageName;
        // AddBusiness has two handlers: this one needs the place for the flight, the next one just
        // counts again.
        On(AddBusiness, [this](int pos) { FlyToPlace(pos); });
        On({AddBusiness, RemoveBusiness}, [this] { RefreshEnter(); });
        On(EventStateChange,
           [this] { CommonDataHandle::Instance().EventId.Get() == event ? RefreshEnter() : Close(); });
        OnSingleClick(_SectionRowBtn, [this] { UnfoldOrders(!isUnfolded); }, {});
        OnClick(_SectionCountryBtn, [this] { ShowBusinesses(false); });
        OnClick(_SectionMoxaBtn, [this] { ShowBusinesses(true); });
        OnClick(_SelectAllBtn,
                [this]
                {
                    data.SelectedAll();
                    // Built anew after the choice, so that the chosen businesses move behind the
                    // free ones.
                    ShowBusinesses(isByLevel);
                });
        OnPaidClick(_EnterBtn, [this] { OnEnterClick(); });
        EventLogger::Instance().LogOpenPageEvent("event_food_choose");
    }

    // Back to where the player has come from.
    void OnClickClose() override
    {
        WindowControlUtil::ShowWindow(WindowID::EventView); // first: between the two, the building would seem free
        Close();
    }

    // The present one stands on top, the other one below it.
    void UnfoldOrders(bool on)
    {
        constexpr float row = -70;
        isUnfolded = on;
        _SectionCountryBtn->SetActive(on || !isByLevel);
        // Example: by level, _SectionMoxaBtn lies at 0 and this one at -70, where it shows only
        // while unfolded. By country they change places.
        _SectionCountryBtn->SetPosition(0, isByLevel ? row : 0);
        _SectionMoxaBtn->SetActive(on || isByLevel);
        _SectionMoxaBtn->SetPosition(0, isByLevel ? 0 : row);
    }

    // Free ones first.
    void ShowBusinesses(bool byLevel)
    {
        // Has to be set before UnfoldOrders, which reads it to decide which button stays on top.
        isByLevel = byLevel;
        UnfoldOrders(false);
        auto& grid = _TotalBiGrid->Host();
        grid.DestroyChildren();
        auto candidates = Candidates();
        // Stable, so directors of equal level keep the order of Candidates: the event's country
        // first, and the higher business before the lower.
        if (byLevel)
            std::ranges::stable_sort(candidates, std::greater{}, &Candidate::Level);
        // Comes after the sort and is stable as well, so both the free and the chosen ones keep
        // the order made above. The other way round, the sort would mix them again.
        std::ranges::stable_partition(
            candidates, [this](const auto& candidate)
            { return !data.EventBusinessManager().ContainsBusiness(candidate.map, candidate.business); });
        for (const auto& [map, business] : candidates)
            ResourceUtil::MakeItem(ResourceName::ToSelectBusinessItem, grid,
                                   {{"scene", std::string(engine::NameOf(map))},
                                    {"bi", std::to_string(business)},
                                    {"by-level", byLevel ? "1" : "0"}});
        _TotalBiGrid->Reposition();
    }

    // From its card among the others.
    void FlyToPlace(int pos) const
    {
        constexpr float flight = 0.35f; // seconds
        // The message must come after the business has been put on its place, since the model is
        // used here without a check.
        const auto& business = *data.EventBusinessManager().EventBusinessModel(pos);
        // Cards are found by name, map and number with a hyphen between, so the template has to
        // name them the same way. Without a card there is simply no flight.
        const auto* card =
            _TotalBiGrid->Host().Find(fmt::format("{}-{}", engine::NameOf(business.BiSceneId), business.BiId));
        if (!card)
            return;
        // Places count from 1, the vector from 0.
        const auto& place = *_Places.at(static_cast<std::size_t>(pos - 1));
        const auto from = card->WorldPosition();
        auto half = (from + place.Host().WorldPosition()) / 2.0f;
        // Example: from x 200 to x -100 the middle is 50, and halving makes it 25, which bends the
        // path towards x 0.
        half.x /= 2; // in a curve by the middle
        place.Arrive({from, half}, flight);
    }

    void RefreshEnter() const
    {
        constexpr int places = EventBusinessManager::MaxEventBi;
        int count = 0;
        // An empty place has no model, so it adds nothing to the count.
        for (int pos = 1; pos <= places; ++pos)
            count += data.EventBusinessManager().EventBusinessModel(pos) ? 1 : 0;
        _CountLabel->SetText(fmt::format("{}/{}", count, places));
        // Just one of the two buttons is active: at 9/10 the one that fills the rest, at 10/10 the
        // one that enters. OnEnterClick relies on this and does not count again.
        _SelectAllBtn->SetActive(count < places);
        _EnterBtn->SetActive(count == places);
        LocalizationUtil::SetLocalize(*_EnterLabel, EventLeaderboardManager::Instance().OnGoing()
                                                        ? "EventPreparationView/Enter"
                                                        : "EventPreparationView/Ready");
    }

    // Before the event begins, the choice waits for it.
    void OnEnterClick()
    {
        // Hides the member of the same name, which is the id of the event as text.
        const auto& event = EventLeaderboardManager::Instance();
        if (!event.OnGoing())
            return OnClickClose();
        Close();
        // The "10" is fixed because the button shows only when all the places are taken.
        EventLogger::Instance().LogEventTotal("event_food", std::to_string(static_cast<int>(event.GetEventId())), "10");
        SceneLevelManager::Instance().LaunchEventScene();
    }
};
COMPONENT(EventPreparationView)

} // namespace

} // namespace game
