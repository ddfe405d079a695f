// Lets the player choose the name that others see. It is theirs once the game server has taken it.
#include "engine/core/Templates.h"
#include "engine/core/Text.h"
#include "engine/draw/Utf8.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Sprite.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/ConvertUtils.h"
#include "foundation/ResourceUtil.h"
#include "net/Client.h"
#include "net/UserBasicInfo.h"
#include "services/EventLogger.h"
#include "ui/MessageManager.h"
#include "ui/MessageName.h"
#include "ui/ToastUtil.h"
#include "ui/Window.h"

namespace game
{

namespace
{

constexpr std::size_t maxNameBytes = 18;

// Between whole characters.
std::string_view Cut(std::string_view name)
{
    while (name.size() > maxNameBytes)
        name = engine::FirstCharacters(name, engine::CharacterCount(name) - 1);
    return name;
}

class RenameView final : public Window
{
    engine::Ref<engine::Input> _UiInput;
    engine::Ref<engine::Sprite> _FieldSpr, _Face, _Back;
    engine::Ref<engine::Label> _LengthLabel;
    engine::Ref<engine::Node> _ContinueBtn;
    FIELDS(_UiInput, _FieldSpr, _Face, _Back, _LengthLabel, _ContinueBtn)

    std::vector<std::string> sensitiveWords;
    bool hasSensitiveWord = false;

    void OnShowWindow() override
    {
        const auto& saved = CommonDataHandle::Instance();
        _UiInput->SetHint(saved.UserName.Get());
        _Face->SetSprite(UserBasicInfo::GetAvatarIcon());
        _Back->SetSprite("back_" + saved.AvatarId.Get());
        const auto words = ResourceUtil::GetTextAsset("CSV/SensitiveWords/SensitiveWords");
        sensitiveWords = engine::Split<std::string>(words.value_or(""), '|');
        RefreshLength();

        _UiInput->AddChange([this] { OnInputChange(); });
        _UiInput->AddSubmit(
            [this]
            {
                engine::InputDriver::Instance().SetFocus(nullptr);
                OnClickContinue();
            });
        OnClick(_ContinueBtn, [this] { OnClickContinue(); });
        EventLogger::Instance().LogOpenPageEvent("rename_view");
    }

    void OnInputChange()
    {
        std::string name(Cut(_UiInput->Text()));
        hasSensitiveWord = ConvertUtils::Filter(name, sensitiveWords, "*");
        if (name != _UiInput->Text())
            _UiInput->SetText(name);
        _FieldSpr->SetSprite(hasSensitiveWord ? "field-refused" : "field");
        RefreshLength();
    }

    void RefreshLength() const
    {
        const auto length = _UiInput->Text().size();
        _LengthLabel->SetText(fmt::format("{}/{}", length, maxNameBytes));
        _LengthLabel->SetColor(engine::Color::Parse(length < maxNameBytes ? "plum" : "tomato"));
    }

    void OnClickContinue()
    {
        const auto& name = _UiInput->Text();
        if (hasSensitiveWord)
            return ToastUtil::ShowToastView(ToastConst::CHECK_USER_NAME);
        if (name.find_first_not_of(' ') == std::string::npos)
            return ToastUtil::ShowToastView(ToastConst::USER_NAME_SHORT);
        if (name == CommonDataHandle::Instance().UserName.Get())
            return;
        const auto accept = [self = engine::Ref(*this), name](bool accepted)
        {
            if (!accepted)
                return; // the player may try again
            CommonDataHandle::Instance().UserName.Set(name);
            MessageManager::Instance().SendMessage(MessageName::UserNameChange);
            if (self)
                self->Close();
        };
        Client::ChangeUserName(name, accept);
        EventLogger::Instance().LogMainEvent("change_name", "change_name");
    }
};
COMPONENT(RenameView)

} // namespace

} // namespace game
