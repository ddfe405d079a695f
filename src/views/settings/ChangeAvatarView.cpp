// Lets the player choose the picture that others see. It is theirs once the game server has taken it.
#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "net/Client.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/AvatarUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// The pictures in the grid report taps by message; the window keeps the last id in chosenAvatarId
// and shows its picture. Nothing is saved until the OK button has asked the server and the answer
// is yes.
class ChangeAvatarView final : public WindowBase
{
    engine::Ref<engine::Grid> _Grid;
    engine::Ref<engine::Sprite> _AvatarIcon, _Back;
    engine::Ref<engine::Label> _NameLabel;
    engine::Ref<engine::RotationTween> _Swing;
    engine::Ref<engine::AlphaTween> _Flash;
    engine::Ref<engine::Node> _OkBtn;
    FIELDS(_Grid, _AvatarIcon, _Back, _NameLabel, _Swing, _Flash, _OkBtn)

    std::string chosenAvatarId;

    void OnShowWindow() override
    {
        _NameLabel->SetText(CommonDataHandle::Instance().UserName.Get());
        // Starts from the saved picture, without flash or swing, so that chosenAvatarId is set
        // before OK can be tapped.
        ShowAvatar(CommonDataHandle::Instance().AvatarId.Get());
        AddAvatars();
        On(MessageName::ClickAvatar,
           [this](const std::string& id)
           {
               ShowAvatar(id);
               TakePhoto();
           });
        OnClick(_OkBtn, [this] { OnClickOk(); });
        EventLogger::Instance().LogOpenPageEvent("change_avator_view");
    }

    void AddAvatars() const
    {
        for (const auto& id : AvatarUtil::GetAvatarList())
            ResourceUtil::MakeItem(ResourceName::AvatarItem, _Grid->Host(), {{"id", id}});
        // Once, after the last item is in, so that the grid places them together.
        _Grid->Reposition();
    }

    void ShowAvatar(const std::string& id)
    {
        chosenAvatarId = id;
        _AvatarIcon->SetSprite(AvatarUtil::GetAvatarIcon(id));
        _Back->SetSprite("back_" + id);
    }

    void TakePhoto() const
    {
        _Flash->Host().SetActive(true);
        _Flash->Replay();
        _Swing->Replay();
    }

    void OnClickOk()
    {
        // The same picture needs no request; the window stays open.
        if (chosenAvatarId == CommonDataHandle::Instance().AvatarId.Get())
            return;
        // The answer may come after the window has gone or another picture was tapped. So the id
        // is copied, and the window is held by a reference that is tested before closing; the
        // saved id and the message don't depend on it.
        const auto accept = [self = engine::Ref(*this), id = chosenAvatarId](bool accepted)
        {
            if (!accepted)
                return; // the player may try again
            CommonDataHandle::Instance().AvatarId.Set(id);
            MessageManager::Instance().SendMessage(MessageName::AvatarChange);
            if (self)
                self->Close();
        };
        Client::ChangeUserAvatar(chosenAvatarId, accept);
        // Counts the request, whatever the answer will be.
        EventLogger::Instance().LogMainEvent("change_avator", "change_avator");
    }
};
COMPONENT(ChangeAvatarView)

} // namespace

} // namespace game
