/*
 * Checks that the device id belongs to the folder the Store has open: another folder gives another
 * id, and the first folder gives the first id again. Also checks what is known of the machine.
 */
#include "engine/services/Device.h"

#include <gtest/gtest.h>

#include "engine/Folder.h"
#include "engine/services/Store.h"

using engine::Device;
using engine::Store;

TEST(DeviceTest, TheIdLivesWithTheSaveFolder)
{
    const Folder first;
    const Folder second;
    Store::Instance().Open(first.path);
    const auto id = Device::Instance().UniqueId();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(Device::Instance().DataFolder(), first.path);

    Store::Instance().Open(second.path);
    EXPECT_NE(Device::Instance().UniqueId(), id);
    Store::Instance().Open(first.path);
    EXPECT_EQ(Device::Instance().UniqueId(), id);
}

TEST(DeviceTest, KnowsTheMachine)
{
    // A copy, so that changing programId below leaves the shared device alone.
    auto device = Device::Instance();
    EXPECT_NE(device.model, "");
    EXPECT_NE(device.name, "");
    EXPECT_LE(std::abs(device.timeZone), 14);
    EXPECT_EQ(NameOf(device.platform), "Desktop");

    const Folder home;
    setenv("XDG_DATA_HOME", home.path.c_str(), 1);
    device.programId = "a.program";
    // Joining with an empty name makes the expected path end in a separator.
    EXPECT_EQ(device.DefaultDataFolder(), home.path / "a.program" / "");
    EXPECT_TRUE(std::filesystem::is_directory(home.path / "a.program"));
    unsetenv("XDG_DATA_HOME");
}
