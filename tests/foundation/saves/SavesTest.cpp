// Saved values: what stands in the store, when it reaches the disk, and what happens to damaged ones.
#include <filesystem>

#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Store.h"
#include "foundation/saves/AESUtils.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/LateSave.h"
#include "foundation/saves/SaveKeys.h"
#include "foundation/saves/SceneDataHandle.h"

namespace game
{

namespace
{

// Opens the shared store on a folder of its own for each test. Set and Get go through the data
// handles, while Entry and Saved look at what really stands in the store.
class SavesTest : public Scene
{
protected:
    SavesTest() { store.Open(folder); }

    // Entries stand under the MD5 of their key, and their values are enciphered.
    std::string Entry(std::string_view key) const { return store.Text(MD5Utils::Md5Encrypt(key)); }
    // Deciphers the entry without the handles, so that a fault shared by Set and Get cannot hide.
    std::string Saved(std::string_view key) const
    {
        const auto& keys = SaveKeys::Current();
        return AESUtils::AESDecryptToStr(Entry(key), keys.saveKey, keys.saveIV);
    }
    // Plays a restart. The store goes to another folder and back so that it reads this one again,
    // and CheckAll follows each opening.
    void Reopen()
    {
        store.Open(folder / "elsewhere");
        CustomPrefs::CheckAll();
        store.Open(folder);
        CustomPrefs::CheckAll();
    }
    // Changes the entry in the open store; it reaches the disk with the next save.
    void Damage(std::string_view key) { store.SetText(MD5Utils::Md5Encrypt(key), "nonsense"); }

    bool IsOnDisk(std::string_view key) const
    {
        // A second store on the same folder sees what was written to disk, not what the shared one
        // holds in memory.
        engine::Store other;
        other.Open(folder);
        return other.Has(MD5Utils::Md5Encrypt(key));
    }

    const Folder home;
    const std::filesystem::path& folder = home.path;
    engine::Store& store = engine::Store::Instance();
    CommonDataHandle& common = CommonDataHandle::Instance();
};

TEST_F(SavesTest, KeepsTextFormsAndKeys)
{
    common.PlaySeconds.Set(3000000000);
    common.SoundOpen.Set(false);
    common.TotalDiamondNum.Set(12.5);
    common.BehaviorEvent.Set({"a", "b"});
    common.SaveGuideBase("KitchenFood", "x");
    // These keys and text forms must stay as they are, or values saved earlier would no longer be
    // found or understood. The key need not match the member: PlaySeconds stands under PlayTime.
    EXPECT_EQ(Saved("new_PlayTime"), "3000000000");
    EXPECT_EQ(Saved("new_SoundOpen"), "0");
    EXPECT_EQ(Saved("new_TotalDiamondNum"), "12.5");
    EXPECT_EQ(Saved("new_BehaviorEvent"), R"(["a","b"])");
    EXPECT_EQ(Saved("new_Guide/KitchenFood"), "x");

    EXPECT_EQ(common.PlaySeconds.Get(), 3000000000);
    EXPECT_FALSE(common.SoundOpen.Get());
    EXPECT_EQ(common.TotalDiamondNum.Get(), 12.5);
    EXPECT_EQ(common.BehaviorEvent.Get(), (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(common.GetGuideBase("KitchenFood"), "x");
    EXPECT_EQ(common.GetGuideBase("Other"), "");
}

TEST_F(SavesTest, KeepsMapsApart)
{
    SceneDataHandle main(SceneId::Main);
    SceneDataHandle event(SceneId::Event1);
    main.CurrentCash.Set(BigNumber(1500, 1));
    EXPECT_EQ(Saved("new_Main/CurrentCash"), R"({"number":1500.0,"units":1})");
    EXPECT_EQ(main.CurrentCash.Get(), BigNumber(1500, 1));
    // A map without an entry of its own reads the default, not the cash of Main.
    EXPECT_EQ(SceneDataHandle(SceneId::Scene2).CurrentCash.Get(), 0);

    event.HallLevel.Set(5);
    EXPECT_EQ(Saved("new_Event1/HallLevel"), "5");
    // The event's id now takes the place of Event1 in the key. The level is therefore back at its
    // default of 1, and the old entry stays untouched.
    common.EventId.Set("e7");
    EXPECT_EQ(event.HallLevel.Get(), 1); // a new event starts afresh
    event.HallLevel.Set(2);
    EXPECT_EQ(Saved("new_e7/HallLevel"), "2");
    EXPECT_EQ(Saved("new_Event1/HallLevel"), "5");
}

TEST_F(SavesTest, ReachesTheDiskOnlyWhenToldTo)
{
    SceneDataHandle map(SceneId::Main);
    map.HallLevel.Set(2);
    // Ten frames of five seconds pass, and still nothing may be written.
    Frames(10, 5);
    map.ElevatorLevel.Set(2);
    EXPECT_FALSE(IsOnDisk("new_Main/HallLevel"));
    // Holds work that is put off until a save. It runs before the file is written, so the value it
    // sets is part of the same save.
    LateSave late{[&] { common.PlaySeconds.Set(common.PlaySeconds.Get() + 1); }};
    late.Changed();
    map.ForceToSave();
    EXPECT_TRUE(IsOnDisk("new_Main/HallLevel"));
    EXPECT_TRUE(IsOnDisk("new_PlayTime"));
    map.ForceToSave();
    EXPECT_EQ(common.PlaySeconds.Get(), 1); // written once for each change
    late.Changed();
    // Saving through the store itself must run the waiting work too, not just a save through a
    // handle.
    store.SaveWhole();
    EXPECT_EQ(common.PlaySeconds.Get(), 2); // whoever saves
}

TEST_F(SavesTest, GoesOnWithoutDamagedValues)
{
    common.PlaySeconds.Set(5);
    Damage("new_PlayTime");
    EXPECT_EQ(common.PlaySeconds.Get(), 0);
    // The second read must not report again, which the count below checks.
    EXPECT_EQ(common.PlaySeconds.Get(), 0);
    EXPECT_EQ(errors.size(), 1u); // reported once
    common.PlaySeconds.Set(6);
    EXPECT_EQ(common.PlaySeconds.Get(), 6);
    // The unreadable text is moved to a key of its own instead of being thrown away.
    EXPECT_EQ(store.Text(MD5Utils::Md5Encrypt("new_PlayTime") + ".damaged"), "nonsense");

    // 102 and, below, 77 decipher well but are not accepted as values. Each reads as its default
    // and adds one error to the one from above.
    common.LastQuitMapId.Set(102);
    EXPECT_EQ(common.LastQuitMapId.Get(), 1);
    common.ABTestGroup.Set(77);
    EXPECT_EQ(common.ABTestGroup.Get(), -1);
    EXPECT_EQ(errors.size(), 3u);
}

TEST_F(SavesTest, DamagedValuesComeBackFromTheCopy)
{
    common.SoundOpen.Set(false);
    common.PlaySeconds.Set(5);
    CustomPrefs::SaveToDisk();
    Reopen();
    EXPECT_FALSE(store.WasDamaged());
    // Kept aside because the next save may renew copy.db with the damaged entry.
    const auto copy = home.Read("copy.db");
    Damage("new_PlayTime");
    CustomPrefs::SaveToDisk();
    home.Write("copy.db", copy);
    Reopen();
    EXPECT_TRUE(store.WasDamaged());
    EXPECT_EQ(common.PlaySeconds.Get(), 5);
    // The repair has reached the disk: another restart finds nothing wrong.
    Reopen();
    EXPECT_FALSE(store.WasDamaged());
}

// The default of 3 boxes shows whether a record was read or replaced by a fresh one.
struct Shelf
{
    int boxes = 3;
    std::vector<std::string> names;
    JSON_RECORD(Shelf, boxes, names)
};

TEST_F(SavesTest, HoldsRecords)
{
    // An ordinary text slot: SetJson and GetJson work on the same text as Set and Get.
    auto& slot = common.BoxPropNumSaveStr;
    EXPECT_EQ(slot.GetJson<Shelf>().boxes, 3);
    slot.SetJson(Shelf{5, {"gold"}});
    EXPECT_EQ(slot.Get(), R"({"boxes":5,"names":["gold"]})");
    EXPECT_EQ(slot.GetJson<Shelf>().names.front(), "gold");

    slot.Set(R"({"names":["old"]})"); // from a version that had no boxes
    EXPECT_EQ(slot.GetJson<Shelf>().boxes, 3);
    // An empty slot is not a fault and gives the defaults without an error.
    slot.Set("");
    EXPECT_EQ(slot.GetJson<Shelf>().boxes, 3);
    EXPECT_TRUE(errors.empty());

    // A cut-off text and a wrong type both give a fresh record, with one error for each.
    slot.Set(R"({"boxes":)");
    EXPECT_EQ(slot.GetJson<Shelf>().boxes, 3);
    slot.Set(R"({"boxes":"many"})");
    EXPECT_EQ(slot.GetJson<Shelf>().boxes, 3);
    EXPECT_EQ(errors.size(), 2u);
}

TEST_F(SavesTest, DrawsItsOwnKeys)
{
    // Held by value, because Current() follows the folder the store is opened on.
    const auto keys = SaveKeys::Current();
    // The owner may read and write the file, nobody else.
    EXPECT_EQ(std::filesystem::status(folder / "keys.json").permissions(), std::filesystem::perms(0600));

    const auto other = folder / "other";
    store.Open(other);
    EXPECT_NE(SaveKeys::Current().saveKey, keys.saveKey);
    store.Open(folder);
    EXPECT_EQ(SaveKeys::Current().saveKey, keys.saveKey);
}

TEST_F(SavesTest, ADamagedKeyFileCostsNothing)
{
    common.PlaySeconds.Set(5);
    CustomPrefs::SaveToDisk();
    const auto text = home.Read("keys.json");
    // One character within the vector is changed. The file is still good JSON, so the fault shows
    // only when the keys are tried.
    auto wrongVector = text;
    ++wrongVector[text.find("saveIV") + 15];
    for (const auto& damaged : {std::string(), std::string("{}"), text.substr(0, 40), wrongVector})
    {
        home.Write("keys.json", damaged);
        Reopen();
        EXPECT_EQ(common.PlaySeconds.Get(), 5);
        // The file is written again with the same keys; new ones would make the saved values
        // unreadable.
        EXPECT_EQ(home.Read("keys.json"), text);
    }
    std::filesystem::remove(folder / "keys.json");
    // The file is there and can be opened, but reading its start fails on Linux. This must end
    // like a damaged file, with the link replaced.
    std::filesystem::create_symlink("/proc/self/mem", folder / "keys.json"); // reading fails
    Reopen();
    EXPECT_EQ(common.PlaySeconds.Get(), 5);
    EXPECT_EQ(home.Read("keys.json"), text);
}

// Once the file was the only place of the keys.
TEST_F(SavesTest, NothingBeginsWithoutTheKeysOfAnOldSave)
{
    // The sizes AES-256 asks for: a key of 32 bytes and a vector of 16, the latter in base64.
    const std::string key(32, 'k'), vector = engine::EncodeBase64(std::string(16, 'v'));
    const auto keys = fmt::format(R"({{"saveKey":"{}","saveIV":"{}"}})", key, vector);
    auto wrongKeys = keys;
    // Position 20 lies within the key, which starts at 12, so one 'k' becomes an 'l'.
    ++wrongKeys[20];
    store.Open(folder / "old");
    store.SetText(MD5Utils::Md5Encrypt("new_PlayTime"), AESUtils::AESEncryptToStr("5", key, vector));
    const auto before = store.All();
    for (const auto& damaged : {std::string(), keys.substr(0, 50), wrongKeys})
    {
        home.Write("old/keys.json", damaged);
        // Drawing new keys here would lose the save for good, so the check throws and, as seen
        // below, leaves the entries alone.
        EXPECT_THROW(CustomPrefs::CheckAll(), std::runtime_error);
    }
    EXPECT_EQ(store.All(), before);
    // With the right file back, the same save opens as if nothing had happened.
    home.Write("old/keys.json", keys);
    CustomPrefs::CheckAll();
    EXPECT_EQ(common.PlaySeconds.Get(), 5);
}

TEST(AESUtilsTest, EnciphersWithAMark)
{
    const std::string key(32, 'k');
    const auto vector = engine::EncodeBase64(std::string(16, 'v'));
    EXPECT_EQ(AESUtils::AESEncryptToStr("", key, vector).size(), 24u);
    // 13 letters and their padding would fit one block of 16 bytes. The mark pushes them into a
    // second one, and 32 bytes are 44 characters in base64. An empty text with its mark fits one
    // block, hence 24.
    EXPECT_EQ(AESUtils::AESEncryptToStr(std::string(13, 'x'), key, vector).size(), 44u);
    const auto cipher = AESUtils::AESEncryptToStr("Käse", key, vector);
    EXPECT_EQ(AESUtils::AESDecryptToStr(cipher, key, vector), "Käse");
    // Four characters of base64 are three bytes, so what is left is no longer made of whole
    // blocks.
    EXPECT_THROW(AESUtils::AESDecryptToStr(cipher.substr(4), key, vector), engine::CipherError);
}

// These payloads bring their own salt, from which key and vector are made together with the
// password. The first one can be made again with the command below.
TEST(AESUtilsTest, ReadsSaltedPayloads)
{
    // printf Hello | openssl enc -aes-256-cbc -md md5 -base64 -A -pass pass:word
    EXPECT_EQ(AESUtils::DecryptDataFromNet("U2FsdGVkX1/PP7ZJIw5GDbjEQgOHBiPHYLzvDaE/2Tg=", "word"), "Hello");
    // Eight characters are six bytes, less than a single block.
    EXPECT_THROW(AESUtils::DecryptDataFromNet("U2FsdGVk", "word"), engine::CipherError);
}

} // namespace

} // namespace game
