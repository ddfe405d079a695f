/*
 * Lists the living savers and has the store call WriteAll before saving, which runs the write
 * function of each changed one.
 */
#include "foundation/saves/LateSave.h"

#include <utility>
#include <vector>

#include "engine/core/World.h"
#include "engine/services/Store.h"

namespace game
{

namespace
{

std::vector<LateSave*>& All()
{
    static auto& all = *new std::vector<LateSave*>;
    return all;
}

} // namespace

LateSave::LateSave(std::function<void()> write) : write(std::move(write))
{
    All().push_back(this);
    engine::Store::Instance().beforeSaving = WriteAll;
}

LateSave::~LateSave()
{
    std::erase(All(), this);
}

void LateSave::WriteAll()
{
    for (auto* save : All())
    {
        // The mark is cleared before writing, so a change made meanwhile counts for the next save.
        if (std::exchange(save->hasChanged, false))
            engine::Contain("the saved game", "writing what has changed", save->write);
    }
}

} // namespace game
