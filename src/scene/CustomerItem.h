// A customer whom one can see. It is told where to go and sees to the way itself; it stands for several customers and
// counts none.
//
// Places are in the units of the node that holds the people of a floor. Figures are drawn facing left.
#pragma once

#include "engine/motion/Figure.h"
#include "game/building/CustomerFigure.h"

namespace game
{

class CustomerItem final : public CustomerFigure
{
public:
    void ResetData() override;
    const std::string& Look() const override { return customerId; }
    void SetLook(const std::string& id) { customerId = id; } // before it is first seen

    void EnterHall(int place) override;
    void LineUpHall(int place) override;
    void HallMoveToEl(int place) override;
    void EnterEl(int place, float seconds) override;
    void LineUpEl(int place) override;
    void RefreshEl(int place) override;
    void ElUnLoad(int place, float seconds) override;
    bool IsInDoor() const { return way == Way::IntoHall; }

    // On a business floor. The many who are not shown wait behind the stand.
    void BusinessLoad(int place);          // comes from there and queues
    void BusinessLine(int place);          // moves up, or comes from the elevator
    void BusinessWait();                   // joins the many, and gives itself back
    void MoveToEat(int seat, bool isPair); // someone alone takes the second seat
    void BusinessUnLoad();                 // leaves, and gives itself back to the pool

private:
    void OnItemInit() override;
    void OnItemUpdate() override;

    static constexpr float walkSpeed = 150; // units a second

    enum class Way
    {
        None,
        IntoHall, // through the door, then along the queue
        ToPlace,
        ToSeat,
        Out
    };

    void ShowWalker(std::string_view clip, bool loop, int sortingOrder);
    void ShowOther(const engine::FigureData* figure, int sortingOrder);
    void ApplySpeed();
    void Face(bool right);
    void StandAt(const engine::Vec3& place, std::string_view clip, int sortingOrder, bool right);
    // At the end of the way they look to that side.
    void Go(Way newWay, const engine::Vec3& newTarget, bool right, float speed = walkSpeed);
    void GoInTime(const engine::Vec3& newTarget, bool right, float seconds); // hurries if need be
    void Arrive();
    void Recycle();

    engine::Ref<engine::Figure> _SkeletonAnim;
    engine::Ref<engine::Node> _CusParticle; // points customers out until the first tutorial is over
    FIELDS(_SkeletonAnim, _CusParticle)

    std::string customerId;
    bool isWalker = false; // the figure is the one that walks and waits
    Way way = Way::None;
    engine::Vec3 target{0, 0, 0};
    engine::Vec3 hallPlace{0, 0, 0}; // behind the door
    float moveSpeed = 0;             // units a second
    bool looksRight = false;         // at the target
};

} // namespace game
