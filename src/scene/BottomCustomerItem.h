// Someone who passes by in the street. They only walk along their path and are gone at its end.
#pragma once

#include <string>
#include <vector>

#include "engine/motion/Figure.h"
#include "ui/ItemBase.h"

namespace game
{

struct MoveModel
{
    std::vector<engine::Vec2> Path; // in the street's units
    std::string CustomerId;         // the look
    float Speed = 0;                // units a second
};

class BottomCustomerItem final : public ItemBase
{
public:
    void InitItem(const MoveModel& model);

private:
    void OnItemUpdate() override;
    engine::Vec2 PointAt(std::size_t index) const; // of the path
    void ChooseFacing();
    void SortByPlace();

    engine::Ref<engine::Figure> _SkeletonAnim;
    FIELDS(_SkeletonAnim)

    MoveModel moveModel;
    std::size_t targetIndex = 0;
};

} // namespace game
