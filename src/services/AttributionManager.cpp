/*
 * Saves what the attribution service tells and posts it to the server as long as a saved flag
 * marks it as pending. The flag is cleared after a successful post, so a failed one stays due.
 * PostPending does nothing without a player id or during another post; it does not repeat itself
 * and has to be called again.
 */
#include "services/AttributionManager.h"

#include "services/CommonDataManager.h"
#include "services/ServiceClient.h"
#include "services/ServiceTexts.h"

namespace game
{

namespace
{

Json Stored()
{
    return FromOutside(CommonDataManager::Instance().AppflyerInfo.Get());
}

} // namespace

void AttributionManager::OnConversionDataReceived(const std::string& conversion)
{
    // Read before the new text is saved, or the comparison below would find no difference.
    const auto former = Stored();
    const auto now = FromOutside(conversion);
    if (!now.is_object())
        return;
    auto& saved = CommonDataManager::Instance();
    saved.AppflyerInfo.Set(conversion);
    const auto differs = [&](const char* key)
    { return ServiceTexts::Member(former, key) != ServiceTexts::Member(now, key); };
    // Member gives "true" for the JSON value as well as for the text.
    if (differs("af_status") || differs("af_channel") || ServiceTexts::Member(now, "is_first_launch") == "true")
        saved.AppflyerPending.Set(true);
    PostPending();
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
        // If another conversion was saved during the post, the flag stays and the next call sends
        // that one.
        if (values.AppflyerInfo.Get() == conversion)
            values.AppflyerPending.Set(false);
    };
    ServiceClient::PostAttribution(saved.UserID.Get(), Stored(), onSuccess,
                                   [](const NetworkError&) { Instance().isPosting = false; });
}

std::string AttributionManager::UserCategory() const
{
    return ServiceTexts::Member(Stored(), "af_status");
}

} // namespace game
