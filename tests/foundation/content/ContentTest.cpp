// What is loaded by name, and what is kept in pools.
#include "engine/services/Content.h"

#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "foundation/content/PoolManager.h"
#include "foundation/content/ResourceUtil.h"

namespace game
{

namespace
{

// Gives each test its own folder as the root of contents and templates. Both services are
// singletons, so the root must be set anew for each test.
class ContentTest : public Scene
{
protected:
    ContentTest()
    {
        engine::Content::Instance().SetRoot(folder);
        engine::Templates::Instance().SetRoot(folder);
    }

    void Write(const std::filesystem::path& path, std::string_view text) const { home.Write(path, text); }

    const Folder home;
    // Refers to a member of home and must therefore be declared after it.
    const std::filesystem::path& folder = home.path;
};

TEST_F(ContentTest, IsKeptWhenFound)
{
    EXPECT_EQ(ResourceUtil::GetPosConfig("Street/1"), nullptr);
    // A miss is not remembered: the second call looks again and reports again. That is why the
    // file written next is found without any reset.
    EXPECT_EQ(ResourceUtil::GetPosConfig("Street/1"), nullptr);
    EXPECT_EQ(errors, std::vector<std::string>(2, "Street/1 this PositionDefine doesn't exit"));
    Write("Config/PathConfig/Street/1.json", R"({"PosDefineModelList":[[1,2]]})");
    const auto* path = ResourceUtil::GetPosConfig("Street/1");
    ASSERT_NE(path, nullptr);
    // The same pointer shows that a found definition is kept and not read twice.
    EXPECT_EQ(ResourceUtil::GetPosConfig("Street/1"), path);
}

TEST_F(ContentTest, DamagedSettingsNameTheirFile)
{
    // A missing file is no fault and gives nothing, while a damaged one throws, with its path in
    // front of the message.
    EXPECT_EQ(ResourceUtil::GetConfig<int>("Config/Count"), std::nullopt);
    Write("Config/Count.json", "x");
    try
    {
        ResourceUtil::GetConfig<int>("Config/Count");
        FAIL();
    }
    catch (const std::runtime_error& fault)
    {
        EXPECT_TRUE(std::string_view(fault.what()).starts_with("Config/Count: "));
    }
}

TEST_F(ContentTest, PoolsHandOutWhatCameBack)
{
    Write("Prefabs/Item/Walker.xml", R"(<template><node name="Walker" scale="2"/></template>)");
    // Two walkers are made in advance. The prefab has scale 2, so the later check for scale 1
    // shows that Spawn sets the scale itself.
    Write("Prefabs/Item/PoolSpawn.xml", R"(<template><node name="Pools"><PoolSpawn>
        <_PoolPrefabs poolType="CustomerItem" prefabGo="Walker" prefabNumber="2"/></PoolSpawn></node></template>)");
    auto& pools = PoolManager::Instance();
    auto& root = world.Root().AddChild("UI Root");
    auto& street = root.AddChild("Street");

    auto& first = pools.Spawn(PoolType::CustomerItem, street, {3, 4, 0});
    EXPECT_EQ(first.Name(), "CustomerItem_1");
    EXPECT_EQ(first.Parent(), &street);
    EXPECT_TRUE(first.ActiveInHierarchy());
    EXPECT_EQ(first.Position(), engine::Vec3(3, 4, 0));
    EXPECT_EQ(first.Scale(), engine::Vec3(1, 1, 1));
    // This takes the last of the two made in advance, so the next call finds the pool empty and
    // has to make CustomerItem_2.
    pools.Spawn(PoolType::CustomerItem, street);
    EXPECT_EQ(pools.Spawn(PoolType::CustomerItem, street).Name(), "CustomerItem_2"); // grows

    pools.Recycle(PoolType::CustomerItem, first);
    // Giving the same item back twice must count once. Otherwise the two calls to Spawn below
    // would both hand out first, and the second would not have to make CustomerItem_3.
    pools.Recycle(PoolType::CustomerItem, first);
    EXPECT_FALSE(first.ActiveSelf());
    EXPECT_EQ(&pools.Spawn(PoolType::CustomerItem, street), &first);
    EXPECT_EQ(pools.Spawn(PoolType::CustomerItem, street).Name(), "CustomerItem_3");
    // The settings above name no pool of this type.
    EXPECT_THROW(pools.Spawn(PoolType::Default, street), std::out_of_range);

    // Items still in use are taken out of the street as well, not just those given back one by
    // one.
    pools.RecycleAll();
    EXPECT_EQ(street.ChildCount(), 0);
    EXPECT_EQ(pools.Spawn(PoolType::CustomerItem, street).Name(), "CustomerItem_0");

    root.Destroy(); // and the pools with it
    Frames(1);
    auto& next = world.Root().AddChild("UI Root");
    // The manager outlives the nodes: its pools are set up again from the templates, and the
    // numbering starts afresh.
    EXPECT_EQ(pools.Spawn(PoolType::CustomerItem, next).Name(), "CustomerItem_1");
}

} // namespace

} // namespace game
