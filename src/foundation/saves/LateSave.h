// Saves what changes many times a second, such as the cash of a map, only when the saved game goes to the disk:
//
//     LateSave save{[this] { SaveCash(); }}; // the last member of its manager
//     ...
//     save.Changed();
//
// Every way to the disk first writes all that has changed, so the disk never has one value without the others.
#pragma once

#include <functional>

namespace game
{

class LateSave
{
public:
    explicit LateSave(std::function<void()> write);
    ~LateSave();
    LateSave(const LateSave&) = delete;
    LateSave& operator=(const LateSave&) = delete;

    void Changed() { hasChanged = true; }

    static void WriteAll();

private:
    std::function<void()> write;
    bool hasChanged = false;
};

} // namespace game
