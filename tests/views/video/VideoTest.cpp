// Films for a reward: those of the house, and the wait for others.
#include "engine/PlatformRecorder.h"
#include "engine/services/Audio.h"
#include "services/advertisements/ConsentManager.h"
#include "services/advertisements/HouseFilms.h"
#include "services/advertisements/VideoUtil.h"
#include "ui/SoundManager.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

class VideoTest : public ViewTest
{
protected:
    // The callback only counts, so a test can tell a missing reward from a double one. The half
    // second that follows is part of all later times: a film is already that old when Play
    // returns.
    void Play()
    {
        VideoUtil::PlayVideo(ShowAdPlace::Spin, [this] { ++rewards; });
        Pass(0.5f);
    }
    void Pass(float seconds)
    {
        // Each round takes a tenth off, so 0.5 gives five rounds. Comparing with 0.05 instead of 0
        // keeps a rounding remainder from adding a sixth.
        for (; seconds > 0.05f; seconds -= 0.1f)
        {
            Frames(1);
            engine::Platform::Instance().Update();
        }
    }

    int rewards = 0;
};

// Ready when the test says so.
struct LateVideos : QuickVideos
{
    bool CanShow() override { return isReady; }

    bool isReady = false;
};

} // namespace

TEST_F(VideoTest, TheHouseFilmEndsWithItsReward)
{
    engine::Platform::Instance().ads = std::make_unique<HouseFilms>();
    auto& audio = engine::Audio::Instance();
    SoundManager::Instance().InitBGM();
    Play();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(VideoFilmView));
    EXPECT_EQ(audio.Music(), "Audio/BGM_Film");
    audio.TakePlayed();
    SoundManager::Instance().PlayBtnClip();
    EXPECT_TRUE(audio.TakePlayed().empty()) << "the building is not heard";
    Tap({0, 0, 0}); // too early
    Pass(2.9f);
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(VideoFilmView));
    EXPECT_EQ(rewards, 0);
    Pass(1);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(VideoFilmView));
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(audio.Music(), "Audio/BGM_1");
    EXPECT_TRUE(audio.IsMusicPlaying());

    Play();
    // With the half second from Play the film is about 1.5 seconds old. A tap now ends it with its
    // reward, well before the 3.4 seconds that the first film outlasted.
    Pass(1);
    Tap({0, 0, 0});
    Pass(0.5f);
    EXPECT_EQ(rewards, 2);

    Play();
    WindowControlUtil::CloseAllWindows(); // a journey to another map
    Pass(0.5f);
    EXPECT_EQ(rewards, 3);
    EXPECT_EQ(audio.Music(), "Audio/BGM_1");
}

TEST_F(VideoTest, NoGreetingComesBetweenAFilmAndItsReward)
{
    engine::Platform::Instance().ads = std::make_unique<HouseFilms>();
    Play();
    WindowControlUtil::ShowWindow(OfflineView);
    // Each round asks the queue before time moves on, so the greeting gets a chance at every tenth
    // of a second until the reward is counted.
    for (; rewards == 0; Pass(0.1f))
    {
        WindowControlUtil::CheckQueueWindow();
        ASSERT_FALSE(WindowControlUtil::HasShowWindow(OfflineView));
    }
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(OfflineView));
}

TEST_F(VideoTest, AVideoMayTakeSomeTimeToCome)
{
    auto videos = std::make_unique<LateVideos>();
    // Taken before the pointer is moved: the move hands over ownership but leaves the object where
    // it is, so the test can still turn the flag.
    auto& isReady = videos->isReady;
    engine::Platform::Instance().ads = std::move(videos);
    Play();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(AdsLoadingView));
    isReady = true;
    Pass(0.5f);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(AdsLoadingView));
    EXPECT_EQ(rewards, 1);

    // This time no video gets ready: the wait is over within 4.5 seconds, and the count stays at
    // the 1 from before.
    isReady = false;
    Play();
    Pass(4);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(AdsLoadingView));
    EXPECT_EQ(rewards, 1);
}

// Who was not asked has not agreed.
TEST_F(VideoTest, ThePlayersAnswerReachesTheAdvertisements)
{
    engine::PlatformRecorder platform;
    auto& consent = ConsentManager::Instance();
    int answers = 0;
    consent.OnConfirm = [&] { ++answers; };
    consent.Show("https://one");
    // Asks twice before there is an answer. One dialog is left, with the later address, and a
    // single confirmation ends it.
    consent.Show("https://two");
    Frames(2);
    Tap(world.Find("ConsentDialog")->FindDeep("Link")->WorldPosition());
    EXPECT_FALSE(consent.HasConsent());
    Tap(world.Find("ConsentDialog")->FindDeep("Confirm")->WorldPosition());
    EXPECT_TRUE(consent.HasConsent());
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(world.Find("ConsentDialog"), nullptr);
    EXPECT_EQ(platform.calls, (std::vector<std::string>{"open https://two", "consent true"}));
}

} // namespace game
