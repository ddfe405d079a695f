// A text on the screen. It is laid out anew only when something that matters has changed, and only when it is drawn or
// measured.
//
// With a width the text is broken into lines and, where it has no room, made smaller; without one the label is as wide
// as its text. The same holds for the height. The pivot says where the text stands in its room.
//
// A label with a key shows that text in the player's language and follows each change of it, until it is given another
// text. A key with "Split" in it is only a form: code fills it in and sets the text, and the label takes care of the
// font alone.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/TextDrawing.h"
#include "engine/services/Texts.h"
#include "engine/widgets/Widget.h"

namespace engine
{

// What all labels share. The game sets it when it starts.
struct LabelDefaults
{
    static LabelDefaults& Instance();

    std::string font = "Main";
    std::function<std::string(const std::string& language)> fontOf; // the font for a language; none: no change
    const TextSymbols* symbols = nullptr;                           // the pictures that texts may hold
};

class Label : public Widget
{
public:
    Label();

    const std::string& Text() const { return text; }
    void SetText(std::string_view value);

    const std::string& Key() const { return key; }
    // Shows the key's text, if there is one. The callback runs after each text that was set from the key.
    void SetKey(std::string_view value, std::function<void()> onText = {});
    void Localize();

    void SetFont(std::string_view name) { Change(font, std::string(name)); }
    void SetLanguageFont();                   // that of the player's language
    bool HasLetter(char32_t character) const; // in its font
    float FontSize() const { return style.size; }
    void SetFontSize(float units) { Change(style.size, units); }
    void SetShrink(bool on) { Change(style.shrink, on); } // off: what has no room reaches out of it

    float Outline() const { return paint.outline; } // width; 0 without one
    // Of outline and shadow.
    void SetEffectColor(const engine::Color& value) { paint.effect = value; }

    void SetMarkup(bool on) { Change(style.markup, on); } // off: what people wrote is shown letter for letter

    // Runs of characters that show as pictures: those of the label or, without any, those of LabelDefaults.
    bool UseSprites() const { return useSprites; }
    void SetUseSprites(bool on) { Change(useSprites, on); }
    const TextSymbols* Symbols() const;                               // none while sprites are off
    void SetSymbols(const TextSymbols* value);                        // ignored while sprites are off
    void SetSpritesStand(bool on) { Change(style.symbolsStand, on); } // tall ones push their line down

    // Draws only so many characters of the layout, each in its final place: for texts that are typed out.
    void ShowOnly(std::size_t characters) { paint.shown = characters; }
    void ShowAll() { paint.shown = TextPaint::all; }

    Vec2 Size() const override;
    const TextLayout& Layout() const;
    Vec2 TextCorner() const; // the upper left corner of the layout in the node's units
    Vec2 PrintedSize() const { return Layout().Size(); }
    float PrintedFontSize() const { return Layout().FontSize(); } // after shrinking
    std::string_view LinkAt(const Vec3& worldPoint) const;        // its target; empty when there is none

    // All but text, key, place and size.
    void CopyStyle(const Label& other);

    void Bind(Fields& fields) override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { watcher.reset(); }

protected:
    void Fill(const DrawContext& context, const Rect& window, engine::Look look) override;
    void Resize(Vec2 value) override { Change(size, value); }

private:
    engine::Font& PrintedFont() const;
    bool IsForm() const { return key.find("Split") != std::string::npos; }
    bool IsHint() const; // of the field that writes on it
    void Write(std::string_view value);
    void Watch();
    template <class T> void Change(T& member, const T& value)
    {
        if (member != value)
            arranged.reset();
        member = value;
    }

    std::string text, key, font;
    std::function<void()> onText;
    Texts::Watcher watcher;
    TextStyle style;
    std::optional<TextAlignment> alignment; // none: as the pivot says
    TextPaint paint;
    const TextSymbols* symbols = nullptr;
    bool useSprites = true;
    bool started = false;

    mutable TextLayout layout;
    mutable TextDrawing drawing;
    mutable std::optional<TextAlignment> arranged; // none: to be laid out anew
};

} // namespace engine
