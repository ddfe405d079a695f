// Lets the button that improves the hall or the elevator beat while that one holds the guests up: hardly anybody comes
// to the newest floor, and the next step can be paid. Whoever taps on and on never meets the quiet hint that would tell
// him. The arrow that leads down to the hall beats with it, and carries a red dot as the one that leads up does.
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/Tween.h"
#include "game/building/CustomerFlow.h"
#include "ui/ItemBase.h"

namespace game
{

namespace
{

class LevelUpBeat final : public ItemBase
{
    BusinessType _Place{};
    engine::Ref<engine::ScaleTween> _Face;
    engine::Ref<engine::Node> _Ready; // seen while the player can pay
    engine::Ref<engine::Node> _Dot;
    void Bind(engine::Fields& fields) override
    {
        fields("_Place", _Place)("_Face", _Face)("_Ready", _Ready).Optional("_Dot", _Dot);
    }

    bool holdsUp = false;
    double nextLook = 0;
    bool beats = false;

    void OnItemUpdate() override
    {
        if (engine::Now() >= nextLook)
        {
            nextLook = engine::Now() + 0.5f;
            holdsUp = CustomerFlow::NewestFloorIsEmpty() && CustomerFlow::Bottleneck() == _Place;
        }
        const bool isWanted = holdsUp && _Ready->ActiveInHierarchy(); // no more at the top
        if (std::exchange(beats, isWanted) == isWanted)
            return;
        _Face->repeat = isWanted ? engine::Repeat::PingPong : engine::Repeat::Once;
        _Face->Play(isWanted);
        if (_Dot)
            _Dot->SetActive(isWanted);
    }
};
COMPONENT(LevelUpBeat)

} // namespace

} // namespace game
