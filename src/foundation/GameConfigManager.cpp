/*
 * Takes the reply to the login apart: ParseJson stores the user's values and the session token,
 * then hands two offers to their callbacks. Missing parts come out of Member as null and are
 * passed over, so earlier saved values stay. OfferPeriod compares its bounds with the current UTC
 * time in milliseconds.
 */
#include "foundation/GameConfigManager.h"

#include <algorithm>

#include "engine/core/World.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/TimeManager.h"

namespace game
{

namespace
{

// Null when the node is no object or lacks the member.
const Json& Member(const Json& node, const char* key)
{
    // Never freed, so the returned reference stays valid until the program ends.
    static const auto& none = *new Json;
    // A node that is no object gives null, so lookups can be chained without checks between them.
    const auto member = node.is_object() ? node.find(key) : node.end();
    return member == node.end() ? none : *member;
}

// Texts as they are, numbers by their digits.
std::string TextOf(const Json& node)
{
    return node.is_string() ? node.get<std::string>() : node.is_number() ? node.dump() : std::string();
}

void StoreGiven(Slot<std::string>& slot, const Json& node)
{
    // A missing or empty value leaves the slot as it was.
    if (const auto text = TextOf(node); !text.empty())
        slot.Set(text);
}

void HandOn(const Json& offer, const std::function<void(const OfferPeriod&)>& taker)
{
    if (offer.is_object() && taker)
        engine::Contain("the reply to the login", "an offer", [&] { taker(offer.get<OfferPeriod>()); });
}

} // namespace

void GameConfigManager::ParseJson(std::string_view reply)
{
    // The false turns exceptions off: broken text gives a discarded value, and nothing saved is
    // touched.
    const auto root = Json::parse(reply, nullptr, false);
    if (root.is_discarded())
    {
        engine::LogError("The game server's reply to the login is no JSON.");
        return;
    }
    auto& saved = CommonDataHandle::Instance();
    const auto& data = Member(root, "data");
    const auto& user = Member(data, "user");
    StoreGiven(saved.UID, Member(user, "uid"));
    StoreGiven(saved.UserName, Member(user, "username"));
    StoreGiven(saved.AvatarId, Member(user, "avatar"));
    // Saved as JSON whatever its type, so a text keeps its quotes.
    if (const auto& token = Member(data, "token"); !token.is_null())
        saved.SessionToken.Set(token.dump());

    const auto& offers = Member(Member(data, "config"), "bonus_config");
    HandOn(Member(offers, "holiday_gift"), onHolidayGift);
    HandOn(Member(offers, "shop_discount"), onShopDiscount);
}

bool OfferPeriod::IsOn() const
{
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    // The start belongs to the period and the finish does not: from 1000 to 2000, it is on at 1999
    // and off at 2000.
    return start_time <= now && now < finish_time;
}

std::int64_t OfferPeriod::CountDown() const
{
    return std::max<std::int64_t>(finish_time - TimeManager::CurrentUtcMilliSeconds(), 0);
}

} // namespace game
