// A customer whom one can see. It is told where to go and sees to the way itself; it stands for several customers and
// counts none. In the elevator it is a picture, elsewhere a figure that walks, eats or leaves.
//
// Places are in the units of the node that holds the people of a floor. Figures are drawn facing left.
#pragma once

#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Sprite.h"
#include "game/building/CustomerFigure.h"

namespace game
{

class CustomerItem final : public CustomerFigure
{
public:
    std::string CustomerId() const override { return customerId; }
    void ResetData() override;

    void EnterHall(int place) override;
    void LineUpHall(int place) override;
    void HallMoveToEl(int place) override;
    void HallUnload() override;
    void EnterEl(int total, int place, const std::string& id) override;
    void RefreshEl(int total, int place, const std::string& id) override;
    void ElUnLoad() override;

    // On a business floor.
    void BusinessLoad(int place, const std::string& id);             // comes out of the elevator and queues
    void BusinessLine(int place) { QueueInBusiness("walk", place); } // moves up
    void MoveToEat(int seat, bool isPair);                           // someone alone takes the second seat
    void BusinessUnLoad();                                           // leaves, and gives itself back to the pool

private:
    void OnItemInit() override;
    void OnItemFixedUpdate() override;

    enum class Way
    {
        None,
        IntoHall, // through the door, then along the queue
        ToPlace,
        Aboard,
        ToSeat,
        Out
    };

    void ChooseLook();
    void ShowWalker(std::string_view clip, bool loop, int sortingOrder);
    void ShowOther(const engine::FigureData* figure, int sortingOrder);
    void ShowGuideMark() const;
    void ApplySpeed();
    void Face(bool right);
    void QueueInBusiness(std::string_view clip, int place);
    // The time is for the whole way; during a speed-up it takes half of it.
    void Go(Way newWay, const engine::Vec3& newTarget, float seconds);
    void Arrive();
    engine::Routine Leave();
    void Recycle();

    engine::Ref<engine::Figure> _SkeletonAnim;
    engine::Ref<engine::Sprite> _CustomerSpr;
    engine::Ref<engine::AlphaTween> _TweenAlpha;
    engine::Ref<engine::Node> _CusParticle; // points customers out until the first tutorial is over
    FIELDS(_SkeletonAnim, _CustomerSpr, _TweenAlpha, _CusParticle)

    std::string customerId;
    bool isWalker = false; // the figure is the one that walks and waits
    Way way = Way::None;
    engine::Vec3 target{0, 0, 0};
    engine::Vec3 hallPlace{0, 0, 0}; // behind the door
    float moveSpeed = 0;             // units a second
    bool turnAtSeat = false;
};

} // namespace game
