// Samples of the services around the game. Each tries one of them by a button, and says on the sheet or in the log what
// came of it.
#include "engine/core/Enum.h"
#include "engine/core/Templates.h"
#include "engine/core/Text.h"
#include "engine/platform/Platform.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "foundation/time/TimeUtil.h"
#include "Samples.h"
#include "services/advertisements/AdsManager.h"
#include "services/advertisements/ConsentManager.h"
#include "services/connection/NetLinkManager.h"
#include "services/connection/ServiceClient.h"
#include "services/ThirdManager.h"

namespace gallery
{

namespace
{

// Counts on from 1, so AD_FAILED is 2 and AD_Interstitial_SUCCESS is 5. The names themselves
// appear in the log through NameOf.
NAMED_ENUM(AdResult, AD_SUCCESS = 1, AD_FAILED, AD_CANCEL, AD_CLICK, AD_Interstitial_SUCCESS)

void LogUserId()
{
    engine::LogInfo(" userid : {}", game::NetLinkManager::GameUserId());
}

// Sends three kinds of requests, one per button, and shows each reply in the same label. A later
// reply replaces an earlier one, whichever button it belongs to.
class NetworkDemo final : public engine::Component
{
    std::string UserId, FacebookToken;
    engine::Ref<engine::Label> Output;
    engine::Ref<engine::Node> diamonds, bind, attribution;
    // The code here only reads these members. Their values and nodes come from outside through
    // this list, and OnStart uses the three buttons without a check.
    FIELDS(UserId, FacebookToken, Output, diamonds, bind, attribution)

    void OnStart() override
    {
        engine::Button::Of(*diamonds).SetClick([this](engine::Node&) { UploadDiamond(); });
        engine::Button::Of(*bind).SetClick([this](engine::Node&) { BindSNS(); });
        engine::Button::Of(*attribution).SetClick([this](engine::Node&) { PostAttribution(); });
    }

    void UploadDiamond()
    {
        constexpr int inSecond = 1000; // the sample's time stamp is not a whole one
        // Keeps only the milliseconds within the second, from 0 to 999: a clock at 1706684709042
        // gives 42.
        const auto now = game::TimeUtil::GetCurrentUTCMilliSeconds() % inSecond;
        // The reply can arrive when the sheet is already gone. The callback therefore holds a Ref
        // instead of a bare pointer, and Tell looks at it before use. The two requests below do
        // the same.
        game::ServiceClient::DiamondUpdate(
            UserId, {{.reason = "test", .diamond_count_change = 10, .timestamp = now}},
            [self = engine::Ref(*this)](const auto&, const std::string& reply) { Tell(self, reply); }, Refusal());
    }

    void BindSNS()
    {
        game::ServiceClient::PostBindSNS(
            UserId, "facebook", FacebookToken,
            [self = engine::Ref(*this)](const auto&, const std::string& reply) { Tell(self, reply); }, Refusal());
    }

    void PostAttribution()
    {
        game::ServiceClient::PostAttribution(
            UserId, {{"af_status", "Organic"}},
            [self = engine::Ref(*this)](const std::string& reply) { Tell(self, reply); }, Refusal());
    }

    // Static, so that it can be called when the component no longer exists. The text is then
    // dropped.
    static void Tell(const engine::Ref<NetworkDemo>& self, std::string_view text)
    {
        if (self)
            self->Output->SetText(text);
    }

    // Makes a new handler for each request. Only code 609 is shown; after other errors the label
    // keeps its former text.
    game::ServiceClient::OnFail Refusal()
    {
        return [self = engine::Ref(*this)](const game::NetworkError& error)
        {
            constexpr int invalidToken = 609;
            if (error.code == invalidToken)
                Tell(self, "Invalid auth token");
        };
    }
};
COMPONENT(NetworkDemo)

class Demo final : public engine::Component
{
    engine::Ref<engine::Label> text;
    engine::Ref<engine::Node> button;
    FIELDS(text, button)

public:
    void OnStart() override
    {
        // Called just to have the manager made before the button is used; the result isn't needed.
        // ThirdPartDemo does the same.
        game::ThirdManager::Instance();
        engine::Button::Of(*button).SetClick([](engine::Node&) { OnShowAdClick(); });
    }
    // Asked anew at each update, since an advertisement can become ready or be used up while the
    // sheet is open.
    void OnUpdate() override { text->SetText(game::AdsManager::Instance().IsCanShow() ? "AD Ready!" : "No AD!"); }

private:
    static void OnShowAdClick()
    {
        // The user is logged even when there is no advertisement to show.
        LogUserId();
        if (!game::AdsManager::Instance().IsCanShow())
            return;
        game::AdsManager::Instance().ShowVideo({});
        auto& listener = engine::Platform::Instance().ads->listener;
        listener = [former = listener](engine::VideoAds::Event event, const std::string& message)
        {
            // The former listener hears the event first and with the whole message, so the game's
            // own handling goes on as before.
            former(event, message);
            std::string_view placement = message;
            // The message holds two parts around an '@'. The first is taken off and the rest stays
            // in placement: "video@shop" gives "video" and "shop". Both are views into the message
            // and are used only during this call.
            const auto advertisement = engine::TakePiece(placement, '@');
            if (event == engine::VideoAds::Event::Rewarded)
                AdMediationResult(AdResult::AD_SUCCESS, advertisement, placement, "adiplay");
        };
    }
    // The log has another order than the parameters: advertisement, placement, result, place.
    static void AdMediationResult(AdResult result, std::string_view advertisement, std::string_view placement,
                                  std::string_view place)
    {
        engine::LogInfo("AdMediationResult {}  {}  {}  {}", advertisement, placement, engine::NameOf(result), place);
    }
};
COMPONENT(Demo)

class ThirdPartDemo final : public engine::Component
{
    engine::Ref<engine::Node> button;
    FIELDS(button)

    void OnStart() override
    {
        game::ThirdManager::Instance();
        engine::Button::Of(*button).SetClick([](engine::Node&) { LogUserId(); });
    }

public:
    // For whoever shows a video; this sample shows none.
    static void AdMediationResult(AdResult result)
    {
        // Two of the five results count as a success, one for each kind of advertisement. The
        // others are passed over without a line in the log.
        if (result == AdResult::AD_SUCCESS || result == AdResult::AD_Interstitial_SUCCESS)
            engine::LogInfo("rewardManager success");
    }
};
COMPONENT(ThirdPartDemo)

class GUIDemo final : public engine::Component
{
    std::string privacyAddress;
    engine::Ref<engine::Node> button;
    FIELDS(privacyAddress, button)

    void OnStart() override
    {
        // The manager is shared and has one place for each callback, so what was set there before
        // is replaced.
        auto& consent = game::ConsentManager::Instance();
        consent.OnShow = [] { engine::LogInfo("GdprManagerOnOnShow"); };
        consent.OnConfirm = [] { engine::LogInfo("GdprManagerOnOnConfirm"); };
        consent.OnCancel = [] { engine::LogInfo("GdprManagerOnOnCancel"); };
        // The address is read at the tap, not when the button is set up.
        engine::Button::Of(*button).SetClick([this](engine::Node&)
                                             { game::ConsentManager::Instance().Show(privacyAddress); });
    }
    void OnDestroy() override
    {
        auto& consent = game::ConsentManager::Instance();
        // The manager outlives this component, so its callbacks are emptied when the sample goes.
        consent.OnShow = consent.OnConfirm = consent.OnCancel = {};
    }
};
COMPONENT(GUIDemo)

} // namespace

// The template brings the nodes, and the components registered above do the rest when they start.
// Nothing has to be filled in by code.
void AddServices(engine::Node& sheet)
{
    engine::Templates::Instance().Instantiate(GALLERY_SOURCES "/Services", sheet);
}

} // namespace gallery
