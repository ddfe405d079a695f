// Something that only the maps of events show or, with _On="false", only the others.
#include "engine/core/Templates.h"
#include "game/maps/SceneLevelManager.h"

namespace game
{

namespace
{

class FestivalPart final : public engine::Component
{
    bool _On = true;

    void Bind(engine::Fields& fields) override { fields.Optional("_On", _On); }
    void OnCreate() override { Host().SetActive(SceneLevelManager::Instance().IsEvent() == _On); }
};
COMPONENT(FestivalPart)

} // namespace

} // namespace game
