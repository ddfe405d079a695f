// Tells what a mascot does before universal cards are spent on it, and sells one of its cards as the list below does.
#include "engine/core/Templates.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"
#include "views/collections/EffectRow.h"
#include "views/collections/ExchangeItem.h"

namespace game
{

namespace
{

class MascotExchangeInfoView final : public WindowBase
{
    engine::Ref<Portrait> _MascotItem;
    engine::Ref<ExchangeItem> _ExchangeMascotItem;
    engine::Ref<engine::Label> _UniversalNumLabel;
    EffectRow _Effect;
    CardProgress _Cards;
    engine::Ref<engine::Node> _Top; // on the top level, in place of the cards
    FIELDS(_MascotItem, _ExchangeMascotItem, _UniversalNumLabel, _Effect, _Cards, _Top)

    void OnShowWindow() override
    {
        _ExchangeMascotItem->InitItem(DataAs<Collectible>());
        Refresh();
        On({MessageName::MascotNumChange, MessageName::UniversalMascotNumChange}, [this] { Refresh(); });
    }

    void Refresh() const
    {
        const auto& who = DataAs<Collectible>();
        _MascotItem->Show(who);
        _UniversalNumLabel->SetText(std::to_string(who.UniversalCards()));
        _Effect.Show(who, false);
        const bool isTop = who.LevelReachMax();
        _Top->SetActive(isTop);
        _Cards.Slider->Host().SetActive(!isTop);
        if (!isTop)
            _Cards.Show(who);
    }
};
COMPONENT(MascotExchangeInfoView)

} // namespace

} // namespace game
