// The saved values that belong to the player and are the same on every map:
//
//     auto& saved = CommonDataHandle::Instance();
//     if (saved.SoundOpen.Get())
//         saved.OpenShopTimes.Set(saved.OpenShopTimes.Get() + 1);
//
// The quoted names are part of the save format. Times are seconds since 1970; most texts are the JSON of the manager
// that owns them (see Slot::GetJson).
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include <fmt/format.h>

#include "engine/services/Device.h"
#include "foundation/saves/CustomPrefsController.h"
#include "foundation/Singleton.h"

namespace game
{

// A slot keeps no value of its own: Get asks the store each time and Set changes the store at
// once, while the disk follows only with the next save. Before its first Set a slot gives its
// third argument, or else false, 0 or an empty value, and giving it writes nothing.
class CommonDataHandle : public Singleton<CommonDataHandle>
{
    // Has no map, so SaveVersion is kept under new_SaveVersion, without a folder. It stays above
    // the slots because each is built with a reference to it, and members are built in the order
    // of their declaration.
    CustomPrefsController store;

public:
    CommonDataHandle();
    ~CommonDataHandle();

    Slot<int> SaveVersion{store, "SaveVersion", 1};

    // Starts and play time
    Slot<bool> IsFirstLaunch{store, "IsFirstLaunch", true};
    // The program's version is taken when this object is built and stands in only until a Set.
    // While nothing is set, an updated program gives its own version here, not the one first
    // installed.
    Slot<std::string> InstallVersion{store, "InstallVersion", engine::Device::Instance().programVersion};
    Slot<bool> ShownOpeningAnim{store, "ShownOpeningAnim"};
    // Member and saved name differ, and only the quoted one counts. The member can be renamed
    // freely; another quoted name would look under another key and give 0 for existing saves.
    Slot<std::int64_t> UserFirstEnterGameTime{store, "PeopleEnterGameTime"};
    Slot<std::int64_t> LastEnterGameTime{store, "LastEnterGameTime"}; // when the game last went to the background
    Slot<std::int64_t> PlaySeconds{store, "PlayTime"};

    // Maps
    Slot<int> LastQuitMapId{store, "LastQuitMapId", 1, [](const int& map)
                            { return std::ranges::count(LastingTowns(), SceneId(map), &Town::Id) > 0; }};
    // Built anew at each call and returned in place, since slots can't be copied. It only views
    // the saved name that the town gives, so that text must outlive the slot.
    Slot<bool> Entered(SceneId country) { return {store, TownOf(country).Entered}; }

    // The player
    Slot<std::string> UID{store, "UId"};
    Slot<std::string> LightSdkUserId{store, "UserId"};
    Slot<std::string> SessionToken{store, "SessinToken"}; // the JSON text of the token, with its quotes
    Slot<std::string> UserName{store, "UserName"};
    Slot<std::string> AvatarId{store, "AvatorId", "1"};
    Slot<std::string> UserCountry{store, "UserCountry"};
    Slot<std::string> UserLanguage{store, "UserLanguage"};
    Slot<int> UserTimeZone{store, "UserTimeZone", 100};
    Slot<std::string> UserAndroidId{store, "UserAndroidId"};
    Slot<std::string> UserIDFA{store, "UserIDFA"};
    Slot<std::string> UserIDFV{store, "UserIDFV"};
    Slot<std::string> GoogleAdvertiseId{store, "GoogleAdvertiseId"};
    // Flags are saved as "1" or "0", and a read takes nothing but 1 for true.
    Slot<bool> IsLogin{store, "IsLogin"};
    Slot<bool> FBLogin{store, "FBLogin"};
    Slot<bool> IsLadyUser{store, "IsLadyUser", true};

    // Settings
    Slot<bool> SoundOpen{store, "SoundOpen", true};
    Slot<bool> MusicOpen{store, "MusicOpen", true};
    Slot<bool> RatedUs{store, "RatedUs"};
    Slot<std::string> DebugSaveModelListStr{store, "DebugSaveModelListStr"};

    // Test groups and analytics
    static bool HasTables(const int& testGroup);                // the content; one that is not settled is fine, too
    // HasTables judges the number at each Get. With 3 saved and no folder CSV/AB/Group3 in the
    // content, Get gives -1 and the saved text is set aside, but the slot itself is not rewritten.
    Slot<int> ABTestGroup{store, "ABTestGroup", -1, HasTables}; // -1: not settled yet
    Slot<bool> IsAbTestUser{store, "IsAbTestUser"};
    Slot<int> KibanaPercentNum{store, "KibanaPercentNum", -1};
    Slot<int> UserGroup{store, "UserGroup", -1};
    Slot<int> UserRank{store, "UserRank", -1};
    // Saved as one JSON list, so adding an event means getting the list, appending to it and
    // setting it whole.
    Slot<std::vector<std::string>> BehaviorEvent{store, "BehaviorEvent"}; // not sent yet
    Slot<std::int64_t> InitTimeMileSeconds{store, "InitTimeMileSeconds"}; // milliseconds
    Slot<std::string> InitTimeString{store, "InitTimeString"};

    // Diamonds
    Slot<double> CurrentDiamondNum{store, "CurrentDiamondNum"};
    Slot<double> TotalDiamondNum{store, "TotalDiamondNum"};
    Slot<std::string> AddDiamondSumString{store, "AddDiamondSumString"};
    Slot<std::string> CostDiamondSumString{store, "CostDiamondSumString"};

    // Shop, spins and boxes
    Slot<int> OpenShopTimes{store, "OpenShopTimes"};
    // SceneDataHandle has a slot of this name too, without a clash: this one is
    // new_FreeDiamondSaveStr, while a map's has its folder after new_. An empty text here makes
    // GetJson give its missing record.
    Slot<std::string> FreeDiamondSaveStr{store, "FreeDiamondSaveStr"};
    Slot<std::string> IncomePropNumSaveStr{store, "IncomePropNumSaveStr"};
    Slot<std::string> ShopSkipPropSaveStr{store, "ShopSkipPropSaveStr"};
    Slot<std::string> SkipPropNumSaveStr{store, "SkipPropNumSaveStr"};
    Slot<std::string> BoxPropNumSaveStr{store, "BoxPropNumSaveStr"};
    // Before the first Set this is 0, which as a time is 1970 and so lies far in the past.
    Slot<std::int64_t> LastGetFreeShopBiCardBoxTime{store, "LastGetFreeShopBiCardBoxTime"};
    Slot<std::int64_t> LastGetFreeShopDirectorBoxTime{store, "LastGetFreeShopDirectorBoxTime"};
    Slot<int> FreeRewardBiCardBoxNum{store, "FreeRewardBiCardBoxNum"};
    Slot<int> FreeRewardDirectorBoxNum{store, "FreeRewardDirectorBoxNum"};
    Slot<std::int64_t> LastGetDirectorFreeBoxTime{store, "LastGetDirectorFreeBoxTime"};
    Slot<std::int64_t> LastGetFreeIncomePropTime{store, "LastGetFreeIncomePropTime"};
    Slot<std::int64_t> LastGetFreeSkipPropTime{store, "LastGetFreeSkipPropTime"};
    Slot<std::int64_t> LastGetFreeDiamondTime{store, "LastGetFreeDiamondTime"};
    Slot<std::int64_t> LastGetRandomBoxTime{store, "LastGetRandomBoxTime"};
    Slot<bool> FirstEnterRandomBox{store, "FirstEnterRandomBox"}; // true: has seen what is in one
    Slot<std::int64_t> LastRewardFreeSpinTime{store, "LastRewardFreeSpinTime"};
    Slot<int> LastRewardFreeSpinDay{store, "LastRewardFreeSpinDay"};
    Slot<std::string> LimitOfferSaveStr{store, "LimitOfferSaveStr"};
    Slot<bool> PurchasedHolidayGift{store, "PurchasedHolidayGift"};
    Slot<std::string> FreeTimesSaveString{store, "FreeTimesSaveString"};
    Slot<std::string> PromisedRewards{store, "PromisedRewards"};

    // Membership
    Slot<bool> IsVip{store, "IsVip"};
    Slot<bool> IsUserVipStateUpdated{store, "IsUserVipStateUpdated", true};
    Slot<bool> IsVIPUserLogged{store, "IsVIPUserLogged"};
    Slot<std::string> DailyEnterModelStr{store, "DailyEnterModelStr"};

    // Collections
    Slot<int> UniversalCardNum{store, "UniversalCardNum"};
    Slot<int> UniversalMascotNum{store, "UniversalMascotNum"};
    Slot<std::string> MascotSaveStr{store, "MascotSaveStr"};

    // Days, tasks and activities
    Slot<std::string> DailyBonusSaveStr{store, "DailyBonusSaveStr"};
    Slot<std::string> DailyTasks{store, "DailyTasks"};
    Slot<std::string> DailyActivitySaveModel{store, "DailyActivitySaveModel"};
    Slot<std::string> WeeklyActivitySaveModel{store, "WeeklyActivitySaveModel"};
    Slot<std::string> DailyActivityRewards{store, "DailyActivityRewards"};
    Slot<std::string> WeeklyActivityRewards{store, "WeeklyActivityRewards"};
    Slot<std::int64_t> LastFinishDailyTaskTime{store, "LastFinishDailyTaskTime"};
    Slot<std::int64_t> LastFinishTaskTime{store, "LastFinishTaskTime"};
    Slot<std::int64_t> LastUnlockFoodTime{store, "LastUnlockFoodTime"};
    Slot<bool> AddedFoodBegin{store, "AddedFoodBegin"};

    // Events and leaderboards
    Slot<std::string> EventId{store, "EventId"};         // the event maps save under it
    // Kept apart from EventId, which names the folder of the event maps: setting another id there
    // moves all slots of those maps to other keys at once. This slot and its neighbours have no
    // map and stay where they are.
    Slot<std::string> LastEventId{store, "LastEventId"}; // whose businesses and goals these are
    Slot<std::string> EventBusinessSaveDic{store, "EventBusinessSaveDic"};
    Slot<std::string> EventTasks{store, "EventTasks"};
    Slot<bool> EnteredEvent{store, "EnteredEvent"};
    Slot<bool> ShowBottomEventAnim{store, "ShowBottomEventAnim", true};
    Slot<std::string> RankInfo{store, "RankInfo"}; // the player's places at the last visit
    Slot<bool> ClaimedCurSeasonReward{store, "ClaimedCurSeasonReward"};

    // Tutorials
    Slot<std::string> GuideVersion{store, "GuideVersion"};
    Slot<std::string> GuideFinishGroupStr{store, "GuideFinishGroupStr"};
    // For names known only at run time, which can't have a slot. The name "tap" is read from
    // new_Guide/tap; a missing one gives T(), so an empty text, 0 or false.
    template <class T = std::string> T GetGuideBase(std::string_view name) const
    {
        return store.GetValue(GuideKey(name), T());
    }
    // Takes text only, but a number saved as its digits can be read back with GetGuideBase<int>.
    void SaveGuideBase(std::string_view name, const std::string& value) { store.SaveValue(GuideKey(name), value); }

private:
    static std::string GuideKey(std::string_view name) { return fmt::format("Guide/{}", name); }
};

} // namespace game
