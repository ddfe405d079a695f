/*
 * Combines the functions registered for an effect, factors by multiplying from 1 and summands by
 * adding from 0.
 */
#include "game/building/Effects.h"

#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

void Effects::ChangeWith(std::initializer_list<MessageName> messages)
{
    On(messages, [] { MessageManager::Instance().SendMessage(MessageName::EffectsChange); });
}

float Effects::Factor(Effect effect, SceneId map, BusinessType place) const
{
    float product = 1;
    // Factors compound: two of 2 give 4, and their order does not matter.
    for (const auto& factor : factors[Index(effect)])
        product *= factor(map, place);
    return product;
}

float Effects::Summand(Effect effect, SceneId map, BusinessType place) const
{
    float sum = 0;
    for (const auto& summand : summands[Index(effect)])
        sum += summand(map, place);
    return sum;
}

} // namespace game
