/*
 * Turns the "*#...#*" markup into text that the label understands. ShowStr clears the old text,
 * readies the pictures, sets the translated text and may start the Typewriter. Translate rewrites
 * links and line breaks as the label's own markup but leaves picture tags, which
 * RichTextPictures::Match recognises in the label's text. A link travels as "type/data" in its
 * url, and OnTap takes that apart again.
 */
#include "ui/texts/RichTextProcessing.h"

#include <algorithm>
#include <utility>

#include "engine/core/Templates.h"
#include "engine/core/Text.h"
#include "engine/draw/Atlas.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/InputDriver.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/SpriteProvider.h"

namespace game
{

namespace
{

constexpr std::string_view opener = "*#", closer = "#*", lineBreak = "%%%", picture = "img=", link = "select=";

// Lets touches through where there is no link.
class LinkArea final : public engine::Collider
{
public:
    bool Covers(engine::Vec2 point) const override
    {
        const auto* label = Host().Get<engine::Label>();
        return label && !label->Layout().LinkAt(point - label->TextCorner()).empty();
    }
};

// Up to a separator and after it; all and nothing when there is none.
std::pair<std::string_view, std::string_view> SplitAt(std::string_view text, char separator)
{
    // "here,2,news" at ',' gives "here" and "2,news". Both ends are held to the text's size, since
    // substr throws when it starts beyond the end.
    const auto end = std::min(text.find(separator), text.size());
    return {text.substr(0, end), text.substr(std::min(end + 1, text.size()))};
}

std::string LinkMarkup(std::string_view value)
{
    // "here,2,news" becomes "[u][url=2/news]here[/url][/u]". Equal sizes mean that there was no
    // comma; then, or without a word to show, the value stays plain text.
    const auto [shown, target] = SplitAt(value, ',');
    if (shown.empty() || shown.size() == value.size())
        return std::string(value);
    const auto [type, data] = SplitAt(target, ',');
    return fmt::format("[u][url={}/{}]{}[/url][/u]", type, data, shown);
}

// What the label makes of a tag. Pictures stay as they are: they are symbols of the text.
std::string LabelMarkup(std::string_view content)
{
    // This comes first and looks anywhere in the tag, so a tag with "%%%" in it becomes a line
    // break whatever else it holds.
    if (content.find(lineBreak) != std::string_view::npos)
        return "\n";
    if (content == picture)
        return {};
    if (content.starts_with(picture))
        return fmt::format("{}{}{}", opener, content, closer);
    if (content.starts_with(link))
        return LinkMarkup(content.substr(link.size()));
    return std::string(content);
}

std::string Translate(std::string_view text)
{
    std::string result;
    while (true)
    {
        // In "a*#%%%#*b" the tag starts at 1 and closes at 6, so its content is the three
        // characters from 3, and "b" is left for the next round. An opener without a closer ends
        // the work, and the rest is kept as it is.
        const auto start = text.find(opener);
        const auto end = start == std::string_view::npos ? start : text.find(closer, start + opener.size());
        if (end == std::string_view::npos)
            return result.append(text);
        result += text.substr(0, start);
        result += LabelMarkup(text.substr(start + opener.size(), end - start - opener.size()));
        text.remove_prefix(end + closer.size());
    }
}

COMPONENT(RichTextProcessing)

} // namespace

std::optional<engine::TextSymbol> RichTextPictures::Match(std::string_view text, std::size_t start) const
{
    const auto rest = text.substr(start);
    // The name starts at 6. In "*#img=burger#*" the closer is at 12, so the symbol takes 14
    // characters.
    const auto nameAt = opener.size() + picture.size();
    const auto end = rest.starts_with(opener) && rest.substr(opener.size()).starts_with(picture)
                         ? rest.find(closer, nameAt)
                         : std::string_view::npos;
    if (end == std::string_view::npos)
        return others ? others->Match(text, start) : std::nullopt;

    // The first atlas with the picture wins, and null atlases are passed over. If none has it,
    // image stays null and UnscaledSymbol still keeps room for it.
    const engine::SpriteImage* image = nullptr;
    for (const auto* atlas : atlases)
        if (atlas && !image)
            image = atlas->Probe(rest.substr(nameAt, end - nameAt));
    return UnscaledSymbol(end + closer.size(), image, letterSize);
}

void RichTextProcessing::OnCreate()
{
    label = Host().Get<engine::Label>();
    if (!label)
        throw std::logic_error("a rich text needs a label");
    if (!Host().Get<engine::Collider>())
        Host().Add<LinkArea>();
    // Remembered now because ShowStr puts pictures in their place; Match falls back on them.
    pictures.others = label->Symbols();
    label->SetSpritesStand(true);
    label->SetShrink(false); // a wide picture leaves the letters as they are
}

void RichTextProcessing::ShowStr(std::string_view str, std::vector<const engine::Atlas*> atlasList, bool typewriter)
{
    if (str.empty())
        return;
    // Ends a text that is still being typed before its atlases are replaced.
    Reset();
    pictures.atlases = std::move(atlasList);
    pictures.letterSize = label->FontSize();
    label->SetSymbols(&pictures);
    label->SetText(Translate(str));
    constexpr float charsPerSecond = 40;
    if (typewriter)
        StartRoutine(Typewriter(charsPerSecond));
}

void RichTextProcessing::Reset()
{
    // A stopped Typewriter doesn't reach its own EndWriting, so it is called here.
    StopAllRoutines();
    EndWriting();
    label->SetText("");
    label->SetSymbols(nullptr); // so that the same text is laid out anew with other pictures
}

// The layout stays as it is from the first letter to the last, so that no word jumps to the next line.
engine::Routine RichTextProcessing::Typewriter(float charsPerSecond)
{
    constexpr std::u32string_view sentenceEnds = U"!.?";
    writing = true;
    for (std::size_t shown = 0; shown < label->Layout().Characters().size();)
    {
        // Fetched anew after each wait, as the layout may have changed meanwhile.
        const auto& characters = label->Layout().Characters();
        const auto& next = characters[shown++];
        while (next.link >= 0 && shown < characters.size() && characters[shown].link == next.link)
            ++shown; // a link comes as a whole
        label->ShowOnly(shown);
        const bool pauses = next.link < 0 && sentenceEnds.find(next.code) != std::u32string_view::npos;
        // At 40 characters per second a step takes 0.025 seconds, and 0.1 after a sentence end
        // outside a link.
        co_await engine::Seconds{(pauses ? 4 : 1) / charsPerSecond};
    }
    EndWriting();
}

void RichTextProcessing::EndWriting()
{
    // Also runs when the component is disabled, so a text that is cut short shows in full.
    writing = false;
    if (label)
        label->ShowAll();
}

// The label may outlive its pictures.
void RichTextProcessing::OnDestroy()
{
    if (label)
        label->SetSymbols(nullptr);
}

void RichTextProcessing::OnTap()
{
    // "2/news" is sent as type 2 with "news". Without a number in front or a second part nothing
    // is sent.
    const auto target = engine::Split(label->LinkAt(engine::InputDriver::Instance().TapPoint()), '/');
    const auto type = engine::ParseNumber<int>(target[0]);
    if (type && target.size() > 1)
        MessageManager::Instance().SendMessage(MessageName::ClickHyperLinks, static_cast<HyperlinksType>(*type),
                                               target[1]);
}

} // namespace game
