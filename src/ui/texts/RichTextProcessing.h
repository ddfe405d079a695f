// Shows texts with links and pictures in the label of its own node, at once or typed out letter by letter. The texts
// have a small markup:
//
//     *#img=burger#*           a picture, in its own size; it stands on its line
//     *#select=here,2,news#*   a link: the word that shows, its HyperlinksType, and what it leads to
//     *#%%%#*                  a line break
//
// A tap on a link is announced as MessageName::ClickHyperLinks, with the type and what it leads to. For stories and
// news.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Touch.h"

namespace game
{

NAMED_ENUM(HyperlinksType, item, hero, url)

// The pictures of that markup, from the first atlas that has them. What is none of them may be one of the label's own.
class RichTextPictures final : public engine::TextSymbols
{
public:
    std::vector<const engine::Atlas*> atlases;
    float letterSize = symbolSize;
    const engine::TextSymbols* others = nullptr;

    std::optional<engine::TextSymbol> Match(std::string_view text, std::size_t start) const override;
};

class RichTextProcessing final : public engine::Component, public engine::TouchListener
{
public:
    // An empty text changes nothing.
    void ShowStr(std::string_view str, std::vector<const engine::Atlas*> atlasList, bool typewriter);
    void Reset();
    bool IsWriting() const { return writing; }

    void OnCreate() override;
    void OnDisable() override { EndWriting(); }
    void OnDestroy() override;
    void OnTap() override;

private:
    engine::Routine Typewriter(float charsPerSecond);
    void EndWriting();

    engine::Ref<engine::Label> label;
    RichTextPictures pictures;
    bool writing = false;
};

} // namespace game
