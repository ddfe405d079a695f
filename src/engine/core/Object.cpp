/*
 * Gives an object a slot and generation when it is constructed and raises the slot's generation
 * when it is destroyed, so that old tickets stop matching although the slot is used again.
 */
#include "engine/core/Object.h"

#include <vector>

namespace engine
{

namespace
{

struct LifeTable
{
    std::vector<std::uint32_t> generations{0}; // slot 0 stands for "none"
    std::vector<std::uint32_t> freeSlots;
};

// Never destroyed: objects of static duration may outlive everything else.
LifeTable& Table()
{
    static auto* table = new LifeTable;
    return *table;
}

} // namespace

Object::Object()
{
    auto& table = Table();
    if (table.freeSlots.empty())
    {
        ticket.slot = static_cast<std::uint32_t>(table.generations.size());
        table.generations.push_back(1);
    }
    else
    {
        ticket.slot = table.freeSlots.back();
        table.freeSlots.pop_back();
    }
    ticket.generation = table.generations[ticket.slot];
}

Object::~Object()
{
    auto& table = Table();
    // If slot 3 goes from generation 1 to 2, ticket {3, 1} is dead and the slot's next owner gets
    // {3, 2}.
    ++table.generations[ticket.slot];
    table.freeSlots.push_back(ticket.slot);
}

bool Object::IsAlive(Ticket ticket)
{
    return ticket.generation != 0 && Table().generations[ticket.slot] == ticket.generation;
}

} // namespace engine
