/*
 * Fills the sheet of rich texts: one sample that answers taps, one with emoticons, and one text
 * per language that is typed out endlessly. AddRichTexts makes the template, starts the first two
 * samples by hand and adds an EndlessText for each language. Both scripts write through a
 * RichTextProcessing on their own node and take their pictures from one shared atlas. Taps on
 * links come back as messages, which DemoScript hears.
 */
#include "Samples.h"

#include <fstream>
#include <iterator>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/Atlas.h"
#include "engine/services/Texts.h"
#include "foundation/content/ResourceUtil.h"
#include "ui/messages/MessageListener.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/MyUILabel.h"
#include "ui/texts/RichTextProcessing.h"

namespace gallery
{

namespace
{

// Two pictures of the game under the names that the samples use.
const engine::Atlas& SampleAtlas()
{
    // Made at the first call and kept until the program ends, so the address given to the text
    // processors stays valid.
    static const auto* atlas = []
    {
        auto* made = new engine::Atlas("Samples", "1");
        const auto* icons = engine::Atlases::Instance().Find("FilterSpriteAtlas");
        for (const auto& [name, drawing] : {std::pair("1", "coin_icon_1"), std::pair("2", "cus_icon")})
        {
            const auto* found = icons ? icons->Find(drawing) : nullptr;
            // A missing picture is left out, and the rest of the sample still works.
            if (!found)
                continue;
            auto image = *found;
            image.name = name;
            made->Add(image);
        }
        return made;
    }();
    return *atlas;
}

// Shows a text with two pictures at each tap, and writes every tap on a link into the log and below the sample.
class DemoScript final : public engine::Component, public engine::TouchListener, game::MessageListener
{
public:
    void OnCreate() override
    {
        // The message doesn't say which text was tapped, so links in the other samples are
        // reported here as well.
        On(game::MessageName::ClickHyperLinks,
           [this](game::HyperlinksType type, const std::string& data)
           {
               const auto line = fmt::format("{},{}", engine::NameOf(type), data);
               engine::LogInfo("{}", line);
               if (auto* told = Host().Parent()->FindDeep("Tapped"))
                   told->Get<engine::Label>()->SetText(line);
           });
    }

    void OnTap() override
    {
        // The processor is added by the first tap and used again by later ones.
        auto* processor = Host().Get<game::RichTextProcessing>();
        if (!processor)
            processor = &Host().Add<game::RichTextProcessing>();
        // A tap while the text is still being written changes nothing.
        if (!processor->IsWriting())
            processor->ShowStr(
                "*#img=1#*测试第一行*#img=2#*测试测试测试测试测试测试测试测试测试测试测试测试测试测试测试测试",
                {&SampleAtlas()}, false);
    }
};
COMPONENT(DemoScript)

// Types its text out again and again, with a rest in which it can be read and tapped.
class EndlessText final : public engine::Component
{
public:
    // Has to be set before the routine starts. AddRichTexts does so right after adding the
    // component.
    std::string text;

    void OnStart() override { StartRoutine(Write()); }

private:
    // Each round starts the text, looks once per frame whether it is finished, and then rests for
    // 12 seconds. The rest counts from the last letter, so a long text stays readable as long as a
    // short one.
    engine::Routine Write()
    {
        auto& processor = Host().Add<game::RichTextProcessing>();
        while (true)
        {
            processor.ShowStr(text, {&SampleAtlas()}, true);
            while (processor.IsWriting())
                co_await engine::NextFrame{};
            co_await engine::Seconds{rest};
        }
    }

    static constexpr float rest = 12;
};

} // namespace

void AddRichTexts(engine::Node& sheet)
{
    auto& samples = engine::Templates::Instance().Instantiate(GALLERY_SOURCES "/RichTexts", sheet);
    auto& sample = *samples.Find("Sample");
    // The font comes before the tap below, because the text that the tap writes is Chinese.
    sample.Get<engine::Label>()->SetFont(game::ResourceUtil::LoadFont("Chinese"));
    sample.Get<DemoScript>()->OnTap();
    samples.Find("Emoticons")->Get<game::MyUILabel>()->ShowEmotionLabel();

    std::ifstream file(GALLERY_SOURCES "/Texts.tsv");
    engine::Texts texts({std::istreambuf_iterator(file), {}});
    // The nodes go down in steps of 138, from 0 to -966.
    float y = 0;
    for (const auto* language :
         {"English", "Chinese", "French", "Japanese", "Russian", "Portuguese", "German", "Spanish"})
    {
        texts.SetLanguage(language);
        auto& node = samples.Find("Languages")->AddChild(language);
        node.SetPosition(0, y);
        y -= 138;
        auto& label = node.Add<engine::Label>();
        label.SetFont(game::ResourceUtil::LoadFont(language));
        label.SetColor(engine::Color::Parse("ink"));
        label.SetFontSize(36);
        label.SetPivot(engine::Pivot::TopLeft);
        label.SetWidth(1000);
        node.Add<EndlessText>().text = texts.Get("Rich");
    }
}

} // namespace gallery
