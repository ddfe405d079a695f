/*
 * Holds a text, set by hand or fetched by key, and one cached layout of it that drawing, measuring
 * and link lookup share. SetKey, OnStart, OnEnable and a change of language lead to Localize,
 * which picks the font and hands the text to Write or, for a hint, to the Input above. Write,
 * Change and CopyStyle clear arranged, and the next call of Layout arranges the text again.
 * OnDisable drops the language watcher, so OnEnable has to fetch the text anew.
 */
#include "engine/widgets/Label.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/Font.h"
#include "engine/widgets/Input.h"

namespace engine
{

COMPONENT(Label)

LabelDefaults& LabelDefaults::Instance()
{
    static auto* defaults = new LabelDefaults;
    return *defaults;
}

Label::Label()
{
    size = {TextStyle::unlimited, TextStyle::unlimited};
    style.shrink = true;
}

bool Label::IsHint() const
{
    const auto* input = Host().GetInParents<Input>();
    return input && input->Label() == this;
}

void Label::SetText(std::string_view value)
{
    // A text set by hand cuts the tie to the key, or the next change of language would overwrite
    // it. A form keeps its key, since Localize still needs it to choose the font.
    if (!key.empty() && !IsForm() && !IsHint())
        key.clear();
    Write(value);
}

void Label::Write(std::string_view value)
{
    if (text == value)
        return;
    text = value;
    arranged.reset();
}

void Label::SetKey(std::string_view value, std::function<void()> callback)
{
    key = value;
    onText = std::move(callback);
    // OnEnable makes no watcher while the key is empty, so a label that is already active has to
    // start it here.
    if (Host().ActiveInHierarchy())
        Watch();
    Localize();
}

void Label::Localize()
{
    if (key.empty())
        return;
    const auto& texts = Texts::Instance();
    const auto value = texts.Get(key); // says so when there is none
    if (!texts.Has(key))
        return;
    SetLanguageFont();
    if (IsForm() || value.empty())
        return;
    if (IsHint())
        Host().GetInParents<Input>()->SetHint(value);
    else
        Write(value);
    // Runs a copy, because the callback may call SetKey, which replaces onText while it is still
    // running.
    if (const auto callback = onText)
        callback();
}

void Label::SetLanguageFont()
{
    if (const auto& fontOf = LabelDefaults::Instance().fontOf)
        SetFont(fontOf(Texts::Instance().Language()));
}

Font& Label::PrintedFont() const
{
    return Fonts::Instance().Find(font.empty() ? LabelDefaults::Instance().font : font);
}

bool Label::HasLetter(char32_t character) const
{
    return PrintedFont().Has(character);
}

const TextSymbols* Label::Symbols() const
{
    if (!useSprites)
        return nullptr;
    return symbols ? symbols : LabelDefaults::Instance().symbols;
}

void Label::SetSymbols(const TextSymbols* value)
{
    if (useSprites)
        Change(symbols, value);
}

const TextLayout& Label::Layout() const
{
    // A share of 0, 0.5 or 1 across the width becomes the alignment with the value 0, 1 or 2.
    const auto asPivotSays = static_cast<TextAlignment>(ShareOf(Pivot()).x * 2);
    const auto wanted = alignment.value_or(asPivotSays);
    // An empty arranged equals no alignment, so a reset forces a new layout; so does a pivot that
    // now asks for another alignment.
    if (arranged == wanted)
        return layout;
    auto complete = style;
    complete.font = &PrintedFont();
    complete.width = size.x;
    complete.height = size.y;
    complete.alignment = wanted;
    complete.symbols = Symbols();
    layout.Arrange(text, complete);
    arranged = wanted;
    return layout;
}

Vec2 Label::Size() const
{
    if (size.x < TextStyle::unlimited && size.y < TextStyle::unlimited)
        return size;
    const auto& arranged = Layout();
    return {std::min(size.x, arranged.RoomWidth()), std::min(size.y, arranged.Size().y)};
}

Vec2 Label::TextCorner() const
{
    const auto area = Area();
    // The pivot's height divides the spare room: a text 40 high in an area of 100 starts 30 below
    // the top at a share of 0.5, and 60 below it at 0.
    return {area.left, area.top - (area.Height() - Layout().Size().y) * (1 - ShareOf(Pivot()).y)};
}

std::string_view Label::LinkAt(const Vec3& worldPoint) const
{
    return Layout().LinkAt(Vec2{Host().ToLocal(worldPoint)} - TextCorner());
}

void Label::CopyStyle(const Label& other)
{
    font = other.font;
    style = other.style;
    alignment = other.alignment;
    paint = other.paint;
    symbols = other.symbols;
    useSprites = other.useSprites;
    arranged.reset();
    SetColor(other.Color());
    SetPivot(other.Pivot());
}

void Label::Bind(Fields& fields)
{
    Widget::Bind(fields);
    fields.Optional("text", text).Optional("key", key).Optional("font", font);
    fields.Optional("font-size", style.size).Optional("spacing", style.spacing);
    fields.Optional("max-lines", style.maxLines).Optional("shrink", style.shrink);
    fields.Optional("markup", style.markup).Optional("sprites", useSprites).Optional("even-digits", style.evenDigits);
    fields.Optional("sprite-alignment", style.symbolAlignment);
    fields.Optional("effect-color", paint.effect).Optional("outline", paint.outline).Optional("shadow", paint.shadow);
    fields.Optional("underline-color", paint.underline.color).Optional("underline-offset", paint.underline.offset);
    fields.Optional("underline-thickness", paint.underline.thickness).Optional("alignment", alignment);
}

void Label::OnStart()
{
    started = true;
    Localize();
}

void Label::OnEnable()
{
    Watch();
    if (started)
        Localize();
}

void Label::Watch()
{
    // One watcher serves later keys too, since Localize reads the key when it is called.
    if (!key.empty() && !watcher)
        watcher = Texts::Instance().Watch([this] { Contain(*this, "language", [this] { Localize(); }); });
}

void Label::Fill(const DrawContext& context, const Rect&, engine::Look shownLook)
{
    // Outline and shadow get smaller together with the letters.
    const float share = style.size > 0 ? PrintedFontSize() / style.size : 1;
    // Scales a copy, so that paint keeps the full widths: letters shrunk from 40 to 20 halve an
    // outline of 4 to 2 in each drawing.
    auto shown = paint;
    shown.color = Color();
    shown.outline *= share;
    shown.shadow *= share;
    shown.look = shownLook;
    drawing.Draw(context, Depth(), Layout(), TextCorner(), shown);
}

} // namespace engine
