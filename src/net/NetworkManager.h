// Requests with JSON to the servers that the game knows: its own, the service library's and those of the statistics.
// What differs from server to server is data: address, headers, the key of the cipher, and whether a refusal says why.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Enum.h"
#include "engine/services/Http.h"

namespace game
{

// How a request ended that has no answer. DefaultError: the server refused and said why; Unknown: it only refused.
NAMED_ENUM(ErrorState, Unknown, Error, Aborted, ConnectionTimedOut, TimedOut, DefaultError)

struct NetworkError
{
    ErrorState state = ErrorState::Unknown;
    int code = 0; // the status; 0 without an answer
    std::string message;

    // For a log: as the game server's requests tell it, and in one line, as the service library's do.
    std::string ToString() const;
    std::string ToLine() const;
};

namespace NetworkManager
{

struct Request : engine::HttpRequest
{
    std::string cipherKey;         // of the body and of the answer; empty: they go as they are
    bool explainsRefusals = false; // by a JSON that has a "message"
};
using OnSuccess = std::function<void(const std::string& json)>; // empty when the answer can't be deciphered
using OnFail = std::function<void(const NetworkError&)>;

// One of the two is called in a later frame. The result names the request for Http::Abort.
engine::Http::RequestId Send(Request request, OnSuccess onSuccess, OnFail onFail = {});

} // namespace NetworkManager

} // namespace game
