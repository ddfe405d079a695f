// A card of a collection: somebody with their way to the next level or, in the album, the place that waits for them. A
// tap leads to the window that raises them, or to where they can be found; who can't be found yet comes with a floor.
#pragma once

#include "engine/core/Routine.h"
#include "engine/motion/ClipPlayer.h"
#include "ui/ItemBase.h"
#include "views/collections/CardProgress.h"
#include "views/collections/MascotDuty.h"
#include "views/common/Portrait.h"

namespace game
{

class CollectionItem final : public ItemBase
{
public:
    void InitItem(const Collectible& shown);

private:
    void OnItemInit() override;
    void Bind(engine::Fields& fields) override;
    void OnItemClick() const;
    void OnPlaceClick() const;
    void ShowPlace();
    engine::Routine Rock() const;

    engine::Ref<Portrait> _Card;
    engine::Ref<Portrait> _Place; // none where also those are shown whom the player doesn't have
    std::vector<engine::Ref<engine::Node>> _CanUpgradeAnimObj;
    engine::Ref<engine::ClipPlayer> _Rock; // now and then, while they can rise
    engine::Ref<engine::Node> _NewObj;     // while the player doesn't have them
    engine::Ref<engine::Label> _LevelLabel;
    CardProgress _Cards;
    engine::Ref<engine::Node> _MaxLevelObj; // in place of the slider
    engine::Ref<engine::Node> _GoBtn;
    engine::Ref<engine::Node> _ClosedBtn; // in its place, for a director of a closed floor
    engine::Ref<engine::Label> _FloorLabel;
    engine::Ref<MascotDuty> _Duty; // of mascots

    std::optional<Collectible> who;
    int closedFloor = 0; // none: 0
};

} // namespace game
