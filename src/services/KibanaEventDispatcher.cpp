/*
 * Posts the saved notes as one batch and empties the list when the server has replied. Init starts
 * the loop if there are notes at all; it checks at once and then every 480 seconds.
 */
#include "services/KibanaEventDispatcher.h"

#include "foundation/CommonDataHandle.h"
#include "foundation/ThreadDispatcher.h"
#include "net/ClientBaseRequest.h"

namespace game
{

namespace
{

constexpr float secondsBetweenChecks = 480;
constexpr std::size_t leastBatch = 5;

} // namespace

void KibanaEventDispatcher::Init()
{
    if (!CommonDataHandle::Instance().BehaviorEvent.Get().empty())
        MainThreadDispatcher::Instance().Enqueue(CheckNowAndThen());
}

engine::Routine KibanaEventDispatcher::CheckNowAndThen()
{
    for (;;)
    {
        CheckBatch();
        co_await engine::Seconds{secondsBetweenChecks};
    }
}

void KibanaEventDispatcher::CheckBatch()
{
    const auto notes = CommonDataHandle::Instance().BehaviorEvent.Get();
    // Four notes stay where they are, five go out together.
    if (isSending || notes.size() < leastBatch)
        return;
    isSending = true;
    const auto onReply = [this](const RequestOutput&)
    {
        isSending = false;
        // This empties the whole list, not just what was sent, so it relies on no note being added
        // during the request. After an error the list stays for a later check.
        CommonDataHandle::Instance().BehaviorEvent.Set({});
    };
    ClientBaseRequest{.method = "POST", .route = "/in-app-behavior", .body = ToJsonText({{"record", notes}})}.Request(
        onReply, [this](const NetworkError&) { isSending = false; });
}

} // namespace game
