// Samples of the services around the game. Each tries one of them by a button, and says on the sheet or in the log what
// came of it.
#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "foundation/TimeUtil.h"
#include "Samples.h"
#include "services/AdsManager.h"
#include "services/CommonDataManager.h"
#include "services/ConsentManager.h"
#include "services/ServiceClient.h"
#include "services/ThirdManager.h"

namespace gallery
{

namespace
{

void LogUserId()
{
    engine::LogInfo(" userid : {}", game::CommonDataManager::Instance().UserID.Get());
}

class NetworkDemo final : public engine::Component
{
    std::string UserId, FacebookToken;
    engine::Ref<engine::Label> Output;
    engine::Ref<engine::Node> diamonds, bind, attribution;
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
        const auto now = game::TimeUtil::GetCurrentUTCMilliSeconds() % inSecond;
        game::ServiceClient::DiamondUpdate(
            UserId, {{.reason = "test", .diamond_count_change = 10, .timestamp = now}},
            [self = engine::Ref(*this)](const std::optional<game::ServiceClient::DiamondInfo>& info)
            { Tell(self, info ? fmt::format("{}: {} diamonds", info->user_id, info->diamond) : ""); },
            Refusal());
    }

    void BindSNS()
    {
        game::ServiceClient::PostBindSNS(
            UserId, "facebook", FacebookToken,
            [self = engine::Ref(*this)](const std::optional<game::ServiceClient::SocialProfile>& profile)
            { Tell(self, profile ? profile->Name : ""); },
            Refusal());
    }

    void PostAttribution()
    {
        game::ServiceClient::PostAttribution(
            UserId, {{"af_status", "Organic"}},
            [self = engine::Ref(*this)](const std::string& reply) { Tell(self, reply); }, Refusal());
    }

    static void Tell(const engine::Ref<NetworkDemo>& self, std::string_view text)
    {
        if (self)
            self->Output->SetText(text);
    }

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
        game::ThirdManager::Instance();
        engine::Button::Of(*button).SetClick([](engine::Node&) { OnShowAdClick(); });
    }
    void OnUpdate() override { text->SetText(game::AdsManager::Instance().IsCanShow() ? "AD Ready!" : "No AD!"); }

private:
    static void OnShowAdClick()
    {
        LogUserId();
        if (game::AdsManager::Instance().IsCanShow())
            game::AdsManager::Instance().ShowVideo([] { engine::LogInfo("The video was watched to its end"); });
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
};
COMPONENT(ThirdPartDemo)

class GUIDemo final : public engine::Component
{
    std::string privacyAddress;
    engine::Ref<engine::Node> button;
    FIELDS(privacyAddress, button)

    void OnStart() override
    {
        auto& consent = game::ConsentManager::Instance();
        consent.OnShow = [] { engine::LogInfo("The player is asked for consent"); };
        consent.OnConfirm = [] { engine::LogInfo("The player agrees"); };
        consent.OnCancel = [] { engine::LogInfo("The player does not agree"); };
        engine::Button::Of(*button).SetClick([this](engine::Node&)
                                             { game::ConsentManager::Instance().Show(privacyAddress); });
    }
    void OnDestroy() override
    {
        auto& consent = game::ConsentManager::Instance();
        consent.OnShow = consent.OnConfirm = consent.OnCancel = {};
    }
};
COMPONENT(GUIDemo)

} // namespace

void AddServices(engine::Node& sheet)
{
    engine::Templates::Instance().Instantiate(GALLERY_SOURCES "/Services", sheet);
}

} // namespace gallery
