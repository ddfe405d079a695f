#include "game/building/Effects.h"

namespace game
{

float Effects::Factor(Effect effect, SceneId map, BusinessType place) const
{
    float product = 1;
    if (const auto found = factors.find(effect); found != factors.end())
    {
        for (const auto& factor : found->second)
            product *= factor(map, place);
    }
    return product;
}

float Effects::Summand(Effect effect, SceneId map, BusinessType place) const
{
    float sum = 0;
    if (const auto found = summands.find(effect); found != summands.end())
    {
        for (const auto& summand : found->second)
            sum += summand(map, place);
    }
    return sum;
}

} // namespace game
