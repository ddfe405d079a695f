#include "views/settings/LanguageItem.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "foundation/CommonDataHandle.h"
#include "game/state/SoundManager.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

const engine::ComponentType<LanguageItem> languageItem("LanguageItem");

} // namespace

void LanguageItem::Bind(engine::Fields& fields)
{
    fields("_LocalLanguage", _LocalLanguage)("_SelectObj", _SelectObj);
}

void LanguageItem::OnItemInit()
{
    engine::Button::Of(Host()).SetClick([this](auto&) { OnClickItem(); });
    RefreshSelect();
}

void LanguageItem::RefreshSelect() const
{
    _SelectObj->SetActive(CommonDataHandle::Instance().UserLanguage.Get() == engine::NameOf(_LocalLanguage));
}

void LanguageItem::OnClickItem() const
{
    SoundManager::Instance().PlayBtnClip();
    CommonDataHandle::Instance().UserLanguage.Set(engine::NameOf(_LocalLanguage));
    LocalLanguageSelection::ChangeLanguage(_LocalLanguage);
    MessageManager::Instance().SendMessage(MessageName::LanguageChange);
}

} // namespace game
