// The album: a card for everybody who can be collected. One window shows the directors of the map in play, the other
// one the mascots.
#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Grid.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/SingletonManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/TagConst.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/collections/CollectionItem.h"

namespace game
{

namespace
{

constexpr float rowDelay = 0.04f; // the rows come one after the other
constexpr std::size_t inRow = 3;

// In the order of GetSortedBiIdList, with one entry for each floor it lists.
std::vector<Collectible> Directors()
{
    std::vector<Collectible> directors;
    for (const auto floor : Managers().CardManager().GetSortedBiIdList())
        directors.emplace_back(ThemedBusiness(floor));
    return directors;
}

std::vector<Collectible> Mascots()
{
    std::vector<Collectible> mascots;
    for (const auto& id : MascotManager::Instance().GetSortedMascotIds())
        mascots.emplace_back(id);
    return mascots;
}

// Both windows share this class; ShowsMascots picks the list, the item piece, the exchange window
// and the page name by the window's ID. CreateItems makes the cards, and Refresh then fills them,
// at opening and after each of the messages.
class CollectionView final : public WindowBase
{
    engine::Ref<engine::Grid> _Grid;
    engine::Ref<engine::Node> _ExchangeBtn;
    engine::Ref<engine::Label> _UniversalNumLabel;
    // Of the directors.
    engine::Ref<engine::Label> _CollectionLabel;
    engine::Ref<engine::ProgressBar> _CollectionSlider;
    engine::Ref<engine::Sprite> _CountryIcon;

    // Card i shows entry i of the list; their number is fixed when the window is shown.
    std::vector<engine::Ref<CollectionItem>> items;

    void Bind(engine::Fields& fields) override
    {
        Parent::Bind(fields);
        fields("_Grid", _Grid)("_ExchangeBtn", _ExchangeBtn)("_UniversalNumLabel", _UniversalNumLabel);
        // The three optional widgets belong together: Refresh tests only _CollectionLabel and then
        // uses the slider and the icon as well.
        fields.Optional("_CollectionLabel", _CollectionLabel).Optional("_CollectionSlider", _CollectionSlider);
        fields.Optional("_CountryIcon", _CountryIcon);
    }

    bool ShowsMascots() const { return ID() == WindowID::MascotView; }

    void OnShowWindow() override
    {
        OnClick(_ExchangeBtn,
                [this]
                {
                    WindowControlUtil::ShowWindow(ShowsMascots() ? WindowID::ExchangeMascotView
                                                                 : WindowID::ExchangeDirectorView);
                });
        // The cards must exist before Refresh, which walks over items and creates none.
        CreateItems();
        Refresh();
        using enum MessageName;
        On({UnlockNewDirector, LevelUpDirector, AddDirectorNum, UniversalCardNumChange, UnlockMascot, LevelUpMascot,
            AddMascot, UniversalMascotNumChange, MascotEquipStateChange, LanguageChange},
           [this] { Refresh(); });
        EventLogger::Instance().LogOpenPageEvent(ShowsMascots() ? "wonder_view" : "collection_view");
        BehaviourEventHelper::ShowManagerPage();
    }

    void CreateItems()
    {
        const auto piece = ShowsMascots() ? ResourceName::MascotItem : ResourceName::CollectionItem;
        for (std::size_t place = 0; place < Listed().size(); ++place)
        {
            const auto& card = ResourceUtil::MakeItem(piece, _Grid->Host());
            // The integer division gives the row, counted from 0: card 7 is in row 2 and waits
            // 0.08 seconds.
            card.Get<engine::ScaleTween>()->delay = rowDelay * static_cast<float>(place / inRow);
            items.emplace_back(card.Get<CollectionItem>());
        }
        // Runs after the loop, so that the grid lays out the cards when they are all there.
        _Grid->Reposition();
    }

    std::vector<Collectible> Listed() const { return ShowsMascots() ? Mascots() : Directors(); }

    // The list is sorted anew each time, so a card may show somebody else than before.
    void Refresh() const
    {
        // Taken once, so that the cards, the counts and the guide mark come from the same list.
        const auto listed = Listed();
        for (std::size_t i = 0; i < items.size(); ++i)
        {
            // A longer list leaves its last entries without a card; at throws if the list is
            // shorter than items.
            items[i]->InitItem(listed.at(i));
            MarkForGuide(items[i]->Host(), listed[i]);
        }
        // The number of universal cards is read through the first entry, so the list must not be
        // empty.
        _UniversalNumLabel->SetText(std::to_string(listed.front().UniversalCards()));
        if (!_CollectionLabel)
            return;
        const auto collected = std::ranges::count_if(listed, [](const auto& who) { return who.Saved().IsUnlock; });
        LocalizationUtil::SetLabel(*_CollectionLabel, std::to_string(collected), std::to_string(listed.size()));
        // With 12 of 48 unlocked the bar stands at 0.25; the casts keep the division from being
        // one of integers.
        _CollectionSlider->SetValue(static_cast<float>(collected) / static_cast<float>(listed.size()));
        ThemeUtil::SetCountryIcon(*_CountryIcon, ThemeUtil::Theme());
    }

    // A tutorial points at the director of the first business.
    static void MarkForGuide(engine::Node& card, const Collectible& who)
    {
        const bool isFirst = !who.IsMascot() && who.Place().Type == BusinessType::Bi_1;
        // Cards change hands in a Refresh, so name and tag are also set back for those who aren't
        // the first.
        card.SetName(isFirst ? "Collection_1" : "CollectionItem");
        card.SetTag(isFirst ? TagConst::GUIDE_POS : "Untagged");
    }
};
COMPONENT(CollectionView)

} // namespace

} // namespace game
