/*
 * Takes the reply to a login apart. The player's id, name, avatar and token go to the saved common
 * data, while the two offers are handed to callbacks and not kept, so these must be set before
 * ParseJson runs. An OfferPeriod compares itself with the frame's time from TimeManager.
 */
#include "foundation/settings/GameConfigManager.h"

#include "engine/core/World.h"
#include "foundation/OutsideText.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/TimeManager.h"

namespace game
{

namespace
{

// Texts as they are, numbers by their digits.
std::string TextOf(const Json& node)
{
    // Other kinds, such as null or an object, become an empty text, which StoreGiven then skips.
    return node.is_string() ? node.get<std::string>() : node.is_number() ? node.dump() : std::string();
}

void StoreGiven(Slot<std::string>& slot, const std::string& text)
{
    if (!text.empty())
        slot.Set(text);
}

void HandOn(const Json& offer, const std::function<void(const OfferPeriod&)>& taker)
{
    // The conversion runs inside Contain together with the taker, and each offer has a call of its
    // own.
    if (offer.is_object() && taker)
        engine::Contain("the reply to the login", "an offer", [&] { taker(offer.get<OfferPeriod>()); });
}

} // namespace

void GameConfigManager::ParseJson(std::string_view reply)
{
    const auto root = FromOutside(reply);
    if (root.is_null())
    {
        engine::LogError("The game server's reply to the login is no JSON.");
        return;
    }
    auto& saved = CommonDataHandle::Instance();
    const auto& data = MemberOf(root, "data");
    const auto& user = MemberOf(data, "user");
    StoreGiven(saved.UID, OutsideText::Id(TextOf(MemberOf(user, "uid"))));
    StoreGiven(saved.UserName, OutsideText::Name(TextOf(MemberOf(user, "username"))));
    StoreGiven(saved.AvatarId, OutsideText::Id(TextOf(MemberOf(user, "avatar"))));
    constexpr std::size_t longestToken = 4 << 10; // bytes; it goes along with each request
    // The token is kept as JSON text. A string keeps its quotes in the dump, so only a real null
    // equals the bare word here. A token above 4096 bytes leaves the former one in place.
    if (const auto token = MemberOf(data, "token").dump(); token != "null" && token.size() <= longestToken)
        saved.SessionToken.Set(token);

    const auto& offers = MemberOf(MemberOf(data, "config"), "bonus_config");
    HandOn(MemberOf(offers, "holiday_gift"), onHolidayGift);
    HandOn(MemberOf(offers, "shop_discount"), onShopDiscount);
}

bool OfferPeriod::IsOn() const
{
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    // The end is exclusive: from 1000 to 2000 it is on at 1999 and off at 2000, just when
    // CountDown reaches 0.
    return start_time <= now && now < finish_time;
}

std::int64_t OfferPeriod::CountDown() const
{
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    // Doesn't look at the start, so before an offer begins this includes the wait for it.
    return finish_time > now ? finish_time - now : 0;
}

} // namespace game
