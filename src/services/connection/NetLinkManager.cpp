/*
 * Fetches the settings and spreads one reply over the values that CommonDataManager stores. Keep
 * checks the reply and stores the settings first, then what concerns advertisements, and hands the
 * player to KeepUser last. A fault on the way leaves in place what was stored before it, so a
 * reply may be kept in part.
 */
#include "services/connection/NetLinkManager.h"

#include "engine/core/World.h"
#include "foundation/OutsideText.h"
#include "services/connection/CommonDataManager.h"
#include "services/connection/ServiceClient.h"
#include "services/connection/ServiceTexts.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

void KeepUser(const Json& user)
{
    auto& saved = CommonDataManager::Instance();
    const auto id = OutsideText::Id(ServiceTexts::Member(user, "UserID"));
    // A known player is left as he is: group, country and name are looked at only when no record
    // exists or the id differs.
    if (saved.UserData.Get().empty() || NetLinkManager::GameUserId() != id)
    {
        const auto& group = MemberOf(user, "GroupID");
        const auto& country = MemberOf(user, "countryCode");
        // The first group stays: with -1 stored, a 3 is taken, and a later 5 is not. A number too
        // large for an int is passed over.
        if (saved.NetWorkGroupId.Get() == -1 && group.is_number_integer() && CanHold<int>(group))
            saved.NetWorkGroupId.Set(group.get<int>());
        if (saved.UserCountry.Get().empty() && country.is_number_integer())
            saved.UserCountry.Set(country.dump());
        const ServiceClient::UserRecord record{.UserID = id,
                                               .UserName = OutsideText::Name(ServiceTexts::Member(user, "UserName"))};
        saved.UserData.Set(ToJsonText(record));
    }
    if (saved.UserID.Get().empty())
        saved.UserID.Set(id);
}

void Keep(const std::string& reply)
{
    const auto root = FromOutside(reply);
    if (!root.is_object())
        throw std::invalid_argument("the reply is no JSON object");
    // Any other code changes nothing, so the values of an earlier answer hold.
    if (ServiceTexts::Member(root, "code") != "1")
        return;
    auto& saved = CommonDataManager::Instance();
    const auto& data = root.at("data");
    const auto& settings = data.at("appConfig");
    if (!settings.is_object())
        throw std::invalid_argument("the settings are no object");
    // Stored before the message goes out, so that whoever hears it can read the new settings.
    saved.LastPlayInfo.Set(ToJsonText(settings));
    MessageManager::Instance().SendMessage(MessageName::NumericalGroupReceived);
    if (const auto tuning = ReadRecord<ServiceClient::GameTuning>(settings))
    {
        saved.GameData.Set(ToJsonText(*tuning));
        saved.BannerShow.Set(tuning->showBanner);
    }

    if (const auto ads = data.find("adsConfig"); ads != data.end() && ads->is_object())
    {
        saved.VideoConfig.Set(ToJsonText(*ads));
        if (ads->contains("adkey"))
            saved.AdkeyConfig.Set(ToJsonText(ads->at("adkey")));
    }
    KeepUser(data.at("user_data"));
}

} // namespace

std::string NetLinkManager::GameUserId()
{
    const auto stored = ServiceTexts::Read<ServiceClient::UserRecord>(CommonDataManager::Instance().UserData.Get());
    return stored ? stored->UserID : "";
}

void NetLinkManager::RequestAppConfig(std::function<void(bool answered)> done)
{
    const auto onReply = [done](const std::string& reply)
    {
        // Keep throws on a reply it can't use, and done must still hear that there was an answer.
        engine::Contain("the services", "the settings from afar", [&] { Keep(reply); });
        done(true);
    };
    ServiceClient::CheckIn(onReply, [done](const NetworkError&) { done(false); });
}

} // namespace game
