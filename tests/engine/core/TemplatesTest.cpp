/*
 * Writes small XML templates into a folder, has Templates build nodes from them and checks the
 * result. The component types declare their fields in Bind, which matches XML attributes to
 * members, and "@" values to nodes or components in the tree being built. The tests cover
 * parameters and nested templates, the messages for faulty files, and the mode that leaves out
 * what isn't known.
 */
#include "engine/core/Templates.h"

#include "engine/Folder.h"
#include "engine/Scene.h"

using engine::Component;
using engine::Fields;
using engine::Node;
using engine::Ref;
using engine::Templates;

namespace
{

// Merry follows as 2. Templates give the values by name, and "cross" in small letters finds Cross
// as well.
NAMED_ENUM(Mood, Calm = 1, Merry, Cross = -2)

class Face : public Component
{
public:
    Mood mood = Mood::Calm;
    engine::Color color;
    // A field given by a plain call must be set in the template or the build fails; an Optional
    // one keeps its default.
    void Bind(Fields& fields) override { fields("mood", mood).Optional("color", color); }
};

// No component but an entry of a list: each _Guests element inside the Party tag fills one.
struct Guest
{
    std::string name;
    Ref<Face> face;
    void Bind(Fields& fields) { fields("name", name)("face", face); }
};

class Party : public Component
{
public:
    Ref<Node> _Door;
    std::vector<Ref<Face>> _Faces;
    std::vector<Guest> _Guests;
    std::vector<int> _Seats{4, 6};
    float _Width = 0;
    void Bind(Fields& fields) override
    {
        fields("_Door", _Door)("_Faces", _Faces).Optional("_Guests", _Guests).Optional("_Width", _Width);
        fields.Optional("_Seats", _Seats);
    }
    // Notes whether the reference was already filled when the hook ran, which is what a
    // component's OnCreate relies on.
    void OnCreate() override { wasBound = bool(_Door); }
    bool wasBound = false;
};

// Makes the type known by its name, so that a tag such as <Face> can create it.
COMPONENT(Face)
COMPONENT(Party)

} // namespace

class TemplateFiles : public Scene
{
protected:
    // Templates is shared by all tests, so each one points it at its own folder.
    TemplateFiles() { Templates::Instance().SetRoot(folder.path); }

    void Write(const std::string& path, const std::string& text) const { folder.Write(path + ".xml", text); }

    const Folder folder;
};

TEST_F(TemplateFiles, APieceIsBuiltFromItsParametersAndBoundBeforeItWakes)
{
    // The attributes of the template tag are parameters with defaults. The default size of 10
    // gives x = 10*2 - 1 = 19; an empty hat leaves out the node with when="hat"; children given by
    // the user go into the slot.
    Write("Prefabs/Kit/Guest", R"(
        <template mood="Merry" size="10" hat="">
          <node name="Guest" x="{size*2 - 1}"><Face mood="{mood}"/>
            <node name="Hat" when="hat"/><node name="Hand" slot="true"/></node>
        </template>)");
    // Mia sets a hat and keeps the mood and size; Leo replaces both and puts a cup into the slot.
    // The door is off, yet "@Door" must find it.
    Write("Prefabs/Party", R"(
        <node name="Party" tag="Window">
          <Party _Door="@Door" _Faces="@Mia @Leo" _Width="12.5"><_Guests name="Leo" face="@Leo"/></Party>
          <use template="Kit/Guest" name="Mia" hat="straw" y="7"/>
          <use template="Kit/Guest" name="Leo" mood="cross" size="{3+1}"><node name="Cup"/></use>
          <node name="Door" active="false"/>
        </node>)");
    auto& node = Templates::Instance().Instantiate("Prefabs/Party", world.Root());
    const auto& built = *node.Get<Party>();
    EXPECT_TRUE(built.wasBound);
    EXPECT_FALSE(built._Door->ActiveSelf());
    EXPECT_EQ(built._Faces.at(1)->mood, Mood::Cross);
    EXPECT_EQ(built._Guests.at(0).face, built._Faces.at(1));
    EXPECT_EQ(built._Seats, (std::vector{4, 6})) << "what the template doesn't set";
    EXPECT_EQ(node.Tag(), "Window");
    // x comes from the template's expression, y from the attribute at the place of use.
    EXPECT_EQ(node.Find("Mia")->Position(), engine::Vec3(19, 7, 0));
    EXPECT_NE(node.Find("Mia/Hat"), nullptr);
    EXPECT_EQ(node.Find("Leo/Hat"), nullptr);
    EXPECT_NE(node.Find("Leo/Hand/Cup"), nullptr);
}

TEST_F(TemplateFiles, FaultsNameFileAndLineAndAddNothing)
{
    Write("Prefabs/Used", "<template size=\"1\"><node><Face mood=\"Calm\"/></node></template>");
    // A faulty line and a part of the message it must lead to. The last one leaves the outer node
    // unclosed, so it fails as XML before anything is built.
    const std::pair<const char*, const char*> cases[] = {
        {"<Face/>", "mood is not set"},
        {"<Face mood='Sleepy'/>", "knows no 'Sleepy'"},
        {"<Face mood='Calm' colour='ink'/>", "colour is no field"},
        {"<Face mood='Calm' color='inky'/>", "'inky' is no colour"},
        {"<Party _Door='@Gate' _Faces=''/>", "there is no @Gate"},
        {"<Party _Door='@.' _Faces='@.'/>", "no component of the wanted kind"},
        {"<Lamp/>", "there is no component 'Lamp'"},
        {"<node width='3'/>", "width is no field"},
        {"<use template='Used' sise='3'/>", "has no parameter 'sise'"},
        {"<use template='Gone'/>", "there is no template 'Gone'"},
        {"<node x='{wide}'/>", "neither a number nor a parameter"},
        {"<node>", "mismatch"},
    };
    int number = 0;
    for (const auto& [body, fault] : cases)
    {
        const auto path = "Prefabs/Broken" + std::to_string(number++);
        // The body stands on the third line of a file of its own, inside a sound outer node that
        // must not be left behind either.
        Write(path, std::string("<node>\n\n") + body + "\n</node>");
        try
        {
            Templates::Instance().Instantiate(path, world.Root());
            ADD_FAILURE() << body << " was accepted";
        }
        catch (const engine::TemplateError& error)
        {
            EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
            EXPECT_NE(std::string(error.what()).find(path + ".xml:"), std::string::npos) << error.what();
        }
    }
    // Each of the failed builds has to take back what it had made before the fault.
    EXPECT_EQ(world.Root().ChildCount(), 0);
}

TEST_F(TemplateFiles, AHalfDoneScreenShowsWhatIsThereAlready)
{
    Write("Prefabs/Half", R"(
        <node><Lamp glow="3"/><Face mood="Calm"/>
          <use template="Gone" name="Frame" size="3"><node name="Cup"/></use>
        </node>)");
    // In this mode an unknown component is skipped and an unknown template becomes a plain node
    // that keeps its name and children.
    Templates::Instance().LeaveOutUnknown(true);
    const auto& node = Templates::Instance().Instantiate("Prefabs/Half", world.Root());
    // Set back at once, because the other tests share this object and count on faults being
    // thrown.
    Templates::Instance().LeaveOutUnknown(false);
    EXPECT_NE(node.Get<Face>(), nullptr);
    EXPECT_NE(node.Find("Frame/Cup"), nullptr);
    // One for Lamp and one for the template Gone; the size meant for the latter adds none.
    EXPECT_EQ(errors.size(), 2u);
}
