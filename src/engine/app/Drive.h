// Plays a game without a screen, on a clock of its own, as lines from the standard input say. It taps what a player
// could tap and sees what a player would see. Each command answers with one line, "ok ..." or "error ...". It can leave
// a picture of each window that opens.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/app/Session.h"
#include "engine/core/Math.h"

namespace engine
{

class Graphics;

class Drive
{
public:
    // Reads the command line, starts the game and obeys until the input ends; returns the exit status, 1 after any
    // error.
    static int Main(int argc, char** argv, const std::function<void()>& start);

private:
    using Words = std::vector<std::string>;

    struct Options
    {
        std::filesystem::path save;
        std::filesystem::path pictures; // empty: none are wanted
        bool failed = false;            // a command, here or before a restart
    };

    Drive(Options options, const std::function<void()>& start);
    ~Drive();

    void ObeyAll();
    std::string Obey(const std::string& line);

    std::string Run(const Words& words);
    std::string Tap(const Words& words);
    std::string Hold(const Words& words);
    std::string Drag(const Words& words);
    std::string Carry(const Words& words);
    std::string Drop(const Words& words);
    std::string Type(const Words& words);
    std::string Press(const Words& words);
    std::string Tree(const Words& words);
    std::string Text(const Words& words);
    std::string Value(const Words& words);
    std::string Give(const Words& words);
    std::string Window(const Words& words);
    std::string Wait(const Words& words);
    std::string Save(const Words& words);
    std::string Pause(const Words& words);
    std::string Clock(const Words& words);
    std::string Size(const Words& words);
    std::string Shot(const Words& words);
    std::string Restart(const Words& words);

    template <class NotYet, class Ask> auto Await(int seconds, const Ask& ask);
    void Pass(float seconds);
    void WatchWindows();
    void Picture(const std::filesystem::path& file);
    Vec2 Reach(const std::string& target);

    Options options;
    Session session;
    std::unique_ptr<Graphics> graphics;
    std::string topWindow;
    float topWindowAge = 0; // seconds
    std::set<std::string> pictured;
    Vec2 finger{0, 0}; // where something is carried to, in pixels
};

} // namespace engine
