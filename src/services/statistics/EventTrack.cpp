/*
 * Keeps a queue of records and posts it in batches from the front, one request at a time. Add
 * appends and, unless the last request failed, calls Flush; OnSent removes the batch and calls
 * Flush again, so 10 waiting records go out as 4, 4 and 2. As many entries at the front as sending
 * counts belong to the request under way and must stay in place until its reply.
 */
#include "services/statistics/EventTrack.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/services/Store.h"
#include "services/connection/ServiceConfig.h"
#include "services/connection/ServiceRequest.h"

namespace game
{

namespace
{

constexpr std::size_t batchSize = 4;
constexpr std::size_t mostPending = 200; // the oldest go first

} // namespace

void EventTrack::Start(std::string newAddress, std::string name)
{
    address = std::move(newAddress);
    clientName = std::move(name);
    // With records in memory the stored text is not read, or a second Start could queue them
    // twice.
    if (!IsOn() || !pending.empty())
        return;
    const auto stored = FromOutside(engine::Store::Instance().Text(key));
    if (stored.is_array())
        pending.assign(stored.begin(), stored.end());
}

void EventTrack::Add(Json record)
{
    if (!IsOn())
        return;
    // Drops the oldest record that is not on its way: with 4 being sent the fifth goes, and OnSent
    // still removes the right 4.
    if (pending.size() >= mostPending)
        pending.erase(pending.begin() + static_cast<std::ptrdiff_t>(sending));
    pending.push_back(std::move(record));
    save.Changed();
    if (!hasFailed)
        Flush();
}

void EventTrack::Flush()
{
    if (!IsOn() || sending > 0 || pending.empty())
        return;
    hasFailed = false;
    sending = std::min(batchSize, pending.size());
    const Json batch(Json::array_t(pending.begin(), pending.begin() + static_cast<std::ptrdiff_t>(sending)));
    NetworkManager::Request request;
    request.method = "POST";
    request.address = address;
    request.headers = ServiceRequest::IdentityHeaders(clientName);
    request.body = ToJsonText({{"data", ToJsonText(batch)}});
    const auto note = [this](std::string_view what) // never the records, which name the player
    {
        if (ServiceConfig::Instance().events.isDebug)
            engine::LogInfo("{} events to {}: {}", sending, address, what);
    };
    note("sent");
    NetworkManager::Send(
        std::move(request),
        [this, note](const std::string&)
        {
            note("arrived");
            OnSent();
        },
        [this, note](const NetworkError& error)
        {
            // The note reads sending, so it has to come before the reset.
            note(error.message);
            sending = 0;
            hasFailed = true;
        });
}

void EventTrack::OnSent()
{
    pending.erase(pending.begin(), pending.begin() + static_cast<std::ptrdiff_t>(sending));
    sending = 0;
    save.Changed();
    Flush();
}

void EventTrack::Save() const
{
    // The batch under way is saved too; if the game ends before the reply, it is sent again after
    // the next start.
    engine::Store::Instance().SetText(key, ToJsonText(Json::array_t(pending.begin(), pending.end())));
}

} // namespace game
