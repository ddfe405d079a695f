/*
 * Runs HTTP requests beside the game's frames with curl's multi interface, or lets a responder
 * inside the program answer them. Send files a Transfer under a new id and starts it. Update moves
 * the network on, queues the ids that are over, takes each such transfer out of the map and calls
 * its completion. Send and Abort call no completion themselves: what fails or is aborted there
 * waits in a second queue for a later Update.
 */
#include "engine/services/Http.h"

#include <algorithm>
#include <stdexcept>
#include <string_view>
#include <utility>

#include <curl/curl.h>

#include "engine/core/World.h"

namespace engine
{

namespace
{

std::size_t KeepHeader(char* line, std::size_t, std::size_t size, void* response)
{
    // Curl hands over one line at a time, and any return other than its size would end the
    // request. After a redirect there is a further status line, and the last one stays. In the
    // example the spaces are at 8 and 12, so the reason is "Not Found"; without a second space it
    // is empty.
    std::string_view text(line, size);
    if (!text.starts_with("HTTP/"))
        return size;
    // "HTTP/1.1 404 Not Found"
    text = text.substr(0, text.find_last_not_of("\r\n") + 1);
    const auto status = text.find(' ');
    const auto reason = status == std::string_view::npos ? status : text.find(' ', status + 1);
    static_cast<HttpResponse*>(response)->reason = reason == std::string_view::npos ? "" : text.substr(reason + 1);
    return size;
}

template <class T> T Info(CURL* handle, CURLINFO which)
{
    // Curl writes through an untyped pointer, so T must be exactly the type that belongs to the
    // info: long, curl_off_t or a pointer.
    T value{};
    curl_easy_getinfo(handle, which, &value);
    return value;
}

} // namespace

// One request from Send to its completion. Curl holds raw pointers to the transfer, its body and
// its response, so it must not move in memory while it runs.
struct Http::Transfer
{
    RequestId id;
    HttpRequest request;
    Completion completion;
    HttpResponse response;
    // A responder answers it, and its handle was not given to curl's multi handle.
    bool isInside = false;
    double sent = Now();
    std::chrono::milliseconds timeout{}; // 0: over the network there is none
    std::chrono::steady_clock::time_point lastFrame = std::chrono::steady_clock::now();
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> headers{nullptr, curl_slist_free_all};
    // Declared after the headers, so it is destroyed before the list that it uses.
    std::unique_ptr<CURL, void (*)(CURL*)> handle{curl_easy_init(), curl_easy_cleanup};

    void Prepare(const HttpSettings& settings);
    void AddHeader(const std::string& line);
    void LeaveOutRest();
    void End(CURLcode result);

    static std::size_t KeepBody(char* bytes, std::size_t, std::size_t size, void* transfer);
};

void Http::Transfer::AddHeader(const std::string& line)
{
    // A line break would start another header within the request.
    if (line.find_first_of("\r\n") != std::string::npos)
        throw std::invalid_argument("a header has a line break");
    if (auto* longer = curl_slist_append(headers.get(), line.c_str()))
    {
        // Appending to a list that has entries returns the same head, so a reset without the
        // release would free the list that it is about to keep.
        static_cast<void>(headers.release());
        headers.reset(longer);
    }
}

std::size_t Http::Transfer::KeepBody(char* bytes, std::size_t, std::size_t size, void* transfer)
{
    auto& self = *static_cast<Transfer*>(transfer);
    auto& body = self.response.body;
    if (body.size() + size > self.request.longestReply)
        return 0; // ends the request
    body.append(bytes, size);
    return size;
}

void Http::Transfer::Prepare(const HttpSettings& settings)
{
    if (request.address.find("://") == std::string::npos)
        throw std::invalid_argument("the address is not absolute");
    // To curl "Name:" means leaving the header out; "Name;" sends it with an empty value.
    for (const auto& [name, value] : request.headers)
        AddHeader(value.empty() ? name + ";" : name + ": " + value);
    AddHeader("Expect:"); // no asking before a large body

    // The call is variadic and converts nothing, so every value must already have the type that
    // curl reads, such as long for numbers.
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle.get(), option, value); };
    set(CURLOPT_URL, request.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_HTTP_VERSION, long{CURL_HTTP_VERSION_1_1}); // later versions have no reason phrase
    set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
    // Curl doesn't copy the body; it is read from the request while sending. With its size given,
    // zero bytes in it do no harm.
    if (request.method != "GET" || !request.body.empty())
    {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        set(CURLOPT_POSTFIELDS, request.body.c_str());
    }
    set(CURLOPT_HTTPHEADER, headers.get());
    // Headers may hold what is meant for one server only, so requests that have some are not led on to another.
    set(CURLOPT_FOLLOWLOCATION, long{request.method == "GET" && request.headers.empty()});
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(settings.requestTimeout.count()));
    set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(settings.connectTimeout.count()));
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L); // a name that is still being looked up when the time is over holds no frame up
    set(CURLOPT_HEADERFUNCTION, KeepHeader);
    set(CURLOPT_HEADERDATA, &response);
    set(CURLOPT_WRITEFUNCTION, KeepBody);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_PRIVATE, this);
}

// The request's time doesn't run while the program rests: an answer may have come meanwhile, and the library looks for
// none when the time is over.
void Http::Transfer::LeaveOutRest()
{
    using namespace std::chrono;
    constexpr milliseconds slowFrame{100}; // is no rest
    const auto now = steady_clock::now();
    // The exchange notes this frame even when nothing is added. After a gap of 5000 ms the rest is
    // 4900, and a timeout of 10000 becomes 14900, counted from the request's start.
    const auto rest = duration_cast<milliseconds>(now - std::exchange(lastFrame, now)) - slowFrame;
    if (rest.count() <= 0 || timeout.count() == 0)
        return;
    timeout += rest;
    curl_easy_setopt(handle.get(), CURLOPT_TIMEOUT_MS, static_cast<long>(timeout.count()));
}

void Http::Transfer::End(CURLcode result)
{
    response.status = static_cast<int>(Info<long>(handle.get(), CURLINFO_RESPONSE_CODE));
    // Any complete answer is a finished one, a 404 too; the status tells them apart.
    if (result == CURLE_OK)
    {
        response.state = HttpState::Finished;
    }
    else if (result == CURLE_OPERATION_TIMEDOUT)
    {
        // This time stays 0 until the connection is ready to carry the request.
        const bool connected = Info<curl_off_t>(handle.get(), CURLINFO_PRETRANSFER_TIME_T) > 0;
        response.state = connected ? HttpState::TimedOut : HttpState::ConnectionTimedOut;
    }
    else
    {
        response.error = curl_easy_strerror(result);
    }
}

Http& Http::Instance()
{
    static auto* http = new Http;
    return *http;
}

Http::Http() : multi(nullptr, [](void* handle) { curl_multi_cleanup(handle); })
{
    // Static, because the library is to be set up once for the whole process, before any handle is
    // made.
    static const auto ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    multi.reset(ready == CURLE_OK ? curl_multi_init() : nullptr);
    if (!multi)
        throw std::runtime_error("the network library does not start");
    SetSettings(settings);
}

Http::~Http()
{
    // Handles have to leave the multi handle before either is cleaned up. The completions of these
    // requests are not called.
    for (const auto& [id, transfer] : transfers)
        curl_multi_remove_handle(multi.get(), transfer->handle.get());
}

void Http::SetSettings(const HttpSettings& wanted)
{
    // Curl would take 0 as no limit at all.
    if (wanted.connectionsPerHost < 1)
        throw std::invalid_argument("a host needs at least one connection");
    settings = wanted;
    curl_multi_setopt(multi.get(), CURLMOPT_MAX_HOST_CONNECTIONS, long{settings.connectionsPerHost});
}

std::string Http::Escape(const std::string& text)
{
    // "a b" gives "a%20b". For a length of 0 curl measures the text itself, which the string's
    // closing zero allows.
    const std::unique_ptr<char, void (*)(void*)> escaped(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
    return escaped ? escaped.get() : std::string();
}

Http::RequestId Http::Send(HttpRequest request, Completion completion)
{
    const auto id = ++lastId;
    auto& transfer = *(transfers[id] = std::make_unique<Transfer>(id, std::move(request), std::move(completion)));
    transfer.timeout = settings.requestTimeout;
    // A responder goes before the network: such a request isn't prepared, and its address and
    // headers aren't checked.
    if (FindResponder(transfer.request.address))
    {
        transfer.isInside = true;
        return id;
    }
    try
    {
        transfer.Prepare(settings);
        curl_multi_add_handle(multi.get(), transfer.handle.get());
    }
    catch (const std::invalid_argument& fault)
    {
        // A malformed request is reported like any other failure, through its completion, and not
        // thrown at the caller.
        transfer.response.error = fault.what();
        endLater.push_back(id);
    }
    return id;
}

void Http::Abort(RequestId id)
{
    const auto found = transfers.find(id);
    if (found == transfers.end())
        return;
    auto& transfer = *found->second;
    // Does nothing for a handle that was not added or has already been taken out.
    curl_multi_remove_handle(multi.get(), transfer.handle.get());
    transfer.isInside = false;
    transfer.response = {.state = HttpState::Aborted};
    // An id may wait only once: Update takes the transfer out at the first, and looking up a
    // second would throw.
    std::erase(ended, id);
    std::erase(endLater, id);
    endLater.push_back(id);
}

void Http::AbortAll()
{
    // Abort leaves the map as it is and calls no completion, so the loop stays valid.
    for (const auto& [id, transfer] : transfers)
        Abort(id);
}

void Http::Perform()
{
    // Must come before curl runs, or it would end a request whose answer arrived during the rest.
    for (const auto& [id, transfer] : transfers)
        if (!transfer->isInside)
            transfer->LeaveOutRest();
    int running = 0;
    curl_multi_perform(multi.get(), &running);
    int waiting = 0;
    while (const auto* message = curl_multi_info_read(multi.get(), &waiting))
    {
        // Removing the handle makes the message invalid, so what it holds is read first.
        auto* handle = message->easy_handle;
        const auto result = message->data.result;
        auto* transfer = Info<Transfer*>(handle, CURLINFO_PRIVATE);
        curl_multi_remove_handle(multi.get(), handle);
        transfer->End(result);
        ended.push_back(transfer->id);
    }
}

const Http::Responder* Http::FindResponder(const std::string& address) const
{
    const auto found =
        std::ranges::find_if(responders, [&](const auto& entry) { return address.starts_with(entry.first); });
    return found == responders.end() ? nullptr : &found->second;
}

// True when the request is over.
bool Http::AskResponder(Transfer& transfer) const
{
    const float seconds = Since(transfer.sent);
    // The 500 stands unless a responder puts its own answer in its place.
    std::optional<HttpResponse> response = HttpResponse{.state = HttpState::Finished, .status = 500};
    if (const auto* responder = FindResponder(transfer.request.address))
        Contain("http", "responder", [&] { response = (*responder)(transfer.request, seconds); });
    // No answer means not yet, and the next Update asks again. With a timeout of 10000 ms it waits
    // at 9.5 seconds and gives up at 10; with 0 it gives up at the first asking.
    if (!response && seconds * 1000 < static_cast<float>(transfer.timeout.count()))
        return false;
    transfer.response = response.value_or(HttpResponse{.state = HttpState::TimedOut});
    if (transfer.response.body.size() > transfer.request.longestReply)
        transfer.response = {.error = "the reply is too long"};
    return true;
}

void Http::Update()
{
    if (transfers.empty())
        return;
    // Taken over before any completion runs, so a request aborted by one ends in the next Update.
    ended.assign(endLater.begin(), endLater.end());
    endLater.clear();
    Perform();
    for (const auto& [id, transfer] : transfers)
        if (transfer->isInside)
            ended.push_back(id);
    // A completion may abort others, which removes them from this queue; so the front is read anew
    // each time.
    while (!ended.empty())
    {
        const auto id = ended.front();
        ended.pop_front();
        // Asked at the last moment: what the answer changes there and here is never saved apart.
        if (auto& running = *transfers.at(id); running.isInside && !AskResponder(running))
            continue;
        // Out of the map before its completion runs, which may then send or abort freely. The node
        // keeps the transfer alive until the call is over.
        const auto done = transfers.extract(id);
        const auto& transfer = *done.mapped();
        if (transfer.completion)
            Contain("http", "completion", [&] { transfer.completion(transfer.response); });
    }
}

} // namespace engine
