/*
 * Checks the HTTP client against small servers on the same machine. Send only starts a request;
 * its handler is called from a later Update on the test's own thread, so tests update in a loop
 * until they have what they wait for. Server handlers and name searches run on other threads, and
 * values shared with them while they work are mostly atomic. Time-outs, aborts, redirects and
 * refused addresses all have to reach the handler as a state of the response.
 */
#include "engine/services/Http.h"

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <optional>
#include <string_view>
#include <thread>

#include <dlfcn.h>
#include <netdb.h>

#include "engine/LoopbackServer.h"
#include "engine/Scene.h"

using namespace std::chrono_literals;
using engine::Http;
using engine::HttpRequest;
using engine::HttpResponse;
using engine::HttpState;

namespace
{

// Lets a test end the slow search early. It is not set back, so later searches for that name
// return at once.
std::atomic<bool> searchGoesOn = true;
std::atomic<int> slowSearches = 0;

} // namespace

// In place of the system's: no name is looked up outside, and one takes very long.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** result)
{
    // The name may be null, so that is asked before the comparison.
    if (name && name == std::string_view("slow.example"))
    {
        ++slowSearches;
        // Holds the caller for three seconds at least unless released, far longer than the connect
        // time-out of the test that uses it.
        for (int i = 0; i < 3000 && searchGoesOn; ++i)
            std::this_thread::sleep_for(1ms);
        --slowSearches;
        return EAI_AGAIN;
    }
    // This definition hides the system's for the whole program. RTLD_NEXT finds the one behind it;
    // a plain call by name would come back here without end.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return system(name, service, hints, result);
}

namespace
{

using Server = LoopbackServer;

class HttpTest : public Scene
{
protected:
    // Keeps a proxy named in the environment from being asked for these local addresses.
    HttpTest() { setenv("no_proxy", "*", 1); }

    // Sends one request and updates until it has completed. The handler must run neither inside
    // Send nor twice; one more update at the end gives a second completion the chance to show
    // itself.
    HttpResponse Finish(HttpRequest request)
    {
        std::optional<HttpResponse> response;
        http.Send(std::move(request),
                  [&](const HttpResponse& its)
                  {
                      EXPECT_FALSE(response) << "completed twice";
                      response = its;
                  });
        EXPECT_FALSE(response) << "completed inside the call";
        UpdateUntil([&] { return response.has_value(); });
        http.Update();
        return response.value_or(HttpResponse{});
    }

    template <class F> void UpdateUntil(const F& done)
    {
        // Gives up after 5000 rounds of at least a millisecond each, and then fails the test
        // instead of hanging.
        for (int i = 0; i < 5000 && !done(); ++i)
        {
            std::this_thread::sleep_for(1ms);
            http.Update();
        }
        EXPECT_TRUE(done());
    }

    Http http;
};

} // namespace

TEST_F(HttpTest, CarriesBytesAndHeadersBothWays)
{
    std::string received;
    // The length is given because the text starts with a zero byte. The blank line inside it would
    // cut the body short if anyone searched for the end of the headers twice.
    const std::string bytes("\0\xff\r\n\r\n", 6);
    const Server server(
        [&](const std::string& request)
        {
            received = request;
            // No length is given, so the body ends where the connection does.
            return "HTTP/1.1 404 Not Here At All\r\nX: y\r\n\r\n" + bytes;
        });

    const auto response =
        Finish({.method = "POST",
                .address = server.Address("/path?a=b"),
                .headers = {{"z-first", "1"}, {"Content-Type", "text/odd"}, {"empty", ""}, {"a", "2"}},
                .body = bytes});
    // A 404 is still an answer: the exchange is finished, and only IsSuccess tells that it was
    // refused.
    EXPECT_EQ(response.state, HttpState::Finished);
    EXPECT_EQ(response.status, 404);
    EXPECT_EQ(response.reason, "Not Here At All");
    EXPECT_EQ(response.body, bytes);
    EXPECT_FALSE(response.IsSuccess());
    EXPECT_TRUE(received.starts_with("POST /path?a=b HTTP/1.1\r\n")) << received;
    EXPECT_TRUE(received.ends_with("\r\n\r\n" + bytes));
    // The headers go out in the order given, and the one with an empty value is sent, not dropped.
    EXPECT_NE(received.find("z-first: 1\r\nContent-Type: text/odd\r\nempty:\r\na: 2\r\n"), std::string::npos)
        << received;

    Finish({.method = "POST", .address = server.Address()});
    // A POST without a body must still state its length.
    EXPECT_NE(received.find("Content-Length: 0\r\n"), std::string::npos) << received;
}

TEST_F(HttpTest, FaultsCompleteAsErrors)
{
    // The server exists only for this expression, so nobody listens at its address any more.
    const auto closed = Server(nullptr).Address(); // of one that is gone
    // Promises 100 bytes and sends 5, which must not pass for a whole answer.
    const Server cutting([](const std::string&) { return "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nshort"; });
    // Sends 20 MiB, which has to be more than the client accepts.
    const Server endless([](const std::string&) { return "HTTP/1.1 200 OK\r\n\r\n" + std::string(20 << 20, 'x'); });
    for (const auto& request :
         std::vector<HttpRequest>{{.address = closed},
                                  {.address = cutting.Address()},
                                  {.address = endless.Address()},
                                  {.address = "file:///etc/hostname"},
                                  {.address = "127.0.0.1/relative"},
                                  {.address = ""},
                                  {.address = cutting.Address(), .headers = {{"a", "b\r\nc: d"}}}})
    {
        SCOPED_TRACE(request.address);
        const auto response = Finish(request);
        EXPECT_EQ(response.state, HttpState::Error);
        EXPECT_NE(response.error, "");
    }
}

TEST_F(HttpTest, TimeOutsTellWhetherTheServerWasReached)
{
    http.SetSettings({.requestTimeout = 100ms, .connectTimeout = 5s});
    const Server silent([](const std::string&) { return ""; });
    // The server takes the connection and never answers, so it is the request that times out and
    // not the connecting.
    EXPECT_EQ(Finish({.address = silent.Address()}).state, HttpState::TimedOut);

    http.SetSettings({.requestTimeout = 5s, .connectTimeout = 100ms});
    const Server busy(nullptr, 0); // nobody takes its connections, so that further ones wait
    std::vector<HttpState> states;
    // The system may still complete the first connections by itself, and those would wait for the
    // request time-out of 5 seconds. One that has to queue fails after 100 ms and is therefore the
    // first to report.
    for (int i = 0; i < 4; ++i)
        http.Send({.address = busy.Address()}, [&](const auto& response) { states.push_back(response.state); });
    UpdateUntil([&] { return !states.empty(); });
    EXPECT_EQ(states.front(), HttpState::ConnectionTimedOut);

    EXPECT_ANY_THROW(http.SetSettings({.connectionsPerHost = 0}));
}

TEST_F(HttpTest, AnAnswerThatCameWhileTheProgramRestedCounts)
{
    http.SetSettings({.requestTimeout = 500ms});
    std::atomic<bool> isAsked = false;
    const Server server(
        [&](const std::string&)
        {
            isAsked = true;
            std::this_thread::sleep_for(50ms);
            return "HTTP/1.1 200 OK\r\n\r\n";
        });
    auto state = HttpState::Error;
    http.Send({.address = server.Address()}, [&](const auto& response) { state = response.state; });
    // Longer than the time-out of 500 ms, but without an update in between, so the pause must not
    // count against the request.
    std::this_thread::sleep_for(600ms); // before it is on its way
    UpdateUntil([&] { return isAsked.load(); });
    // The answer arrives after some 50 ms, while nobody updates. The next update finds both an
    // answer and a time-out that has run out, and the answer has to win.
    std::this_thread::sleep_for(600ms);
    http.Update();
    EXPECT_EQ(state, HttpState::Finished);
}

TEST_F(HttpTest, ASlowSearchForANameHoldsNothingUp)
{
    http.SetSettings({.connectTimeout = 50ms});
    // The connect time-out covers the search for the name too.
    EXPECT_EQ(Finish({.address = "http://slow.example"}).state, HttpState::ConnectionTimedOut);
    EXPECT_EQ(slowSearches, 1) << "it went on until the name was found";
    searchGoesOn = false;
    // Waits until the search has left the replaced function, so that none is still running when
    // the test ends.
    UpdateUntil([] { return slowSearches == 0; });
}

TEST_F(HttpTest, AnAbortedRequestCompletesOnceAndLater)
{
    const Server server([](const std::string& request)
                        { return request.starts_with("GET /quick") ? "HTTP/1.1 200 OK\r\n\r\n" : ""; });
    std::vector<std::string> done;
    Http::RequestId second = 0;
    const auto note = [&](const std::string& name)
    {
        // Copies the name, since the handler outlives this call. Anything but an abort is noted as
        // finished, errors included.
        return [&done, name](const HttpResponse& its)
        { done.push_back(name + (its.state == HttpState::Aborted ? " aborted" : " finished")); };
    };

    const auto first = http.Send({.address = server.Address()},
                                 [&](const HttpResponse& its)
                                 {
                                     note("first")(its);
                                     // The id is read when the handler runs, and by then the
                                     // second request has been sent and the variable filled.
                                     http.Abort(second);
                                     EXPECT_EQ(done.size(), 1u) << "completed inside the call";
                                     http.Send({.address = "nowhere"}, note("third"));
                                 });
    second = http.Send({.address = server.Address()}, note("second"));
    http.Update();
    http.Abort(first);
    // Aborting twice must still lead to one completion, and to none before the next update.
    http.Abort(first);
    EXPECT_TRUE(done.empty());

    http.Update();
    EXPECT_EQ(done, (std::vector<std::string>{"first aborted"}));
    http.Update();
    // Both come from the first handler: the abort it asked for, and a request to an address that
    // fails at once. Neither may complete in the update that was running then.
    EXPECT_EQ(done, (std::vector<std::string>{"first aborted", "second aborted", "third finished"}));

    // One that has ended already, but has not been told yet, is aborted as well.
    done.clear();
    // Sized beforehand, so both ids have their place before a handler reads them.
    std::vector<Http::RequestId> both(2);
    for (const int i : {0, 1})
    {
        both[i] = http.Send({.address = "nowhere"},
                            [&, i](const HttpResponse& its)
                            {
                                note(std::to_string(i))(its);
                                // Request 0 is being told right now, so its own abort does
                                // nothing. Request 1 has failed but was not told, so it changes to
                                // aborted and is reported in the next update. Its handler aborts
                                // both once more, which must add nothing.
                                http.Abort(both[0]);
                                http.Abort(both[1]);
                            });
    }
    http.Update();
    EXPECT_EQ(done, (std::vector<std::string>{"0 finished"}));
    http.Update();
    EXPECT_EQ(done, (std::vector<std::string>{"0 finished", "1 aborted"}));
    http.Update();
    EXPECT_EQ(done.size(), 2u);
}

TEST_F(HttpTest, KeepsToTheAllowedConnectionsPerHost)
{
    std::atomic<int> present = 0;
    std::atomic<int> most = 0;
    const Server server(
        [&](const std::string&)
        {
            most = std::max(most.load(), ++present);
            // Keeps each request present long enough to overlap with others; the count below must
            // reach 2 as well as stay there.
            std::this_thread::sleep_for(10ms);
            --present;
            return "HTTP/1.1 200 OK\r\n\r\n";
        });
    http.SetSettings({.connectionsPerHost = 2});
    int done = 0;
    for (int i = 0; i < 6; ++i)
    {
        http.Send({.address = server.Address()},
                  [&](const HttpResponse& response)
                  {
                      EXPECT_TRUE(response.IsSuccess());
                      ++done;
                      // Every handler throws, and still all six requests must complete, each
                      // leaving one error.
                      throw std::runtime_error("a faulty handler");
                  });
    }
    UpdateUntil([&] { return done == 6; });
    EXPECT_EQ(most, 2);
    EXPECT_EQ(errors.size(), 6u);
}

TEST_F(HttpTest, HeadersAreNotCarriedToAnotherServer)
{
    // Made before the server that names its address, so it is also destroyed after it.
    const Server target([](const std::string&) { return "HTTP/1.1 200 OK\r\n\r\nthere"; });
    const Server first(
        [&](const std::string&)
        { return fmt::format("HTTP/1.1 302 Found\r\nLocation: {}\r\nContent-Length: 0\r\n\r\n", target.Address()); });
    const auto followed = Finish({.address = first.Address()});
    EXPECT_EQ(followed.body, "there");
    // The reason belongs to the last answer, not to the "Found" of the redirect.
    EXPECT_EQ(followed.reason, "OK");
    // With headers of its own the request is not sent on; the caller gets the redirect itself and
    // may decide.
    EXPECT_EQ(Finish({.address = first.Address(), .headers = {{"x-token", "secret"}}}).status, 302);
}

TEST_F(HttpTest, AnswersFromInsideComeLaterAndInTime)
{
    http.SetSettings({.requestTimeout = 5s});
    // Requests below this address are answered by the function and not by the network. It is asked
    // again with the seconds gone by until it returns a response; no value means not yet.
    http.AnswerInside("inside://one",
                      [](const HttpRequest& request, float seconds) -> std::optional<HttpResponse>
                      {
                          if (request.body == "fault")
                              throw std::runtime_error("a faulty server");
                          if (seconds < std::stof(request.body))
                              return std::nullopt;
                          return HttpResponse{.state = HttpState::Finished, .status = 200, .body = request.address};
                      });
    std::vector<std::string> done;
    const auto send = [&](const std::string& body)
    {
        return http.Send({.address = "inside://one/path", .body = body}, [&done, body](const HttpResponse& its)
                         { done.push_back(fmt::format("{} {} {}", body, static_cast<int>(its.state), its.status)); });
    };
    for (const auto* body : {"0", "fault", "2", "9"})
        send(body);
    // Aborted before the first update, so it is reported ahead of all the others, with state 2 and
    // no status.
    http.Abort(send("1"));
    EXPECT_TRUE(done.empty());
    // Each round updates first and then moves the clock on by one second, so the function is asked
    // at 0, 1, 2 and so on.
    for (int second = 0; second < 7; ++second, Frames(1, 1))
        http.Update();
    // The thrown fault becomes a finished answer with status 500. The request that wants 9 seconds
    // meets the time-out of 5 and ends with state 4 and no status.
    EXPECT_EQ(done, (std::vector<std::string>{"1 2 0", "0 0 200", "fault 0 500", "2 0 200", "9 4 0"}));
}
