/*
 * Builds a tree of sheets in the world and fills each from templates and a little code. AddSheets
 * makes the root and the scrolling list, AddSheet hangs an empty sheet into it, and one function
 * per subject fills that sheet. Show runs through these functions in order, while ShowTemplate
 * makes a single sheet for one file. SheetCount and TurnTo find the list again through the world,
 * so one of the two must have run before them. The sheet of cards works on the game's shared
 * managers and changes their state.
 */
#include "Gallery.h"

#include <array>
#include <fstream>
#include <iterator>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/PathMove.h"
#include "engine/services/Texts.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dim.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Picture.h"
#include "engine/widgets/PopupList.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Sprite.h"
#include "engine/widgets/Stretch.h"
#include "engine/widgets/WrapList.h"
#include "foundation/content/ResourceUtil.h"
#include "game/collections/CardManager.h"
#include "game/collections/MascotManager.h"
#include "game/maps/ConnectGame.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "Samples.h"
#include "ui/texts/LocalLanguageSelection.h"
#include "ui/texts/SpriteProvider.h"
#include "ui/windows/WindowAnimation.h"
#include "views/collections/CollectionItem.h"

namespace gallery
{

namespace
{

// The sources folder is joined in front, so a name such as "Floor" means a template of the gallery
// and not one of the game's content.
engine::Node& Add(std::string_view name, engine::Node& parent, const engine::TemplateParameters& parameters = {})
{
    return engine::Templates::Instance().Instantiate(fmt::format(GALLERY_SOURCES "/{}", name), parent, parameters);
}

// Keeps the sheets below each other, each as high as the screen.
class SheetList final : public engine::Component
{
public:
    // Places the sheets at the start too, without waiting for the first animation step.
    void OnStart() override { OnAnimate(); }
    // The height is read anew each time, so the sheets stay apart when the screen changes. Sheet 2
    // lies two heights below the first, and TurnTo counts on that distance.
    void OnAnimate() override
    {
        for (int i = 0; i < Host().ChildCount(); ++i)
            Host().Child(i).SetPosition(0, -engine::Screen::Current().UnitSize().y * static_cast<float>(i));
    }
};

// Sends its node round and round.
class Traveller final : public engine::Component
{
public:
    // A PathMove on the node means that a tour is under way. Only when it is gone does the next
    // one start.
    void OnUpdate() override
    {
        if (Host().Get<engine::PathMove>())
            return;
        std::vector<engine::Vec3> way;
        // The way ends where it began, so the next tour starts without a jump. The points are
        // relative to the parent and are turned into world places before the move gets them.
        for (const auto& [x, y] :
             std::array<std::pair<float, float>, 5>{{{0, 0}, {200, 90}, {420, -60}, {640, 70}, {0, 0}}})
            way.push_back(Host().Parent()->ToWorld({x, y, 0}));
        Host().Add<engine::PathMove>().Start(way, 4);
    }
};

// No code here adds a Traveller, unlike SheetList, so it has to be reachable by name from a
// template.
COMPONENT(Traveller)

void AddBuilding(engine::Node& sheet)
{
    // Floors stand 410 apart from the top down: business 1 at 1220, business 2 at 810, business 6
    // at -830.
    for (int floor = 0; floor < 6; ++floor)
        Add("Floor", sheet, {{"business", std::to_string(floor + 1)}})
            .SetPosition(-540, 1220 - 410 * static_cast<float>(floor));
}

void AddWindow(engine::Node& sheet)
{
    AddBuilding(sheet);
    Add("Window", sheet);
    // The results of the searches are used unchecked, here and in the functions below. Whoever
    // renames a node in a template must change its name here as well.
    for (const auto* star : {"1", "2", "3"})
        sheet.FindDeep("Stars")->Find(star)->Get<engine::Sprite>()->SetSprite("star");
    // A tap on the button shows once more how the window opens.
    engine::Button::Of(*sheet.FindDeep("Upgrade"))
        .SetClick([&animation = *sheet.GetInChildren<game::WindowAnimation>()](engine::Node&)
                  { animation.PlayOpenWindowAnim(); });
}

void AddPage(engine::Node& sheet)
{
    AddBuilding(sheet);
    Add("Page", sheet);
}

void AddKit(engine::Node& sheet)
{
    Add("Kit", sheet);
    sheet.FindDeep("SwitchedOff")->Find("On")->SetActive(false);
    sheet.FindDeep("SwitchedOff")->Find("Off")->SetActive(true);
}

void AddWidgets(engine::Node& sheet)
{
    Add("Widgets", sheet);
    sheet.GetInChildren<engine::Picture>()->SetTexture(engine::Picture::Load(GALLERY_SOURCES "/Picture"));
    auto& languages = *sheet.GetInChildren<engine::PopupList>();
    for (const auto* language : {"English", "Deutsch", "Español"})
        languages.AddItem(language);
    languages.SetValue("English");
    sheet.FindDeep("Hole")->Get<engine::Dim>()->SetHole({-200, 0}, 150);

    auto& list = *sheet.GetInChildren<engine::WrapList>();
    // Places run downwards from 0, so the label turns them round: place 0 reads "Place 1" and
    // place -99 reads "Place 100".
    const auto fill = [](engine::Node& row, int, int place)
    { row.Find("Label")->Get<engine::Label>()->SetText(fmt::format("Place {}", 1 - place)); };
    list.SetRange(-99, 0);
    list.SetBinder(fill);
    // The rows that already exist are filled by hand with the same function: row 0 gets place 0,
    // row 1 gets place -1, and so on.
    for (int i = 0; i < list.Host().ChildCount(); ++i)
        fill(list.Host().Child(i), i, -i);
}

void AddLanguages(engine::Node& sheet)
{
    std::ifstream file(GALLERY_SOURCES "/Texts.tsv");
    engine::Texts texts({std::istreambuf_iterator(file), {}});
    // Eight blocks, 232 apart, run from 800 down to -824. Another language needs room below that.
    float y = 800;
    for (const auto* language :
         {"English", "Chinese", "French", "Japanese", "Russian", "Portuguese", "German", "Spanish"})
    {
        // Must come before the texts are fetched below, since they go into the template as
        // finished strings.
        texts.SetLanguage(language);
        auto& block = Add("Language", sheet,
                          {{"language", language},
                           {"title", texts.Get("Title")},
                           {"button", texts.Get("Button")},
                           {"video", texts.Get("Video")},
                           {"row", texts.Get("Row")},
                           {"text", texts.Get("Text")}});
        block.SetPosition(0, y);
        y -= 232;
        // Each language may need other letters, so the font of every label in the block is
        // replaced after the template is made.
        for (auto* label : block.AllInChildren<engine::Label>())
            label->SetFont(game::ResourceUtil::LoadFont(language));
    }
}

// Directors and mascots in all their states, as the game's own rules make them: unknown, found, ready to rise, and on
// the top level.
void AddCards(engine::Node& sheet)
{
    using namespace game;
    ConnectGame();
    SceneLevelManager::Instance().EnterMap(SceneId::Main);
    auto& managers = SingletonManager::Instance();
    managers.CurrencyManager().DiamondChange(10'000, true, DiamondPlace::Debug);
    auto& directors = managers.CardManager().DirectorController(SceneId::Main);
    auto& mascots = MascotManager::Instance();
    auto& album = sheet.AddChild("Album");
    album.SetScale(0.78f);
    // Lies above the panel of the sheet, which has depth 1.
    album.Add<engine::Panel>().SetDepth(2);
    // The number of cards in each column, in the order of the states named above. The same index
    // picks the business and the mascot: column 0 shows type 1 and mascot 501, column 3 shows type
    // 4 and mascot 504.
    constexpr std::array cards{0, 1, 5, 1000};
    for (std::size_t state = 0; state < cards.size(); ++state)
    {
        const auto type = static_cast<BusinessType>(state + 1);
        const auto mascot = std::to_string(501 + state);
        if (cards[state] > 0)
        {
            directors.AddCard(directors.GetCoIdFromBiType(type), cards[state]);
            mascots.AddMascot(mascot, cards[state]);
        }
        // Only the last column, with 1000 cards, gets here. The director rises until LevelUp
        // refuses, then the mascot does, and the loop ends when both refuse in the same round.
        while (cards[state] == cards.back() && (directors.LevelUp(type) || mascots.LevelUp(mascot)))
            continue;
        // Columns are 340 apart, at -510, -170, 170 and 510, with directors in the upper row and
        // mascots in the lower one.
        const auto show = [&](std::string_view piece, const Collectible& who, float y)
        {
            auto& card = engine::Templates::Instance().Instantiate(piece, album);
            card.SetPosition(-510 + 340 * static_cast<float>(state), y);
            card.Get<CollectionItem>()->InitItem(who);
        };
        show("Prefabs/Item/CollectionItem", Collectible(ThemedBusiness(type, SceneId::Main)), 260);
        show("Prefabs/Item/MascotItem", Collectible(mascot), -260);
    }
}

void AddMotion(engine::Node& sheet)
{
    Add("Motion", sheet);
}

// The panel clips, so that what sticks out of one sheet doesn't show on its neighbours. The ground
// starts with the design size, and Stretch is added to the same node.
engine::Node& AddSheet(engine::Node& list)
{
    auto& sheet = list.AddChild("Sheet");
    auto& panel = sheet.Add<engine::Panel>();
    panel.SetDepth(1);
    panel.SetClips(true);
    auto& ground = sheet.Add<engine::Dim>();
    ground.SetSize(engine::Screen::designWidth, engine::Screen::designHeight);
    ground.SetColor(engine::Color::Parse("mint"));
    sheet.Add<engine::Stretch>();
    return sheet;
}

// The symbols are set before any label of the gallery exists. The root is scaled down so that
// everything below it can be placed in screen units instead of world units.
engine::Node& AddSheets()
{
    engine::LabelDefaults::Instance().symbols = game::DefaultSpriteProvider();
    auto& top = engine::World::Instance().Root().AddChild("UI Root");
    top.SetScale(engine::Vec3{1, 1, 1} / engine::Screen::unitsPerWorld);
    auto& list = top.AddChild("Sheets");
    list.Add<engine::Panel>();
    list.Add<engine::Stretch>();
    list.Add<engine::ScrollView>();
    list.Add<SheetList>();
    return list;
}

} // namespace

void Show()
{
    auto& list = AddSheets();
    // The order here is the order of the sheets: the window is sheet 0 and the services are sheet
    // 8.
    for (const auto fill :
         {AddWindow, AddPage, AddKit, AddWidgets, AddCards, AddMotion, AddLanguages, AddRichTexts, AddServices})
        fill(AddSheet(list));
}

void ShowTemplate(const std::filesystem::path& file)
{
    // Chosen before the template is made, so that its texts find a language.
    game::LocalLanguageSelection::InitLanguage();
    auto& sheet = AddSheet(AddSheets());
    sheet.Get<engine::Panel>()->SetDepth(-100); // below all panels of the template
    AddBuilding(sheet);
    auto& templates = engine::Templates::Instance();
    // This is set on the shared Templates and isn't taken back here, so it also holds for
    // templates made later.
    templates.LeaveOutUnknown(true);
    // Templates are named without their extension, so "screens/Shop.xml" becomes the full path
    // ending in "screens/Shop".
    templates.Instantiate(std::filesystem::absolute(file).replace_extension().string(), sheet);
}

// Gives 9 after Show and 1 after ShowTemplate.
int SheetCount()
{
    return engine::World::Instance().FindComponent<SheetList>()->Host().ChildCount();
}

// The view goes back to its start first, because MoveRelative adds to where it stands. Moving up
// by two heights then brings sheet 2, which lies two heights down, into view.
void TurnTo(int sheet)
{
    auto* view = engine::World::Instance().FindComponent<engine::ScrollView>();
    view->ResetPosition();
    view->MoveRelative({0, engine::Screen::Current().UnitSize().y * static_cast<float>(sheet), 0});
}

} // namespace gallery
