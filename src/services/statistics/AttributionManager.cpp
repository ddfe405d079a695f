/*
 * Stores the attribution data as the JSON text in which it came and posts it to the server while
 * it is pending. OnConversionDataReceived checks and saves the text and marks it pending if it is
 * new; PostPending sends it once there is a user id and no other post is under way. Info parses
 * the saved text at each call, so there is no second copy to keep in step.
 */
#include "services/statistics/AttributionManager.h"

#include "services/connection/CommonDataManager.h"
#include "services/connection/ServiceClient.h"
#include "services/connection/ServiceTexts.h"

namespace game
{

namespace
{

Json Stored()
{
    return FromOutside(CommonDataManager::Instance().AppflyerInfo.Get());
}

AttributionInfo Read(const Json& conversion)
{
    if (!conversion.is_object())
        return {};
    const auto text = [&](const char* key) { return ServiceTexts::Member(conversion, key); };
    return {text("af_status"),
            text("af_channel"),
            text("af_siteid"),
            text("campaign_id"),
            text("campaign"),
            text("media_source"),
            text("is_first_launch") == "true"};
}

} // namespace

void AttributionManager::OnConversionDataReceived(const std::string& conversion)
{
    constexpr std::size_t longest = 16 << 10; // bytes; it is saved, and parts of it go along with each record of events
    const auto parsed = conversion.size() <= longest ? FromOutside(conversion) : Json();
    if (!parsed.is_object())
        return;
    // Has to be read before AppflyerInfo is set below; Info parses the stored text and would
    // otherwise compare the new data with itself.
    const auto former = Info();
    const auto now = Read(parsed);
    auto& saved = CommonDataManager::Instance();
    saved.AppflyerInfo.Set(conversion);
    const bool isNew =
        now.UserCategory != former.UserCategory || now.AFChannel != former.AFChannel || now.IsFirstLaunch;
    if (isNew)
        saved.AppflyerPending.Set(true);
    // Called for data that is not new as well, which retries a post that failed earlier.
    PostPending();
    if (isNew && onUpdated)
        onUpdated();
}

void AttributionManager::PostPending()
{
    auto& saved = CommonDataManager::Instance();
    const auto conversion = saved.AppflyerInfo.Get();
    if (isPosting || !saved.AppflyerPending.Get() || saved.UserID.Get().empty())
        return;
    isPosting = true;
    const auto onSuccess = [conversion](const std::string&)
    {
        Instance().isPosting = false;
        auto& values = CommonDataManager::Instance();
        // If other data was saved during the request, the flag stays set and the next PostPending
        // sends that.
        if (values.AppflyerInfo.Get() == conversion)
            values.AppflyerPending.Set(false);
    };
    ServiceClient::PostAttribution(saved.UserID.Get(), Stored(), onSuccess,
                                   [](const NetworkError&) { Instance().isPosting = false; });
}

AttributionInfo AttributionManager::Info() const
{
    return Read(Stored());
}

} // namespace game
