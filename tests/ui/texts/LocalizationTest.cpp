/*
 * Checks how texts are looked up by key, filled with values and put on labels and pictures, and
 * how the choice of language is kept. The functions under test share one language, so the fixture
 * sets English before each test. Labels and localized sprites remember their key, and through it a
 * change of language reaches them without their being set again.
 */
#include "config/LiveGame.h"
#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/widgets/Sprite.h"
#include "foundation/saves/CommonDataHandle.h"
#include "ui/TestContent.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalLanguageSelection.h"

namespace game
{

namespace
{

NAMED_ENUM(Currency, Diamond = 3)

class LocalizationTest : public Scene
{
protected:
    LocalizationTest() { LocalLanguageSelection::ChangeLanguage(LocalLanguage::English); }
    // The callback for the current scene that a test sets would otherwise outlive it.
    ~LocalizationTest() override { LiveGame::Instance() = {}; }

    engine::Label& label = world.Root().AddChild("Label").Add<engine::Label>();
};

TEST_F(LocalizationTest, FillsIn)
{
    using namespace LocalizationUtil;
    EXPECT_EQ(GetLocalValue("Plain", "unused"), "Hello");
    EXPECT_EQ(GetLocalValue("Missing"), "Missing");
    EXPECT_EQ(GetLocalValue("Split/Form", "1"), "1 of , {ok}");
    EXPECT_EQ(GetLocalValue("Broken", "1"), "{9}");
    // Two of the four calls above leave an error, though each of them returns a text.
    EXPECT_EQ(errors.size(), 2u);

    SetLabel(label, "1");
    EXPECT_EQ(label.Text(), "");
    label.SetKey("Split/Form");
    EXPECT_EQ(GetLocalValueOf(label, "5"), "5 of , {ok}");
    SetLabel(label, "1", "2");
    EXPECT_EQ(label.Text(), "1 of 2, {ok}");
    SetNextTimeLabel(label, 65);
    EXPECT_EQ(label.Text(), "Next in 00:01:05");
    label.SetKey("Split/Time");
    // 93784 is 86400 + 2 * 3600 + 3 * 60 + 4.
    TimeUtil::SetLabelDHMS(label, 93784);
    EXPECT_EQ(label.Text(), "1d 2h 3m 4s");
    SetLocalize(label, "Plain");
    EXPECT_EQ(label.Text(), "Hello");
    // Nothing sets the label again here; it finds its new text by the key it was given last.
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::Japanese);
    EXPECT_EQ(label.Text(), "Konnichiwa");
}

TEST_F(LocalizationTest, NamesFoodsAndPeople)
{
    using namespace LocalizationUtil;
    LiveGame::Instance().CurrentSceneId = [] { return SceneId::Event2; };
    SetFoodNameLabel(label, 10);
    EXPECT_EQ(label.Text(), "Sushi!");
    EXPECT_THROW(GetFoodNameKey(11), std::out_of_range);
    SetDirectorNameLabel(label, 10);
    EXPECT_EQ(label.Text(), "Jack");
    SetDirectorNameLabel(label, {BusinessType::Hall, SceneId::Scene3});
    EXPECT_EQ(label.Text(), "The boss");
    // 310 leads to the same person as the plain 10 did, which was looked up while Event2 was the
    // current scene.
    SetDirectorNameLabel(label, ThemedBusiness::OfDirector(310));
    EXPECT_EQ(label.Text(), "Jack");
    SetCurrencyNameLabel(label, Currency::Diamond);
    EXPECT_EQ(label.Text(), "Diamonds");
    SetMascotName(label, "3");
    EXPECT_EQ(label.Text(), "Mascot_3");
}

TEST_F(LocalizationTest, PicturesFollowTheLanguageToo)
{
    const Folder folder;
    folder.Write("Sign.xml", R"(<node><Sprite sprite="x"/><UILocalize key="Plain"/></node>)");
    engine::Templates::Instance().SetRoot(folder.path);
    const auto& sign = *engine::Templates::Instance().Instantiate("Sign", world.Root()).Get<engine::Sprite>();
    // The text found for the key serves as the name of the sprite. The frame gives the component
    // time to start.
    Frames(1);
    EXPECT_EQ(sign.SpriteName(), "Hello");
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::Japanese);
    EXPECT_EQ(sign.SpriteName(), "Konnichiwa");
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::English);
}

TEST_F(LocalizationTest, TheChoiceOfLanguageLasts)
{
    auto& saved = CommonDataHandle::Instance().UserLanguage;
    saved.Set("");
    LocalLanguageSelection::ChangeLanguage(LocalLanguage::Japanese);
    // InitLanguage goes by what is saved, not by the Japanese just chosen, and writes its result
    // back. ChangeLanguage alone saves nothing.
    LocalLanguageSelection::InitLanguage();
    EXPECT_EQ(engine::Texts::Instance().Language(), "English");
    EXPECT_EQ(saved.Get(), "English");

    saved.Set("Japanese");
    LocalLanguageSelection::InitLanguage();
    EXPECT_EQ(LocalizationUtil::GetLocalValue("Plain"), "Konnichiwa");
    // Japanese has a font of its own, while Russian gets the one called Main.
    EXPECT_EQ(engine::LabelDefaults::Instance().fontOf("Japanese"), "Japanese");
    EXPECT_EQ(engine::LabelDefaults::Instance().fontOf("Russian"), "Main");
}

} // namespace

} // namespace game
