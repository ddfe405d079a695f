// Where universal cards buy cards of whom the player likes: one window for directors of all countries, one for mascots.
#include "engine/core/Templates.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/ScrollView.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/SingletonManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowID.h"
#include "views/collections/ExchangeItem.h"

namespace game
{

namespace
{

// Who can still take cards; of all maps when none is named.
std::vector<Collectible> Directors(SceneId map)
{
    auto& cards = Managers().CardManager();
    std::vector<Collectible> directors;
    // A default SceneId stands for no map in particular, so the window can open on the directors
    // of all maps and narrow down later.
    for (const auto& model :
         map == SceneId{} ? cards.GetCanExchangeDirTotalBusinessModels() : cards.CanExchangeDirSceneBusinessModels(map))
        directors.emplace_back(ThemedBusiness(model.BusinessType, model.SceneId));
    return directors;
}

std::vector<Collectible> Mascots()
{
    std::vector<Collectible> mascots;
    for (const auto& id : MascotManager::Instance().GetCanUpgradeMascotIds())
        mascots.emplace_back(id);
    return mascots;
}

// The window's ID picks the list, the template of its rows and the counter. The list is filled on
// opening and again when a section is chosen; the two number messages redraw only the counter and
// leave the rows alone.
class ExchangeView final : public WindowBase
{
    engine::Ref<engine::Grid> _Grid;
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Label> _UniversalNumLabel;
    engine::Ref<engine::Node> _Nobody; // says that no one needs cards
    FIELDS(_Grid, _ScrollView, _UniversalNumLabel, _Nobody)

    std::vector<engine::Ref<ExchangeItem>> items; // those at the end are hidden when the list is short

    bool ShowsMascots() const { return ID() == WindowID::ExchangeMascotView; }

    void OnShowWindow() override
    {
        ShowList(ShowsMascots() ? Mascots() : Directors({}));
        ShowUniversalCards();
        using enum MessageName;
        On({UniversalCardNumChange, UniversalMascotNumChange}, [this] { ShowUniversalCards(); });
        On(ExchangeDirectorSectionChange,
           [this](SceneId map)
           {
               // Goes back to the start before the new list comes in, as a position kept from a
               // long list could lie beyond the end of a short one.
               _ScrollView->ResetPosition();
               ShowList(Directors(map));
           });
    }

    void ShowList(const std::vector<Collectible>& listed)
    {
        const auto piece = ShowsMascots() ? ResourceName::ExchangeMascotItem : ResourceName::ExchangeDirectorItem;
        // Rows are kept and used again, and new ones are made only when the list outgrows them.
        // With 3 rows and 5 listed, 2 are added; if 2 are listed next, all 5 rows stay and 3 are
        // hidden.
        while (items.size() < listed.size())
            items.emplace_back(ResourceUtil::MakeItem(piece, _Grid->Host()).Get<ExchangeItem>());
        // Runs over the rows rather than the list, so that surplus rows are switched off too. The
        // second check on the size keeps listed[i] within range.
        for (std::size_t i = 0; i < items.size(); ++i)
        {
            items[i]->Host().SetActive(i < listed.size());
            if (i < listed.size())
                items[i]->InitItem(listed[i]);
        }
        // Comes after the rows were switched on or off, so that the grid is laid out for the new
        // list.
        _Grid->Reposition();
        _Nobody->SetActive(listed.empty());
    }

    void ShowUniversalCards() const
    {
        _UniversalNumLabel->SetText(std::to_string(ShowsMascots()
                                                       ? MascotManager::Instance().UniversalMascotNum()
                                                       : UniversalCardManager::Instance().UniversalCardNum()));
    }
};
COMPONENT(ExchangeView)

} // namespace

} // namespace game
