/*
 * Queues notes in the saved data and posts them in one request when enough are waiting. AddEvent
 * appends and checks at once; the routine from Init checks when it starts and then at intervals of
 * 480 seconds, which picks up notes left by a failed request. While isSending is set no second
 * request starts, so the same notes are not sent twice side by side.
 */
#include "services/statistics/BehaviourReporter.h"

#include <algorithm>

#include "foundation/saves/CommonDataHandle.h"
#include "foundation/ThreadDispatcher.h"
#include "net/ClientBaseRequest.h"

namespace game
{

namespace
{

constexpr float secondsBetweenChecks = 480;
constexpr std::size_t leastBatch = 5;

} // namespace

void BehaviourReporter::Init()
{
    MainThreadDispatcher::Instance().Enqueue(CheckNowAndThen());
}

void BehaviourReporter::AddEvent(const std::string& note)
{
    auto& saved = CommonDataHandle::Instance().BehaviorEvent;
    auto notes = saved.Get();
    notes.push_back(note);
    saved.Set(notes);
    CheckBatch();
}

engine::Routine BehaviourReporter::CheckNowAndThen()
{
    for (;;)
    {
        CheckBatch();
        co_await engine::Seconds{secondsBetweenChecks};
    }
}

void BehaviourReporter::CheckBatch()
{
    const auto notes = CommonDataHandle::Instance().BehaviorEvent.Get();
    if (isSending || notes.size() < leastBatch)
        return;
    isSending = true;
    const auto onReply = [this, sent = notes.size()](const RequestOutput&)
    {
        isSending = false;
        auto& saved = CommonDataHandle::Instance().BehaviorEvent;
        auto waiting = saved.Get(); // some may have come meanwhile
        // New notes are appended, so the sent ones are at the front: with 5 sent and 2 added
        // meanwhile, the first 5 go and 2 stay. The min covers a list that has become shorter than
        // what was sent.
        waiting.erase(waiting.begin(), waiting.begin() + static_cast<std::ptrdiff_t>(std::min(sent, waiting.size())));
        saved.Set(waiting);
    };
    ClientBaseRequest{.method = "POST", .route = "/in-app-behavior", .body = ToJsonText({{"record", notes}})}.Request(
        onReply, [this](const NetworkError&) { isSending = false; });
}

} // namespace game
