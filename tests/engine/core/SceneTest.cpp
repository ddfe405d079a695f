/*
 * Tests the tree of nodes and the life of components: the order of hooks, destruction, look-ups,
 * transforms, scene loads and fixed steps. Diary components write their hooks into one shared
 * list, which the tests empty and compare after each action; Caller components run whatever a test
 * gives them from inside a hook. Destroying takes a node out of its parent at once, but its hooks
 * and the freeing wait for the end of the frame.
 */
#include "engine/Scene.h"

using namespace std::string_literals;
using engine::Component;
using engine::Node;
using engine::Ref;

namespace
{

// Writes down which hooks are called, as "name.hook".
class Diary : public Component
{
public:
    void OnCreate() override { Note("create"); }
    void OnStart() override { Note("start"); }
    void OnEnable() override { Note("enable"); }
    void OnDisable() override { Note("disable"); }
    void OnUpdate() override { Note("update"); }
    void OnDestroy() override { Note("destroy"); }

    // Hands out the list and leaves it empty, so each check sees only what happened since the one
    // before.
    static std::vector<std::string> Take() { return std::exchange(entries, {}); }

private:
    void Note(const char* hook) { entries.push_back(Host().Name() + "." + hook); }
    // Shared by all diaries, which is what shows the order between nodes. It also outlives a test,
    // so leftovers have to be taken away.
    static inline std::vector<std::string> entries;
};

class Caller : public Component
{
public:
    // Filled with empty functions because calling an empty std::function throws.
    std::function<void()> update = [] {}, destroy = [] {};

    void OnUpdate() override { update(); }
    void OnDestroy() override { destroy(); }
};

} // namespace

using Hooks = std::vector<std::string>;

TEST_F(Scene, HooksComeInOrderAndOnlyToActiveNodes)
{
    Diary::Take(); // what another test has left there
    auto& parent = world.Root().AddChild("parent");
    auto& child = parent.AddChild("child");
    child.Add<Diary>();
    parent.Add<Diary>();
    // Both hooks run inside Add, so the child, which got its diary first, comes first.
    EXPECT_EQ(Diary::Take(), (Hooks{"child.create", "child.enable", "parent.create", "parent.enable"}));

    Frames(1);
    // All starts come before the first update, and both rounds follow the order of adding, not the
    // tree.
    EXPECT_EQ(Diary::Take(), (Hooks{"child.start", "parent.start", "child.update", "parent.update"}));

    parent.SetActive(false);
    Frames(1);
    EXPECT_TRUE(child.ActiveSelf());
    EXPECT_FALSE(child.ActiveInHierarchy());
    parent.SetActive(true);
    child.Destroy();
    // Switching goes from parent to child instead. Nothing of the destruction shows yet, though
    // the child has already left its parent.
    EXPECT_EQ(Diary::Take(), (Hooks{"parent.disable", "child.disable", "parent.enable", "child.enable"}));
    EXPECT_EQ(parent.ChildCount(), 0);
    Frames(1);
    // No more update for the child; its last two hooks come at the end of the frame.
    EXPECT_EQ(Diary::Take(), (Hooks{"parent.update", "child.disable", "child.destroy"}));

    auto& late = parent.AddChild("late");
    late.Add<Diary>();
    late.SetActive(false);
    Frames(1);
    // Switched off before its first frame, so it has been created but not started; the start
    // follows once it is on.
    EXPECT_EQ(Diary::Take(), (Hooks{"late.create", "late.enable", "late.disable", "parent.update"}));
    late.SetActive(true);
    Frames(1);
    EXPECT_EQ(Diary::Take(), (Hooks{"late.enable", "late.start", "parent.update", "late.update"}));
}

TEST_F(Scene, AComponentIsActiveWhileNothingAboveItIsOff)
{
    auto& parent = world.Root().AddChild("parent");
    auto& node = parent.AddChild("node");
    auto& component = node.Add<Diary>();
    EXPECT_TRUE(component.IsActive());
    parent.SetActive(false);
    EXPECT_FALSE(component.IsActive());
    // Added below a parent that is off, it must not count as active although its own node is on.
    EXPECT_FALSE(node.Add<Diary>().IsActive());
    parent.SetActive(true);
    EXPECT_TRUE(component.IsActive());
    component.SetEnabled(false);
    EXPECT_FALSE(component.IsActive());
    component.SetEnabled(true);
    node.Components()[1]->Destroy();
    // A destroyed component stays in the list until the frame ends but is inactive at once.
    EXPECT_FALSE(node.Components()[1]->IsActive());
    parent.Destroy();
    EXPECT_FALSE(component.IsActive());
    EXPECT_FALSE(node.AddChild("late").Add<Diary>().IsActive());
    Frames(1);
    Diary::Take();
}

TEST_F(Scene, WhatNeverStartedIsStillDestroyedAndWhatWasNeverOnIsNot)
{
    world.Root().AddChild("short").Add<Diary>();
    auto sleeping = Node::Make("sleeping");
    // Switched off before it joins the tree, so its diary is never on, not even for a moment.
    sleeping->SetActive(false);
    auto& sleeper = world.Root().AddChild(std::move(sleeping));
    sleeper.Add<Diary>();
    // Drops the hooks that "short" got when it was added, leaving only those of the destruction to
    // compare.
    Diary::Take();
    world.Root().Child(0).Destroy();
    sleeper.Destroy();
    Frames(1);
    // Disable answers the earlier enable even though no frame ran and start never came. The
    // sleeper, never on, gets neither hook.
    EXPECT_EQ(Diary::Take(), (Hooks{"short.disable", "short.destroy"}));
}

TEST_F(Scene, AReferenceReadsAsNoneOnceItsObjectIsGone)
{
    auto& node = world.Root().AddChild("short-lived");
    Ref<Node> ref = node;
    Ref<Component> component = node.Add<Diary>();
    node.Destroy();
    EXPECT_EQ(ref->Name(), "short-lived") << "the object works until the end of the frame";
    Frames(1);
    EXPECT_FALSE(ref);
    // The component went with its node, so its reference reads as none too.
    EXPECT_EQ(component, nullptr);
    EXPECT_THROW(ref->Name(), engine::NoneReference);

    world.Root().AddChild("heir"); // may take the freed place
    EXPECT_FALSE(ref);
}

TEST_F(Scene, OneFailingComponentOfFiftyLeavesTheOthersRunning)
{
    int updated = 0;
    for (int i = 0; i < 50; ++i)
    {
        world.Root().AddChild("worker" + std::to_string(i)).Add<Caller>().update = [i, &updated]
        {
            if (i == 20)
                throw std::runtime_error("broken lamp");
            ++updated;
        };
    }
    Frames(2);
    // 49 healthy workers in two frames make 98. The broken one is called again in the second
    // frame, which gives the second error.
    EXPECT_EQ(updated, 98);
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_NE(errors[0].find("worker20"), std::string::npos);
    EXPECT_NE(errors[0].find("broken lamp"), std::string::npos);
}

TEST_F(Scene, NodesMayBeAddedAndDestroyedFromAnyHook)
{
    auto& first = world.Root().AddChild("first");
    Ref<Node> grandchild;
    auto& caller = first.Add<Caller>();
    // Changes the tree while the world is walking through its updates: it adds children, destroys
    // its own node, then the children once more, and still adds below one of them.
    caller.update = [&]
    {
        auto& child = first.AddChild("child");
        // Adds to a node that is itself being destroyed, so the removal has to cope with children
        // that appear while it runs.
        child.Add<Caller>().destroy = [&first] { first.AddChild("heir"); };
        first.AddChild("sibling");
        first.Destroy();
        first.DestroyChildren();
        grandchild = child.AddChild("grandchild"); // born into a dying family
    };
    // Added to the root, which stays, so this node must survive the frame.
    caller.destroy = [&] { world.Root().AddChild("last").Add<Diary>(); };
    Frames(1);
    EXPECT_FALSE(grandchild);
    EXPECT_EQ(world.Find("first"), nullptr);
    EXPECT_NE(world.Find("last"), nullptr);
    // One more frame shows that the newcomer runs and that no walk stumbled over what was removed.
    Frames(1);
    EXPECT_TRUE(errors.empty());
}

TEST_F(Scene, AComponentThatEndsMayTakeANodeAlong)
{
    auto& other = world.Root().AddChild("other");
    other.Add<Diary>();
    auto& caller = world.Root().AddChild("home").Add<Caller>();
    caller.destroy = [&] { other.Destroy(); };
    // Only the component ends here, so "home" remains; the node that its destroy hook gives up
    // still goes within the same EndFrame.
    caller.Destroy();
    Diary::Take();
    world.EndFrame();
    EXPECT_EQ(Diary::Take(), (Hooks{"other.disable", "other.destroy"}));
    EXPECT_NE(world.Find("home"), nullptr);
}

TEST_F(Scene, WhoLeavesWhenSwitchedOffTakesNobodyAlong)
{
    // Destroys its node from within SetActive, so the parent's list of children shrinks while it
    // is being walked.
    class Leaver : public Component
    {
    public:
        void OnDisable() override { Host().Destroy(); }
    };
    auto& parent = world.Root().AddChild("parent");
    for (const auto* name : {"a", "b", "c"})
        parent.AddChild(name).Add<Leaver>();
    auto& last = parent.AddChild("last");
    parent.SetActive(false);
    // All three have left. A walk that lost its place after a removal would have passed over one
    // of them or over "last".
    EXPECT_EQ(parent.ChildCount(), 1);
    EXPECT_FALSE(last.ActiveInHierarchy());
}

TEST_F(Scene, LookUpsFindWhatIsActive)
{
    auto& a = world.Root().AddChild("A");
    auto& b = a.AddChild("B");
    auto& hidden = a.AddChild("B2");
    hidden.SetActive(false);
    auto& c = b.AddChild("C");
    c.SetTag("Food");
    hidden.AddChild("D").SetTag("Food");

    EXPECT_EQ(world.Find("A/B/C"), &c);
    // A path may leave out levels, B in this case, but not turn their order round.
    EXPECT_EQ(world.Find("A/C"), &c);
    EXPECT_EQ(world.Find("C/A"), nullptr);
    EXPECT_EQ(world.Find("C"), &c);
    EXPECT_EQ(world.Find("D"), nullptr);
    EXPECT_EQ(world.AllByTag("Food"), std::vector<Node*>{&c});
    // Searches from a node also find what is off, unlike those of the world, which give none for
    // "D" above.
    EXPECT_EQ(a.FindDeep("D")->Path(), "A/B2/D");
    EXPECT_EQ(a.Find("B2/D"), a.FindDeep("D"));
}

TEST_F(Scene, TransformsFollowTheTree)
{
    auto& root = world.Root().AddChild("UI Root");
    root.SetScale(0.5f);
    auto& turned = root.AddChild("turned");
    turned.SetPosition(10, 0);
    turned.SetRotation({0, 0, -270});
    auto& tip = turned.AddChild("tip");
    tip.SetPosition(4, 0);
    // -270 degrees reads back as the equal turn of 90.
    EXPECT_FLOAT_EQ(turned.Rotation().z, 90);
    // (4, 0) turned by 90 degrees is (0, 4), moved by 10 it is (10, 4), and the root's scale of
    // 0.5 makes it (5, 2).
    EXPECT_NEAR(tip.WorldPosition().x, 5, 1e-5);
    EXPECT_NEAR(tip.WorldPosition().y, 2, 1e-5);

    // True keeps the place in the world, so below the root the position becomes (10, 4).
    tip.SetParent(root, true);
    EXPECT_NEAR(tip.Position().x, 10, 1e-4);
    EXPECT_NEAR(tip.Position().y, 4, 1e-4);

    turned.SetRotation({0, 180, 0}); // looks the other way
    // The half turn about y makes 4 into -4; 10 - 4 = 6, and half of that is 3.
    EXPECT_NEAR(turned.ToWorld({4, 0, 0}).x, 3, 1e-5);
    // The tip lies below the root, so this would close a circle.
    EXPECT_THROW(root.SetParent(tip), std::logic_error);
}

TEST_F(Scene, ASceneLoadReplacesAllButTheSurvivors)
{
    world.SetSceneLoader(
        [](Node& parent, std::string_view scene, bool checkOnly)
        {
            // With checkOnly set the loader only says whether the scene exists and must build
            // nothing.
            if (!checkOnly)
                parent.AddChild("building of " + std::string(scene));
            return scene != "Nowhere";
        });
    world.SurviveSceneLoads(world.Root().AddChild("UI Root"));
    // The first child is the UI Root just made; its children survive along with it.
    world.Root().Child(0).AddChild("window");
    world.Root().AddChild("old building");
    EXPECT_FALSE(world.LoadScene("Nowhere"));
    EXPECT_TRUE(world.LoadScene("Scene2"));
    // LoadScene only accepts the request; the exchange happens in the course of the next frame.
    EXPECT_NE(world.Find("old building"), nullptr);
    Frames(1);
    EXPECT_EQ(world.ActiveScene(), "Scene2");
    EXPECT_EQ(world.Find("old building"), nullptr);
    EXPECT_NE(world.Find("window"), nullptr);
    EXPECT_NE(world.Find("building of Scene2"), nullptr);
}

TEST_F(Scene, FixedStepsKeepTheirPaceAndALongStallIsNotMadeUpFor)
{
    struct Counter : Component
    {
        int steps = 0;
        void OnFixedUpdate() override { ++steps; }
    };
    auto& counter = world.Root().AddChild("counter").Add<Counter>();
    Frames(10, 0.03f);
    // 0.3 s in steps of 0.02 s make 15; one more or less is left to rounding.
    EXPECT_NEAR(counter.steps, 15, 1);
    counter.steps = 0;
    // Thirty seconds would be 1500 steps, but a frame runs at most mostFixedSteps and the rest is
    // dropped.
    Frames(1, 30);
    EXPECT_EQ(counter.steps, engine::Clock::mostFixedSteps);
}
