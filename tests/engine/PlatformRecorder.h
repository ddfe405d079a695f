// Takes the place of the platform's services for as long as it lives, and writes down what the program asks of them,
// one line a call:
//
//     PlatformRecorder platform;
//     ...
//     EXPECT_EQ(platform.calls, (std::vector<std::string>{"cancel notifications", "notify 18000 Title: Message"}));
//
// What a service has to say is said by the test: Platform::Instance().ads->listener(VideoAds::Event::Rewarded,
// "ad@place").
#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include <fmt/ranges.h>

#include "engine/platform/Platform.h"

namespace engine
{

class PlatformRecorder
{
public:
    PlatformRecorder();
    ~PlatformRecorder();
    PlatformRecorder(const PlatformRecorder&) = delete;
    PlatformRecorder& operator=(const PlatformRecorder&) = delete;

    // Lines stand in the order of the calls. Mere questions such as CanShow, IsLoggedIn or Token
    // add none, so a test needn't count how often the program looks.
    std::vector<std::string> calls;

    // How the services answer.
    bool videoReady = true;
    // Read when Start is called, so set it before; the program's callback is posted either way and
    // finds the outcome in IsStarted.
    bool socialStarts = true;
    // Read anew at each LogIn, so one test can have a refusal followed by a success.
    bool loginWorks = true;
    std::string socialReply = "{}";
    std::string advertisingId; // refused while empty

    // Empty until the program starts the attribution service; calling it earlier throws
    // std::bad_function_call.
    std::function<void(const std::string&)> tellConversion; // what the attribution service would call

    // The networks belong to whoever asked the factory for them. An entry stays when its network
    // ends, so use the pointer only while the network lives.
    std::map<std::string, AdNetwork*, std::less<>> adNetworks; // the latest of each name

private:
    PlatformServices former;
};

// Base of the stand-ins: each knows the recorder and adds lines to it.
template <class Service> class Recorded : public Service
{
public:
    explicit Recorded(PlatformRecorder& recorder) : recorder(recorder) {}

protected:
    // The format is checked against the arguments when the test is compiled. Vibrate(30, 2), for
    // example, adds the line "vibrate 30 2".
    template <class... Args> void Note(fmt::format_string<Args...> line, Args&&... args)
    {
        recorder.calls.push_back(fmt::format(line, std::forward<Args>(args)...));
    }

    PlatformRecorder& recorder;
};

class RecordedPhone : public Recorded<Phone>
{
public:
    using Recorded::Recorded;

    void OpenAddress(std::string_view address) override { Note("open {}", address); }
    bool HasStorePage() const override { return true; }
    void OpenStorePage(std::string_view program) override { Note("open store page {}", program); }
    void Vibrate(int milliseconds, int strength) override { Note("vibrate {} {}", milliseconds, strength); }
    void StopVibration() override { Note("stop vibration"); }
    void ShowToast(std::string_view text) override { Note("toast {}", text); }

    std::string SystemVersion() const override { return "17.2"; }
    std::string Carrier() const override { return "carrier"; }
    void WriteMail() override { Note("write mail"); }
    void Quit() override { Note("quit"); }

    // The request is noted even when it is refused. False tells the caller that answer won't be
    // called.
    bool AskAdvertisingId(const AdvertisingId& answer) override
    {
        Note("ask advertising id");
        if (recorder.advertisingId.empty())
            return false;
        // The answer goes through Post instead of being called from inside the request. The id is
        // copied now, so a later change of the recorder's field doesn't reach an answer already on
        // its way.
        Platform::Instance().Post([answer, id = recorder.advertisingId] { answer(id, true, ""); });
        return true;
    }
};

class RecordedNotifications : public Recorded<Notifications>
{
public:
    using Recorded::Recorded;

    void CancelAll() override { Note("cancel notifications"); }
    void Schedule(const Notification& one) override { Note("notify {} {}: {}", one.seconds, one.title, one.message); }
};

class RecordedAds : public Recorded<VideoAds>
{
public:
    using Recorded::Recorded;

    void SetConsent(bool given) override { Note("consent {}", given); }
    void Start() override { Note("start ads"); }
    void Configure(std::string_view json) override { Note("configure ads {}", json); }
    // Looks at the recorder each time, so a test can make the video ready or not between two
    // calls.
    bool CanShow() override { return recorder.videoReady; }
    void Show() override { Note("show video"); }
    void OnPause(bool paused) override { Note("{} ads", paused ? "pause" : "resume"); }
};

class RecordedSocialNetwork : public Recorded<SocialNetwork>
{
public:
    using Recorded::Recorded;

    void Start(std::string_view applicationId, std::function<void()> done) override
    {
        Note("start social {}", applicationId);
        // Set before the callback is posted, because done carries no result and can only ask
        // IsStarted.
        started = recorder.socialStarts;
        Platform::Instance().Post(std::move(done));
    }
    bool IsStarted() const override { return started; }
    void ReportActivation() override { Note("activate social"); }

    void LogIn(const std::vector<std::string>& permissions, std::function<void(const LoginResult&)> done) override
    {
        Note("log in {}", fmt::join(permissions, ","));
        loggedIn = recorder.loginWorks;
        // Keeps the list last asked for, whatever the outcome; LogOut leaves it as it is.
        granted = permissions;
        // With loginWorks off this is a cancelled result with the error "refused", otherwise an
        // uncancelled one with an empty error.
        const LoginResult result{.raw = "{}", .cancelled = !loggedIn, .error = loggedIn ? "" : "refused"};
        Platform::Instance().Post([done = std::move(done), result] { done(result); });
    }
    bool IsLoggedIn() const override { return loggedIn; }
    void LogOut() override
    {
        Note("log out");
        loggedIn = false;
    }
    // Empty unless logged in, so the token comes and goes with LogIn and LogOut.
    std::string Token() const override { return loggedIn ? R"({"token":"secret"})" : ""; }
    std::vector<std::string> Permissions() const override { return granted; }

    void Ask(std::string_view path, const std::function<void(const std::string&)>& answer) override
    {
        Note("ask social {}", path);
        // The reply is copied at the time of asking, so a test can set another socialReply for the
        // next question while this one is still waiting.
        Platform::Instance().Post([answer, reply = recorder.socialReply] { answer(reply); });
    }
    std::string PictureAddress(std::string_view userId) const override
    {
        return fmt::format("https://social.example/{}/picture?type=large", userId);
    }
    void LogEvent(std::string_view name, std::optional<float> value, const Parameters& parameters) override
    {
        // A missing value is written as a dash, which keeps it apart from a value of 0.
        Note("social event {} {} {}", name, value ? fmt::to_string(*value) : "-", parameters.dump());
    }
    void ShareLink(std::string_view address) override { Note("share {}", address); }

private:
    bool started = false;
    bool loggedIn = false;
    std::vector<std::string> granted;
};

class RecordedAnalytics : public Recorded<Analytics>
{
public:
    using Recorded::Recorded;

    void Start(std::string_view key, std::string_view channel) override { Note("start analytics {} {}", key, channel); }
    void LogEvent(std::string_view name, std::string_view key, std::string_view value) override
    {
        Note("event {} {}={}", name, key, value);
    }
    void LogAmount(std::string_view name, std::string_view key, std::string_view value, int amount) override
    {
        Note("event {} {}={} {}", name, key, value, amount);
    }
    void StartLevel(std::string_view level) override { Note("start level {}", level); }
    void FinishLevel(std::string_view level) override { Note("finish level {}", level); }
    void FailLevel(std::string_view level) override { Note("fail level {}", level); }
};

class RecordedAttribution : public Recorded<Attribution>
{
public:
    using Recorded::Recorded;

    void Start(std::string_view key, std::string_view application, const Answer& conversion) override
    {
        Note("start attribution {} {}", key, application);
        // Kept for the test to call when it wants the conversion data to arrive; nothing arrives
        // by itself.
        recorder.tellConversion = conversion;
    }
    void LogEvent(std::string_view name, std::string_view key, std::string_view value) override
    {
        Note("attribution event {} {}={}", name, key, value);
    }
};

class RecordedCrashReports : public Recorded<CrashReports>
{
public:
    using Recorded::Recorded;

    void Start(std::string_view applicationId, bool debug) override
    {
        // The word is added only in debug mode, with its own space: application "abc" gives "start
        // crash reports abc debug".
        Note("start crash reports {}{}", applicationId, debug ? " debug" : "");
    }
};

class RecordedAdNetwork : public Recorded<AdNetwork>
{
public:
    // Enters itself in the recorder's map, so that a test can reach a network the program has
    // made. A second one of the same name takes over the entry.
    RecordedAdNetwork(PlatformRecorder& recorder, std::string_view name) : Recorded(recorder), name(name)
    {
        recorder.adNetworks[this->name] = this;
    }

    void SetConsent(bool given) override { Note("consent {} {}", name, given); }
    void Start(std::string_view applicationId) override { Note("start {} {}", name, applicationId); }
    void Load(std::string_view placement) override { Note("load {} {}", name, placement); }
    void Show(std::string_view placement) override { Note("show {} {}", name, placement); }
    void Hide() override { Note("hide {}", name); }

private:
    // Part of each line, since several networks write into the same list.
    const std::string name;
};

// The order has to be that of PlatformServices. The last entry is no service but a factory, which
// makes a new network at each request.
inline PlatformRecorder::PlatformRecorder()
    : former{std::make_unique<RecordedPhone>(*this),
             std::make_unique<RecordedNotifications>(*this),
             std::make_unique<RecordedAds>(*this),
             std::make_unique<RecordedSocialNetwork>(*this),
             std::make_unique<RecordedAnalytics>(*this),
             std::make_unique<RecordedAttribution>(*this),
             std::make_unique<RecordedCrashReports>(*this),
             [this](std::string_view name) { return std::make_unique<RecordedAdNetwork>(*this, name); }}
{
    std::swap<PlatformServices>(Platform::Instance(), former);
}

inline PlatformRecorder::~PlatformRecorder()
{
    std::swap<PlatformServices>(Platform::Instance(), former);
}

} // namespace engine
