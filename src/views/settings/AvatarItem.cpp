// One of the pictures to choose from: a tap says so to all who show them. The chosen one has a golden frame and a tick.
#include "engine/core/Templates.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CommonDataHandle.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

class AvatarItem final : public ItemBase
{
    std::string _Id;
    engine::Ref<engine::Sprite> _FrameSpr;
    engine::Ref<engine::Node> _SelectObj;
    FIELDS(_Id, _FrameSpr, _SelectObj)

    void OnItemInit() override
    {
        RefreshSelect(CommonDataHandle::Instance().AvatarId.Get());
        On(MessageName::ClickAvatar, [this](const std::string& chosen) { RefreshSelect(chosen); });
        OnClick(Host(), [this] { MessageManager::Instance().SendMessage(MessageName::ClickAvatar, _Id); }, {});
    }

    void RefreshSelect(std::string_view chosen) const
    {
        const bool isChosen = chosen == _Id;
        _SelectObj->SetActive(isChosen);
        _FrameSpr->SetSprite(isChosen ? "photo-on" : "photo");
        Host().SetScale(isChosen ? 1.06f : 1);
    }
};
COMPONENT(AvatarItem)

} // namespace

} // namespace game
