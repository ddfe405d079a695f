// Plays the real program as a person would: starts "drive" beside the test, and has it do one thing after the other.
//
//     DrivenGame game;
//     game.Do("run 20");
//     EXPECT_GT(game.Value("cash"), 0);
#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <memory>
#include <stdexcept>
#include <string>

#include "engine/Folder.h"

class DrivenGame
{
public:
    // A new player is led through the game; others know it.
    explicit DrivenGame(bool isNewPlayer = false) : isNewPlayer(isNewPlayer)
    {
        int toGame[2], fromGame[2];
        if (pipe(toGame) != 0 || pipe(fromGame) != 0)
            throw std::runtime_error("no pipes");
        process = fork();
        if (process == 0)
        {
            freopen((folder.path / "errors").c_str(), "w", stderr);
            dup2(toGame[0], STDIN_FILENO);
            dup2(fromGame[1], STDOUT_FILENO);
            for (const int end : {toGame[0], toGame[1], fromGame[0], fromGame[1]})
                close(end);
            execl("./drive", "drive", "--clock", "1800000000", "--save", folder.path.c_str(), nullptr);
            _exit(127);
        }
        close(toGame[0]);
        close(fromGame[1]);
        input.reset(fdopen(toGame[1], "w"));
        output.reset(fdopen(fromGame[0], "r"));
        WaitForBuilding();
    }
    ~DrivenGame()
    {
        input.reset(); // the program ends with its input
        waitpid(process, nullptr, 0);
    }
    DrivenGame(const DrivenGame&) = delete;
    DrivenGame& operator=(const DrivenGame&) = delete;

    // The answer without its "ok". Throws when the program refuses or is gone.
    std::string Do(const std::string& command)
    {
        std::fputs((command + '\n').c_str(), input.get());
        std::fflush(input.get());
        std::string answer;
        for (int letter = std::fgetc(output.get()); letter != '\n' && letter != EOF; letter = std::fgetc(output.get()))
            answer += static_cast<char>(letter);
        if (!answer.starts_with("ok"))
            throw std::runtime_error(command + ": " + answer + Errors());
        return answer.substr(std::min<std::size_t>(answer.size(), 3));
    }
    std::string Errors() const { return folder.Read("errors"); }
    double Value(const std::string& name) { return std::stod(Do("value " + name)); }
    void Restart()
    {
        Do("restart");
        WaitForBuilding();
    }

private:
    // The opening screen comes first, and then the story of the building.
    void WaitForBuilding()
    {
        if (isNewPlayer)
        {
            Do("run 10");
            return;
        }
        Do("give tutorials 1");
        Do("window MainView");
    }

    struct Closer
    {
        void operator()(std::FILE* file) const { std::fclose(file); }
    };
    using File = std::unique_ptr<std::FILE, Closer>;

    const bool isNewPlayer;
    Folder folder;
    pid_t process = 0;
    File input, output;
};
