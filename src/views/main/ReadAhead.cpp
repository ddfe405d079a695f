// Reads the drawings of the window behind a button while the finger is still down, so that it opens whole.
#include "engine/core/Fields.h"
#include "engine/core/Templates.h"
#include "engine/draw/Atlas.h"
#include "engine/widgets/Touch.h"

namespace game
{

namespace
{

class ReadAhead final : public engine::Component, public engine::TouchListener
{
    std::vector<std::string> pictures; // names of atlases
    FIELDS(pictures)

    void OnPress(bool down) override
    {
        for (const auto& name : pictures)
        {
            if (const auto* atlas = down ? engine::Atlases::Instance().Find(name) : nullptr)
                atlas->Prepare();
        }
    }
};
COMPONENT(ReadAhead)

} // namespace

} // namespace game
