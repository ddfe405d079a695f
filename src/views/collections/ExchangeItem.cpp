/*
 * Shows one offer to swap universal cards for a card of somebody, and starts the swap on a tap.
 * InitItem stores who is offered; the taps and Refresh read it, so it has to come first. Messages
 * about either kind of card run Refresh again.
 */
#include "views/collections/ExchangeItem.h"

#include "engine/core/Templates.h"
#include "ui/look/ButtonUtil.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

COMPONENT(ExchangeItem)

void ExchangeItem::Bind(engine::Fields& fields)
{
    fields("_ExchangeBtn", _ExchangeBtn)("_NeedUniversalNumLabel", _NeedUniversalNumLabel);
    fields.Optional("_CollectionItem", _CollectionItem).Optional("_InfoBtn", _InfoBtn);
}

void ExchangeItem::InitItem(const Collectible& offered)
{
    who = offered;
    Refresh();
}

void ExchangeItem::OnItemInit()
{
    OnPaidClick(_ExchangeBtn, [this] { who->Exchange(); });
    if (_InfoBtn)
        OnClick(_InfoBtn, [this] { WindowControlUtil::ShowWindow(WindowID::MascotExchangeInfoView, *who); });
    using enum MessageName;
    On({UniversalCardNumChange, DirectorNumChange, UniversalMascotNumChange, MascotNumChange}, [this] { Refresh(); });
}

void ExchangeItem::Refresh() const
{
    if (_CollectionItem)
        _CollectionItem->InitItem(*who);
    _ExchangeBtn->SetActive(!who->LevelReachMax()); // whose cards only turn back into universal ones
    _NeedUniversalNumLabel->SetText(std::to_string(who->CardPrice()));
    // The same test colours the price and decides whether the button can be tapped, so the two
    // can't disagree.
    ColorUtil::UpdateEnoughColor(*_NeedUniversalNumLabel, who->CanExchange());
    ButtonUtil::SetTappable(*_ExchangeBtn, who->CanExchange());
}

} // namespace game
