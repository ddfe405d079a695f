// A web server on this machine that answers each request with what the given function makes of it; an empty answer
// means that it stays silent.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <thread>
#include <vector>

#include <fmt/format.h>

// One thread accepts, and each connection gets a thread of its own. These threads use the object
// through its address, so the destructor waits for all of them before the members go.
class LoopbackServer
{
public:
    using Answer = std::function<std::string(const std::string& request)>;

    explicit LoopbackServer(Answer answer, int backlog = 16)
        : answer(std::move(answer)),
          listener(socket(AF_INET, SOCK_STREAM, 0))
    {
        // The port stays 0, which lets the system pick a free one; getsockname then tells which it
        // was.
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(listener, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        listen(listener, backlog);
        port = ntohs(address.sin_port);
        // Without a function nobody accepts, and clients are left waiting in the backlog.
        if (this->answer)
            accepting = std::thread([this] { Accept(); });
    }
    ~LoopbackServer()
    {
        // Wakes the blocked accept with an error, which ends its loop. Only after the join is the
        // list of connections final, as it has no lock.
        shutdown(listener, SHUT_RDWR);
        if (accepting.joinable())
            accepting.join();
        for (auto& [connection, thread] : connections)
        {
            // Ends a read that still waits. The descriptor is closed after the join, so its number
            // can't be reused while the thread works with it.
            shutdown(connection, SHUT_RDWR);
            thread.join();
            close(connection);
        }
        close(listener);
    }

    std::string Address(const std::string& path = "/") const
    {
        return fmt::format("http://127.0.0.1:{}{}", port, path);
    }

private:
    void Accept()
    {
        for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0;)
            connections.emplace_back(connection, std::thread([this, connection] { Serve(connection); }));
    }

    void Serve(int connection) const
    {
        std::string request;
        char bytes[4096];
        // Also stops when the client closes or the read fails; the answer function then gets the
        // incomplete request.
        for (ssize_t count; !IsWhole(request) && (count = read(connection, bytes, sizeof bytes)) > 0;)
            request.append(bytes, static_cast<std::size_t>(count));
        // Runs on the connection's thread, so with several clients the function may be called at
        // the same time.
        const auto reply = answer(request);
        if (reply.empty())
            return;
        send(connection, reply.data(), reply.size(), MSG_NOSIGNAL);
        // Tells the client that the answer is complete; the descriptor itself stays open until the
        // destructor.
        shutdown(connection, SHUT_WR);
    }

    static bool IsWhole(const std::string& request)
    {
        const auto head = request.find("\r\n\r\n");
        const auto length = request.find("Content-Length: ");
        const auto body = length == std::string::npos ? 0 : std::stoul(request.substr(length + 16));
        // The head ends with four characters, and the body has the announced length, or 0 without
        // one. A head ending at 100 with a length of 5 needs 109 bytes.
        return head != std::string::npos && request.size() >= head + 4 + body;
    }

    Answer answer;
    int listener;
    int port = 0;
    std::thread accepting;
    std::vector<std::pair<int, std::thread>> connections;
};
