// The pages of the main screen, as buttons all over the game open and close them.
#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "game/Game.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowDepth.h"
#include "ui/windows/WindowID.h"
#include "views/common/PageUtil.h"

namespace game
{

namespace
{

using enum WindowID;

// Shows which pages give way to another, how the kitchen is switched and announced, and at which
// section the shop opens. Small prefabs written into a folder take the place of the shipped ones,
// and each carries a TestPage that notes the sections it hears of here. The list outlives a test,
// so the fixture empties it before each one.
std::vector<ShopViewItemType> sections; // that the shop was told to show

class TestPage final : public WindowBase
{
    void OnShowWindow() override
    {
        On(MessageName::ShopStateChange, [](ShopViewItemType section) { sections.push_back(section); });
        // A section comes by two ways: as data when the shop opens, as a message when it is open
        // already. OneAtATime shows its windows without data, so this must be asked first.
        if (HasData())
            sections.push_back(DataAs<ShopViewData>().ItemViewType);
    }
};
COMPONENT(TestPage)

class PagesTest : public GameTest
{
protected:
    PagesTest()
    {
        // Set before Instantiate, which looks for the prefab below this root.
        engine::Templates::Instance().SetRoot(folder.path);
        folder.Write("Prefabs/UIRoot.xml", "<node name=\"UI Root\"><UICenterMasterManager/></node>");
        // RankView alone lies at another depth, which makes it no page: uncovering it closes
        // nothing.
        for (const auto page : windows)
            folder.Write(fmt::format("Prefabs/View/{}.xml", engine::NameOf(page)),
                         fmt::format(R"(<node><Panel sorting-order="{}"/><TestPage _WindowType="Normal"/></node>)",
                                     page == RankView ? WindowDepth::Info : WindowDepth::Page));
        engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
        sections.clear();
    }
    ~PagesTest() override
    {
        // Windows and kitchen are reached by static calls, so what stayed open would meet the next
        // test.
        WindowControlUtil::CloseAllWindows();
        KitchenViewUtil::CloseKitchen();
    }

    const std::vector<WindowID> windows{ShopView,       MapView,  EventView, EventPreparationView,
                                        CollectionView, SpinView, RankView};
    Folder folder;
};

TEST_F(PagesTest, OneAtATime)
{
    struct Case
    {
        WindowID shown;
        std::vector<WindowID> left;
        bool closesKitchen = true;
    };
    for (const auto& [shown, left, closesKitchen] : {Case{ShopView, {ShopView}},
                                                     {EventView, {EventView, EventPreparationView}},
                                                     {EventPreparationView, {EventPreparationView}},
                                                     {KitchenView, {}, false},
                                                     {RankView, windows, false}}) // no page
    {
        for (const auto page : windows)
            WindowControlUtil::ShowWindow(page);
        KitchenViewUtil::ShowKitchen();
        // Made after the kitchen is shown, so only what Uncover sends is counted.
        Announcements announced({MessageName::SwitchKitchenShowState});
        PageUtil::Uncover(shown);
        EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), left);
        EXPECT_EQ(KitchenViewUtil::KitchenShown(), !closesKitchen);
        // The flag serves as a number: one message if the kitchen closes, none if it stays.
        EXPECT_EQ(announced.Take().size(), closesKitchen);
    }
}

TEST_F(PagesTest, TheKitchensButtonOpensAndCloses)
{
    Announcements announced({MessageName::SwitchKitchenShowState});
    KitchenViewUtil::ChangeKitchenState();
    EXPECT_TRUE(KitchenViewUtil::KitchenShown());
    KitchenViewUtil::ChangeKitchenState();
    EXPECT_FALSE(KitchenViewUtil::KitchenShown());
    EXPECT_EQ(announced.Take().size(), 2u);
}

TEST_F(PagesTest, TheShopOpensAtASection)
{
    // Nothing is open yet, and closing must bear that.
    ShopViewUtil::CloseShopView();
    ShopViewUtil::ShowShopView(ShopViewItemType::Diamond);
    const engine::Ref<engine::Node> shop = WindowControlUtil::GetWindowObject(ShopView);
    ShopViewUtil::ShowShopView(ShopViewItemType::SkipProp);
    EXPECT_EQ(sections, (std::vector{ShopViewItemType::Diamond, ShopViewItemType::SkipProp}));
    // The second call has to reuse the open window, not build another.
    EXPECT_EQ(WindowControlUtil::GetWindowObject(ShopView), shop.Get());
    ShopViewUtil::CloseShopView();
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(ShopView));
}

} // namespace

} // namespace game
