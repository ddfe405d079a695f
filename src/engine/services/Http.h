// Requests to web servers. They run beside the game without a thread of their own: Update moves them on and hands out
// what has ended, so every answer arrives on the main thread.
#pragma once

#include <chrono>
#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine
{

struct HttpRequest
{
    std::string method = "GET";
    std::string address; // absolute; http and https only
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body;                   // sent as it is
    std::size_t longestReply = 1 << 20; // of its body; a longer one is an Error
};

enum class HttpState
{
    Finished, // the server answered, whatever its status says
    Error,
    Aborted,
    ConnectionTimedOut,
    TimedOut
};

struct HttpResponse
{
    HttpState state = HttpState::Error;
    int status = 0;     // 0 without an answer
    std::string reason; // the text beside the status
    std::string body;
    std::string error; // what went wrong, for Error

    bool IsSuccess() const
    {
        return state == HttpState::Finished && ((status >= 200 && status < 300) || status == 304);
    }
};

// Hold for the requests that are sent after they were set.
struct HttpSettings
{
    int connectionsPerHost = 4;
    std::chrono::milliseconds requestTimeout{30'000}; // the whole request
    std::chrono::milliseconds connectTimeout{15'000};
};

class Http
{
public:
    using RequestId = std::uint64_t; // never 0
    using Completion = std::function<void(const HttpResponse&)>;

    static Http& Instance();

    Http();
    ~Http(); // requests that still run end without a completion

    const HttpSettings& Settings() const { return settings; }
    void SetSettings(const HttpSettings& wanted); // throws when no connection is allowed

    // Answers in place of the network whatever goes to addresses that begin so. It is asked in every Update, with the
    // game's seconds since the request was sent, until it answers or the time for the request is over.
    using Responder = std::function<std::optional<HttpResponse>(const HttpRequest&, float seconds)>;
    void AnswerInside(const std::string& beginning, Responder responder)
    {
        responders[beginning] = std::move(responder);
    }

    // The completion is called exactly once, in a later Update, also for a request that can't even start.
    RequestId Send(HttpRequest request, Completion completion);
    // The request completes as Aborted in a later Update. Does nothing when it has completed already.
    void Abort(RequestId id);
    void AbortAll();

    // Once a frame.
    void Update();

    // A text as a part of an address: "winter%20fair".
    static std::string Escape(const std::string& text);

private:
    struct Transfer;

    void Perform();
    const Responder* FindResponder(const std::string& address) const;
    bool AskResponder(Transfer& transfer) const;

    HttpSettings settings;
    std::map<std::string, Responder> responders;
    std::unique_ptr<void, void (*)(void*)> multi;
    std::map<RequestId, std::unique_ptr<Transfer>> transfers;
    std::deque<RequestId> ended;     // complete in this Update
    std::vector<RequestId> endLater; // complete in the next one
    RequestId lastId = 0;
};

} // namespace engine
