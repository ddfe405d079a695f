// One of the languages: a tap changes the whole game to it at once. It is marked while it is the current one.
#include "engine/core/Templates.h"
#include "foundation/saves/CommonDataHandle.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalLanguageSelection.h"

namespace game
{

namespace
{

class LanguageItem final : public ItemBase
{
    LocalLanguage _LocalLanguage{};
    engine::Ref<engine::Node> _SelectObj;
    FIELDS(_LocalLanguage, _SelectObj)

    void OnItemInit() override
    {
        RefreshSelect();
        On(MessageName::LanguageChange, [this] { RefreshSelect(); });
        OnClick(Host(),
                [this]
                {
                    CommonDataHandle::Instance().UserLanguage.Set(engine::NameOf(_LocalLanguage));
                    LocalLanguageSelection::ChangeLanguage(_LocalLanguage);
                    MessageManager::Instance().SendMessage(MessageName::LanguageChange);
                    BehaviourEventHelper::ChangeLanguage();
                });
    }

    void RefreshSelect() const
    {
        _SelectObj->SetActive(CommonDataHandle::Instance().UserLanguage.Get() == engine::NameOf(_LocalLanguage));
    }
};
COMPONENT(LanguageItem)

} // namespace

} // namespace game
