/*
 * Keeps the text, and a caret as a byte offset into it, in step with the label that shows them.
 * Typing and deleting both end in Edit, which changes the text, shows it and then tells the
 * handlers. The blinking mark is placed anew each update from the label's layout, so it follows
 * any change of text or size.
 */
#include "engine/widgets/Input.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/Utf8.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"

namespace engine
{

namespace
{

COMPONENT(Input)

constexpr float hintAlpha = 0.5f;

// In UTF-8 the bytes after the first one of a character have the form 10xxxxxx.
bool IsInside(char byte)
{
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

// The start of the character that ends at this place; 0 stays 0. In "aé", which has 3 bytes, 3
// leads over 2 to 1.
std::size_t Before(std::string_view text, std::size_t place)
{
    while (place > 0 && IsInside(text[--place]))
    {
    }
    return place;
}

// The end of the character that begins here; the end of the text stays as it is.
std::size_t Behind(std::string_view text, std::size_t place)
{
    while (place < text.size() && ++place < text.size() && IsInside(text[place]))
    {
    }
    return place;
}

} // namespace

void Input::Bind(Fields& fields)
{
    fields("label", label).Optional("text", text).Optional("hint", hint).Optional("limit", limit);
}

void Input::OnCreate()
{
    Need<Collider>(Host());
    // What the player types is to be shown as it is, not read as markup.
    label->SetMarkup(false);
    SetText(text);
}

void Input::SetText(std::string_view value)
{
    text = FirstCharacters(value, limit > 0 ? static_cast<std::size_t>(limit) : std::string::npos);
    caret = text.size();
    Show();
}

void Input::SetHint(std::string_view value)
{
    hint = value;
    Show();
}

void Input::Show()
{
    if (!label)
        return;
    label->SetText(text.empty() ? hint : text);
    label->SetAlpha(text.empty() ? hintAlpha : 1);
}

void Input::Edit(std::size_t from, std::size_t to, std::string_view replacement)
{
    // Backspace at the start or Delete at the end changes nothing, so no handler hears of it.
    if (from == to && replacement.empty())
        return;
    text.replace(from, to - from, replacement);
    caret = from + replacement.size();
    // Both are noted before the handlers run, since SetText moves the caret to the end. If "12a3"
    // with the caret behind the a becomes "123", the end "3" is still there and the caret goes to
    // 2.
    const auto before = CharacterCount(text.substr(0, caret));
    const auto behind = text.substr(caret);
    Show();
    changes.Tell(*this);
    // Whoever heard of it may have taken letters out, or cut the end off.
    caret = text.ends_with(behind) ? text.size() - behind.size() : FirstCharacters(text, before).size();
}

void Input::Write(std::string_view typed)
{
    if (limit > 0)
    {
        const auto present = CharacterCount(text);
        const auto room = static_cast<std::size_t>(limit);
        // With a limit of 5 and 3 characters present, 2 more fit. The comparison keeps the
        // unsigned difference from wrapping round.
        typed = FirstCharacters(typed, room > present ? room - present : 0);
    }
    Edit(caret, caret, typed);
}

void Input::Press(Key key)
{
    switch (key)
    {
    case Key::Enter:
        submits.Tell(*this);
        break;
    case Key::Backspace:
        Edit(Before(text, caret), caret, "");
        break;
    case Key::Delete:
        Edit(caret, Behind(text, caret), "");
        break;
    case Key::Left:
        caret = Before(text, caret);
        break;
    case Key::Right:
        caret = Behind(text, caret);
        break;
    case Key::Home:
        caret = 0;
        break;
    case Key::End:
        caret = text.size();
        break;
    case Key::Back:
    case Key::Other:
        break;
    }
}

void Input::OnTap()
{
    InputDriver::Instance().SetFocus(this);
}

void Input::OnUpdate()
{
    const bool isOn = label && InputDriver::Instance().Focus() == this;
    if (isOn && !mark)
    {
        mark = label->Host().AddChild("Mark").Add<engine::Label>();
        mark->CopyStyle(*label);
        mark->SetPivot(Pivot::Top);
        mark->SetText("|");
    }
    if (!mark)
        return;
    const double now = Now();
    // On for the first half of each second, off for the second.
    mark->SetEnabled(isOn && now - std::floor(now) < 0.5f);
    if (!isOn)
        return;
    mark->SetFontSize(label->PrintedFontSize()); // a long text is smaller
    auto place = label->TextCorner();
    const auto& characters = label->Layout().Characters();
    // The first character that begins at the caret or behind it; the mark stands at its left edge.
    // When there is none, it stands at the right edge of the last one.
    const auto next = std::ranges::lower_bound(characters, text.empty() ? 0 : caret, {}, &TextLayout::Character::byte);
    if (!characters.empty())
        place.x += next == characters.end() ? characters.back().right : next->left;
    else
        place.y += mark->Height() * (1 - ShareOf(label->Pivot()).y); // where a first letter would begin
    mark->Host().SetPosition(place.x, place.y);
}

Rect Input::Caret() const
{
    return mark ? mark->Host().WorldMatrix().Bounds(mark->Area()) : Host().WorldMatrix().Bounds({});
}

void Input::OnDisable()
{
    // A hidden field must not go on receiving what is typed.
    if (InputDriver::Instance().Focus() == this)
        InputDriver::Instance().SetFocus(nullptr);
}

} // namespace engine
