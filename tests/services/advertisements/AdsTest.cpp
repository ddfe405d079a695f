// Which of several networks shows an advertisement, and how each is kept loaded.
#include "engine/PlatformRecorder.h"
#include "engine/Scene.h"
#include "engine/services/Store.h"
#include "services/advertisements/AdBanner.h"
#include "services/advertisements/AdMediation.h"
#include "services/connection/CommonDataManager.h"

namespace game
{

namespace
{

using enum engine::AdNetwork::Event;
using Texts = std::vector<std::string>;

// Plays both sides of the networks: the recorder notes what the game calls, Tell gives a network's
// answer, Pass lets time go by, and Calls compares the outcome as plain texts in the order of the
// calls.
class AdsTest : public Scene
{
protected:
    AdsTest()
    {
        // The counts left for each place live in the Store, which outlasts a single test. Counts
        // from an earlier test would change which place is chosen.
        for (const auto& kind : {rewardedVideos, interstitialPages})
        {
            engine::Store::Instance().SetText(kind.counts, "");
            engine::Store::Instance().SetText(kind.resetTime, "");
        }
        // The keys come before any AdMediation is configured. They return in the calls: VungleId
        // "v" leads to "start VUNGLE v".
        CommonDataManager::Instance().AdkeyConfig.Set(R"({"VungleId":"v","ApplovinId":"a","FacebookId":"f"})");
    }
    // A banner reports its events without a place, hence the empty default.
    void Tell(const std::string& network, engine::AdNetwork::Event event, const std::string& placement = "")
    {
        platform.adNetworks.at(network)->listener(event, placement);
    }
    void Pass(int seconds)
    {
        // One frame and one platform update for each second instead of one long step, so that
        // waits that end in the middle are noticed in their own second.
        for (; seconds > 0; --seconds)
        {
            Frames(1, 1);
            engine::Platform::Instance().Update();
        }
    }
    // Takes the calls out as it returns them. Each check sees only what came after the previous
    // one, and a bare Calls() drops what a test doesn't care about.
    Texts Calls() { return std::exchange(platform.calls, {}); }

    engine::PlatformRecorder platform;
};

} // namespace

TEST_F(AdsTest, APlaceThatWasShownOftenEnoughComesLast)
{
    // A place is written as network#place#count. "nonsense" lacks these parts and UNKNOWN names no
    // network, yet neither stops the two places beside them from being used.
    AdMediation ads(rewardedVideos);
    ads.Configure(R"({"cap_reset_interval":24,
        "placement_config":{"global":["VUNGLE#v1#1","nonsense","APPLOVIN#a1#2","UNKNOWN#u#1"]}})");
    EXPECT_EQ(Calls(), (Texts{"consent VUNGLE false", "start VUNGLE v", "consent APPLOVIN false", "start APPLOVIN a",
                              "load APPLOVIN a1"}));
    int results = 0;
    // Both places are reported as loaded before every show, so that the choice depends on their
    // order and counts and not on what happens to be ready.
    const auto show = [&]
    {
        Tell("VUNGLE", Loaded, "v1");
        Tell("APPLOVIN", Loaded, "a1");
        EXPECT_TRUE(ads.CanShow());
        ads.listener = [&](engine::VideoAds::Event event, const std::string&)
        { results += event == engine::VideoAds::Event::Rewarded; };
        ads.Show();
        return Calls();
    };
    // Nothing has loaded so far, and a Show without an advertisement must not reach any network.
    EXPECT_FALSE(ads.CanShow());
    ads.Show();
    EXPECT_EQ(Calls(), Texts{});

    // v1 may be shown once and a1 twice: v1 uses up its one, a1 its two, and then the order of the
    // list decides again. The saved counts are therefore 1 - 2 = -1 for v1 and 2 - 2 = 0 for a1,
    // while u keeps its 1.
    EXPECT_EQ(show(), Texts{"show VUNGLE v1"});
    Tell("VUNGLE", Rewarded, "v1");
    // A network may report a reward twice for one show; the player gets it once.
    Tell("VUNGLE", Rewarded, "v1");
    EXPECT_EQ(results, 1);
    EXPECT_EQ(show(), Texts{"show APPLOVIN a1"});
    EXPECT_EQ(show(), Texts{"show APPLOVIN a1"});
    EXPECT_EQ(show(), Texts{"show VUNGLE v1"}) << "all were shown often enough";

    // Another start knows the counts.
    EXPECT_EQ(engine::Store::Instance().Text("video_cap_time"), R"({"v1":-1,"a1":0,"u":1})");
}

TEST_F(AdsTest, ANetworkIsAskedAgainAfterAWhile)
{
    AdMediation ads(interstitialPages);
    ads.Configure(R"({"queue_load_interval":12,"queue_over_interval":30,
        "interstitial_ads_config":{"placement_config":{"global":
        ["FACEBOOK_INTERSTITAL#p1#9","FACEBOOK_INTERSTITAL#p2#9"]}}})");
    const std::string name = "FACEBOOK_INTERSTITAL";
    Calls();
    Tell(name, Failed, "p1");
    // The repeated failure neither shortens the wait nor skips a place: p2 is still the next one,
    // after the full 12 seconds.
    Tell(name, Failed, "p1");
    Pass(11);
    EXPECT_EQ(Calls(), Texts{});
    // The waits are checked from both sides: 11 seconds are too few for an interval of 12 and 13
    // are enough, as are 29 and 31 for the interval of 30.
    Pass(2);
    EXPECT_EQ(Calls(), Texts{"load " + name + " p2"});
    Tell(name, Failed, "p2");
    Pass(13);
    EXPECT_EQ(Calls(), Texts{"load " + name + " p1"});
    Tell(name, Failed, "p1");
    Pass(29);
    EXPECT_EQ(Calls(), Texts{}) << "all places have been tried";
    Pass(2);
    EXPECT_EQ(Calls(), Texts{"load " + name + " p2"});

    // Who closes it has seen it, but for what the network refuses.
    Texts results;
    // Displayed is left out because it comes in addition to the result. What remains must be one
    // entry for each show, naming network@place.
    ads.listener = [&](engine::VideoAds::Event event, const std::string& message)
    {
        if (event != engine::VideoAds::Event::Displayed)
            results.push_back((event == engine::VideoAds::Event::Rewarded ? "watched " : "refused ") + message);
    };
    Tell(name, Loaded, "p1");
    ads.Show();
    Tell(name, Closed, "p1");
    Tell(name, Loaded, "p1");
    ads.Show();
    // The refusal comes before the closing, and the closing that follows must not turn it into a
    // watched page.
    Tell(name, Refused, "p1");
    Tell(name, Closed, "p1");
    EXPECT_EQ(results, (Texts{"watched " + name + "@p1", "refused " + name + "@p1"}));
}

TEST_F(AdsTest, EachPlaceHasItsTurn)
{
    AdMediation ads(rewardedVideos);
    // p1 with its 1.4 is good for one show. After that p2 is asked for twice in a row, since it
    // has shows left and p1 has none.
    ads.Configure(R"({"placement_config":{"global":["FACEBOOK#p1#1.4","FACEBOOK#p2#4","FACEBOOK#p3"]}})");
    EXPECT_EQ(errors.size(), 1u) << "a place without a count is left out";
    Calls();
    for (const auto* place : {"p1", "p2"})
    {
        Tell("FACEBOOK", Loaded, place);
        ads.Show();
        Tell("FACEBOOK", Closed, place);
        Pass(11);
    }
    EXPECT_EQ(Calls(), (Texts{"show FACEBOOK p1", "load FACEBOOK p2", "show FACEBOOK p2", "load FACEBOOK p2"}));

    // The load of p2 has been asked for but not answered yet. A rewarded video can stand in for a
    // page only once it is there.
    EXPECT_FALSE(ads.CanShowAsPage());
    Tell("FACEBOOK", Loaded, "p2");
    EXPECT_TRUE(ads.CanShowAsPage());
    ads.ShowAsPage();
    EXPECT_EQ(Calls(), Texts{"show FACEBOOK p2"});

    // None is left: from the next load on, each has two more.
    for (int i = 0; i < 4; ++i)
    {
        // The first closing belongs to the page shown above. The other three follow no show, and
        // still each leads to one load within 11 seconds.
        Tell("FACEBOOK", Closed, "p2");
        Pass(11);
    }
    EXPECT_EQ(Calls(), (Texts{"load FACEBOOK p2", "load FACEBOOK p2", "load FACEBOOK p2", "load FACEBOOK p1"}));
}

TEST_F(AdsTest, ANetworkThatLoadsAllPlacesIsNotHurried)
{
    AdMediation ads(rewardedVideos);
    ads.Configure(R"({"placement_config":{"global":["VUNGLE#v1#9","VUNGLE#v2#9","VUNGLE#v3#9"]}})");
    Calls();
    // v2 is ready, so the rounds below ask for v1 and v3 and pass over it.
    Tell("VUNGLE", Loaded, "v2");
    for (int round = 0; round < 2; ++round)
    {
        Pass(11);
        EXPECT_EQ(Calls(), Texts{"load VUNGLE v1"});
        Pass(10);
        EXPECT_EQ(Calls(), Texts{"load VUNGLE v3"});
        Pass(10);
        Tell("VUNGLE", Failed, "v1");
    }
    // After the second round of requests the pause grows from about 10 seconds to about 90:
    // nothing for 89 seconds, then v1 once 91 have passed.
    Pass(89);
    EXPECT_EQ(Calls(), Texts{});
    Pass(2);
    EXPECT_EQ(Calls(), Texts{"load VUNGLE v1"});
}

TEST_F(AdsTest, UnderstandsNetworksThatTellInTheirOwnWords)
{
    AdMediation ads(rewardedVideos);
    ads.Configure(R"({"placement_config":{"global":["APPLOVIN#a#9"]}})");
    int rewards = 0;
    ads.listener = [&](engine::VideoAds::Event event, const std::string&)
    { rewards += event == engine::VideoAds::Event::Rewarded; };
    const auto say = [this](std::string_view message) { platform.adNetworks.at("APPLOVIN")->onMessage(message); };
    say("LOADEDREWARDED");
    ads.Show();
    Calls();
    // The word before the first bar decides. HIDDENINTER concerns the other kind of advertisement,
    // and the second message is a closing that brings a new load but no reward, although the
    // reward's name stands behind the bar.
    for (const auto* message : {"HIDDENINTER", "HIDDENREWARDED|REWARDAPPROVEDINFO", "something else"})
        say(message);
    Pass(11);
    EXPECT_EQ(Calls(), Texts{"load APPLOVIN a"});
    EXPECT_EQ(rewards, 0);
    // The reward still counts when it arrives after the closing, but only once.
    say("REWARDAPPROVEDINFO|5|coins");
    say("REWARDAPPROVEDINFO|5|coins");
    EXPECT_EQ(rewards, 1);
}

TEST_F(AdsTest, EndlessListsOfPlacesHaveAnEnd)
{
    auto places = Json::array();
    for (int i = 0; i < 17'000; ++i)
        places.push_back(fmt::format("VUNGLE#p{}#1", i));
    // The limit keeps the front of the list in its order: of p0 to p16999, p0 to p99 remain.
    const AdsConfig config(rewardedVideos, ToJsonText({{"placement_config", {{"global", places}}}}));
    ASSERT_EQ(config.Placements().size(), 100u);
    EXPECT_EQ(config.Placements().back().PlacementId, "p99");
}

TEST_F(AdsTest, FaultySettingsShowNothing)
{
    // Settings are taken whole or not at all. The last one has a good place, but its interval is
    // no number, and so not even a start call is made.
    for (const auto* settings : {"", "garbled", R"({"placement_config":{"global":["VUNGLE#v1"]}})",
                                 R"({"placement_config":{"global":["VUNGLE#v1#1"]},"cap_reset_interval":"x"})"})
    {
        AdMediation ads(rewardedVideos);
        ads.Configure(settings);
        EXPECT_FALSE(ads.CanShow());
    }
    EXPECT_EQ(Calls(), Texts{});
    EXPECT_EQ(errors.size(), 3u);
}

TEST_F(AdsTest, ABannerComesBackAfterItWasHidden)
{
    // The failure of b1 moves on to b2. After Hide the banner isn't simply shown again but loaded
    // anew, beginning with b2, which worked before. That last load gets no answer, which is why
    // the callback has run once and there is a single "show".
    const auto banner = std::make_shared<AdBanner>(Texts{"b1", "b2"});
    int loaded = 0;
    banner->Init([&] { ++loaded; });
    banner->Show();
    Tell("Banner_Facebook", Failed);
    Pass(51);
    Tell("Banner_Facebook", Loaded);
    banner->Show();
    banner->Hide();
    banner->Show();
    Pass(51);
    EXPECT_EQ(Calls(), (Texts{"load Banner_Facebook b1", "load Banner_Facebook b2", "show Banner_Facebook b2",
                              "hide Banner_Facebook", "load Banner_Facebook b2"}));
    EXPECT_EQ(loaded, 1);
}

} // namespace game
