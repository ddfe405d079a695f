// The button of a helper in the kitchen. It leads to the window in which his work is bought, or names the floor that
// brings him.
#include "engine/core/Templates.h"
#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "views/kitchen/HelperUses.h"

namespace game
{

namespace
{

class KitchenHelperButton final : public ItemBase
{
    Feature _Feature{};
    engine::Ref<engine::Node> _Open, _Lock, _Stars, _New;
    engine::Ref<engine::ProgressBar> _Bar;
    engine::Ref<engine::Label> _TimesLabel;
    FIELDS(_Feature, _Open, _Lock, _Stars, _New, _Bar, _TimesLabel)

    void OnItemInit() override
    {
        OnClick(Host(), [this] { OnClickHelper(); });
        RefreshLock();
        RefreshTimes();
        using enum MessageName;
        On(UnlockAction, [this] { RefreshLock(); });
        On({AutoMergeTimesChange, AutoBuyFoodTimesChange}, [this] { RefreshTimes(); });
    }

    void RefreshLock() const
    {
        const auto& features = Features::Instance();
        const bool isOpen = features.IsOpen(_Feature);
        Host().Get<engine::Sprite>()->SetSprite(isOpen ? "button-blue" : "button-grey");
        _Open->SetActive(isOpen);
        _Lock->SetActive(!isOpen);
        if (features.IsNew(_Feature)) // until it is tapped
            _New->SetActive(true);
    }

    void RefreshTimes() const
    {
        ShowUses(_Feature, *_Bar, *_TimesLabel);
        _Stars->SetActive(HelperUses(_Feature).IsRunning());
    }

    void OnClickHelper() const
    {
        _New->SetActive(false);
        if (Features::Instance().CheckOpen(_Feature))
            Features::Instance().Show(_Feature);
    }
};
COMPONENT(KitchenHelperButton)

} // namespace

} // namespace game
