// The button that says how many levels the player buys at once, and goes on to the next choice.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Touch.h"
#include "game/building/GameStateManager.h"
#include "game/building/PlusLevelManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

namespace
{

// The label is written from the state that PlusLevelManager holds; nothing is kept here. A click
// only moves that state on, and the text follows through the message PlusLevelMainStateChange.
class PlusStateContent final : public ItemBase
{
    engine::Ref<engine::Node> _PlusLevelStateBtn;
    engine::Ref<engine::Label> _PlusLevelStateLabel;
    FIELDS(_PlusLevelStateBtn, _PlusLevelStateLabel)

    void OnItemInit() override
    {
        UpdateStateLabel();
        // A new language matters too, since the word for Max is translated and its font size hangs
        // on the language.
        On({MessageName::LanguageChange, MessageName::PlusLevelMainStateChange}, [this] { UpdateStateLabel(); });
        engine::Need<engine::TouchLock>(*_PlusLevelStateBtn)
            .CloseWhile([] { return !GuideManager::Instance().CanClickBtn(); });
        OnClick(_PlusLevelStateBtn,
                []
                {
                    Managers().PlusLevelManager().ExchangeMainState();
                    BehaviourEventHelper::ClickPlusBtn();
                });
    }

    void UpdateStateLabel() const
    {
        const auto state = Managers().PlusLevelManager().MainPlusLevelState();
        if (state == PlusLevelState::Max)
        {
            LocalizationUtil::SetLocalize(*_PlusLevelStateLabel, LocalizeKeyConst::MAX);
            _PlusLevelStateLabel->SetFontSize(GameStateManager::Instance().IsUseChinese() ? 36 : 29);
            return;
        }
        // The number of the enumerator is itself the text: one with the value 10 reads +10.
        // Changing the values changes what the player sees.
        LocalizationUtil::SetLabelValue(*_PlusLevelStateLabel, fmt::format("+{}", static_cast<int>(state)));
        // Both branches set a size, or the smaller one for Max would stay when the choice moves on
        // to a number.
        _PlusLevelStateLabel->SetFontSize(40);
    }
};
COMPONENT(PlusStateContent)

} // namespace

} // namespace game
