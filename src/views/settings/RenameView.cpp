// Lets the player choose the name that others see. It is theirs once the game server has taken it.
#include "engine/core/Templates.h"
#include "engine/core/Text.h"
#include "engine/draw/Utf8.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/saves/CommonDataHandle.h"
#include "net/Client.h"
#include "net/UserBasicInfo.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/BadWords.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// Counted in UTF-8 bytes, not in characters: 18 plain Latin letters fit, but only 6 letters of
// three bytes.
constexpr std::size_t maxNameBytes = 18;

// Between whole characters. What is pasted may be long.
std::string_view Cut(std::string_view name)
{
    // A character has at least one byte, so more than 18 can't fit; this first cut keeps the loop
    // short for long input. Ten characters of three bytes then shrink from 30 to 27, 24, 21 and 18
    // bytes.
    name = engine::FirstCharacters(name, maxNameBytes);
    while (name.size() > maxNameBytes)
        name = engine::FirstCharacters(name, engine::CharacterCount(name) - 1);
    return name;
}

// Keyboards know more blanks than one, and letters without a shape.
bool IsVisible(char32_t letter)
{
    constexpr std::u32string_view blanks = U" \t\u00A0\u00AD\u3000\u3164\uFEFF";
    return blanks.find(letter) == std::u32string_view::npos && (letter < 0x2000 || letter > 0x200F) &&
           (letter < 0x2028 || letter > 0x202F) && (letter < 0x205F || letter > 0x206F);
}

bool CanBeRead(std::string_view name)
{
    // NextCharacter moves the place on, so the loop has no step of its own. An empty name never
    // enters it and can't be read.
    for (std::size_t place = 0; place < name.size();)
    {
        if (IsVisible(engine::NextCharacter(name, place)))
            return true;
    }
    return false;
}

// Each change of the input goes through OnInputChange, which puts back a cleaned name; the button
// then checks what the field holds and sends it to the server. The name is saved and announced
// only when the server accepts it.
class RenameView final : public WindowBase
{
    engine::Ref<engine::Input> _UiInput;
    engine::Ref<engine::Sprite> _FieldSpr, _Face, _Back;
    engine::Ref<engine::Node> _ContinueBtn;
    FIELDS(_UiInput, _FieldSpr, _Face, _Back, _ContinueBtn)

    std::vector<std::string> sensitiveWords;
    // Remembered from the last change, because the field then holds the stars and no longer the
    // word.
    bool hasSensitiveWord = false;

    void OnShowWindow() override
    {
        const auto& saved = CommonDataHandle::Instance();
        _UiInput->SetHint(saved.UserName.Get());
        _Face->SetSprite(UserBasicInfo::GetAvatarIcon());
        _Back->SetSprite("back_" + saved.AvatarId.Get());
        const auto words = ResourceUtil::GetTextAsset("CSV/SensitiveWords/SensitiveWords");
        sensitiveWords = engine::Split<std::string>(words.value_or(""), '|');

        _UiInput->AddChange([this] { OnInputChange(); });
        // Submitting only ends the typing; the name is sent by the button alone.
        _UiInput->AddSubmit([] { engine::InputDriver::Instance().SetFocus(nullptr); });
        engine::InputDriver::Instance().SetFocus(_UiInput.Get());
        OnClick(_ContinueBtn, [this] { OnClickContinue(); });
        EventLogger::Instance().LogOpenPageEvent("rename_view");
    }

    // Red says that not all of it was taken.
    void OnInputChange()
    {
        // Letters that can't be shown go first, so they don't use up any of the 18 bytes; words
        // are masked in what is left.
        std::string name(Cut(WithoutUnknownLetters()));
        hasSensitiveWord = MaskBadWords(name, sensitiveWords, "*");
        const bool isTaken = name == _UiInput->Text();
        if (!isTaken)
            _UiInput->SetText(name);
        _FieldSpr->SetSprite(isTaken ? "field" : "field-refused");
    }

    // Others would see another name where a letter can't be shown.
    std::string WithoutUnknownLetters() const
    {
        const auto& text = _UiInput->Text();
        std::string known;
        for (std::size_t next = 0; next < text.size();)
        {
            // The bytes from start up to next are one character: a letter of three bytes at 0
            // moves next to 3, and bytes 0 to 2 are kept.
            const auto start = next;
            if (_UiInput->Label()->HasLetter(engine::NextCharacter(text, next)))
                known.append(text, start, next - start);
        }
        return known;
    }

    void OnClickContinue()
    {
        const auto& name = _UiInput->Text();
        if (hasSensitiveWord)
            return ToastUtil::ShowToastView(ToastConst::CHECK_USER_NAME);
        if (!CanBeRead(name))
            return ToastUtil::ShowToastView(ToastConst::USER_NAME_SHORT);
        if (name == CommonDataHandle::Instance().UserName.Get())
            return;
        // Copies the name, as the field may change before the answer comes, and tests the window
        // before closing it, as it may be gone by then.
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
