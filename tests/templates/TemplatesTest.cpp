// Every template and scene that the game is built with can be used: all fields are set, all drawings and texts are
// there, and windows lie where they should. The classes of all modules must be linked in.
#include "engine/core/Templates.h"

#include <filesystem>
#include <set>

#include "engine/Scene.h"
#include "engine/services/Content.h"
#include "engine/services/Texts.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowDepth.h"

namespace game
{

namespace
{

// Faults are logged instead of asserted, and the test reads them from errors at the end. One run
// thus lists what is wrong in every template rather than stopping at the first.
class TemplatesTest : public Scene
{
protected:
    void Check(const std::string& path)
    {
        // Outside the scene nothing comes alive.
        const auto home = engine::Node::Make("");
        // Scenes and prefabs are built by different calls, and the folder at the front of the path
        // tells which. The path is passed along to name the culprit.
        engine::Contain(path, "building",
                        [&]
                        {
                            if (path.starts_with("Scenes/"))
                                templates.InstantiateScene(path, *home);
                            else
                                templates.Instantiate(path, *home);
                        });
        for (const auto* label : home->AllInChildren<engine::Label>(true))
        {
            // A label without a key gets its text from elsewhere or has none, so only keys that
            // are set are looked up.
            if (!label->Key().empty() && !engine::Texts::Instance().Has(label->Key()))
                engine::LogError("{}: there is no text '{}'", path, label->Key());
        }
        // For "Prefabs/View/Shop" the window is called "Shop". A template that built nothing has
        // no first child to look at, hence the count.
        if (path.starts_with("Prefabs/View/") && home->ChildCount() > 0)
            CheckWindow(path.substr(path.rfind('/') + 1), home->Child(0));
    }

    engine::Templates& templates = engine::Templates::Instance();

private:
    static void CheckWindow(const std::string& name, const engine::Node& node)
    {
        const auto expect = [&name](bool isRight, std::string_view fault)
        {
            if (!isRight)
                engine::LogError("window {}: {}", name, fault);
        };
        const auto* window = node.Get<WindowBase>();
        const auto* panel = node.Get<engine::Panel>();
        // Everything below uses both pointers, so this fault ends the check while the later ones
        // don't.
        if (!window || !panel)
            return expect(false, "its first node needs a Panel and a window class");

        const auto& [sortingOrder, depth] = std::pair(panel->SortingOrder(), panel->Depth());
        // Each band is a sorting order together with a hundred depths, the upper end excluded:
        // depth 100 is right for Page but wrong for MainScreen.
        switch (window->Type())
        {
        case UIWindowType::Normal:
            expect((sortingOrder == WindowDepth::MainScreen && depth >= 0 && depth < 100) ||
                       (sortingOrder == WindowDepth::Page && depth >= 100 && depth < 200) ||
                       (sortingOrder == WindowDepth::Info && depth >= 200 && depth < 300),
                   "its panel is in none of the bands of WindowDepth");
            break;
        case UIWindowType::Fixed:
            expect(sortingOrder >= WindowDepth::Tutorial, "a fixed window lies above the pop-ups");
            break;
        case UIWindowType::PopUp:
            expect(sortingOrder == 0, "the sorting orders of a pop-up begin at 0");
            break;
        }
        // A window that others can be seen behind must take the taps beside its frame, or they
        // would reach what lies below. Windows that aren't modal needn't cover anything.
        const bool isModal = window->Type() == UIWindowType::PopUp || sortingOrder >= WindowDepth::Splash;
        expect(!isModal || CoversScreen(node), "nothing behind its frame takes the taps beside it");
    }

    static bool CoversScreen(const engine::Node& window)
    {
        // One collider has to be large enough by itself in both directions; two halves don't add
        // up.
        return std::ranges::any_of(window.AllInChildren<engine::Collider>(true),
                                   [](const auto* collider)
                                   {
                                       const auto area = collider->Area();
                                       return area.Width() >= engine::Screen::designWidth &&
                                              area.Height() >= engine::Screen::designHeight;
                                   });
    }
};

TEST_F(TemplatesTest, AllCanBeUsed)
{
    const auto& root = engine::Content::Instance().Root();
    // Without the folder there would be nothing to check, and the test would pass without having
    // looked at a single template.
    ASSERT_TRUE(std::filesystem::exists(root / "Prefabs"));
    templates.SetRoot(root);
    for (const auto* folder : {"Prefabs", "Scenes"})
    {
        for (const auto& path : templates.All(folder))
            Check(path);
    }
    std::string all;
    // The set drops repeated faults and sorts the rest, so that those of one template stand
    // together.
    for (const auto& fault : std::set(errors.begin(), errors.end()))
        all += fault + '\n';
    // Compared as one text, because a failure then prints the complete list.
    EXPECT_EQ(all, "");
}

} // namespace

} // namespace game
