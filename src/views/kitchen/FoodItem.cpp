#include "views/kitchen/FoodItem.h"

#include <glm/geometric.hpp>

#include "engine/core/Templates.h"
#include "engine/widgets/InputDriver.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/OnClick.h"
#include "ui/TagConst.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/kitchen/FoodContainer.h"
#include "views/kitchen/FoodToastContextData.h"

namespace game
{

namespace
{

constexpr float homeTime = 0.2f; // seconds
constexpr float hopTime = 0.3f;  // this and the next two as in the clips of the template
constexpr float mergeTime = 0.12f;
constexpr float joinTime = 0.25f;

constexpr float slide = 35;  // a finger that moves no further has tapped
constexpr float reach = 130; // a food in the hand finds its like from so far away,
constexpr float home = 70;   // but not while it is so near to its own place

COMPONENT(FoodItem)

bool IsGuiding(GuideGroup group)
{
    return GuideManager::Instance().IsInCurGroupGuiding(group);
}

// A surface is what its node or the nearest one above it is tagged as.
bool Is(const engine::Node& surface, std::string_view tag)
{
    for (const auto* node = &surface; node; node = node->Parent())
    {
        if (node->Tag() == tag)
            return true;
    }
    return false;
}

} // namespace

void FoodItem::OnCreate()
{
    DragItem::OnCreate();
    OnClick(Host(), [this] { Hop(); }, {});
}

void FoodItem::UpdateFood(const OwnFoodModel& value)
{
    CancelDrag();
    food = value;
    Host().SetActive(food.FoodLevel > 0);
    if (food.FoodLevel == 0)
        return;
    _FoodCollider->SetEnabled(true);
    Move(Host().Parent()->WorldPosition(), 0);
    _Anim->Play("rest");
    _LevelLabel->SetText(fmt::format("Lv.{}", food.FoodLevel));
    ThemeUtil::SetFoodSprite(*_FoodSpr, food.FoodLevel);
    UpdateSigns();
}

void FoodItem::Leave()
{
    food.FoodLevel = 0;
    CancelDrag();
    _FoodCollider->SetEnabled(false);
    _Anim->Play("leave");
    _Anim->OnFinish([this] { Host().SetActive(food.FoodLevel > 0); });
}

void FoodItem::UpdateSigns() const
{
    if (food.FoodLevel == 0)
        return;
    _CoinsLabel->SetText(Managers().FoodDataManager().ProfitOf(food.FoodLevel).ToString());
    _OrderIcon->SetActive(Managers().OrderManager().CanPackagedFood(food.FoodLevel));
}

// Home, above all others.
void FoodItem::Move(const engine::Vec3& from, float seconds) const
{
    Host().SetWorldPosition(from);
    _Way->from = Host().Position();
    _Way->duration = seconds;
    _Way->Replay();
    _Panel->SetEnabled(seconds > 0);
    _Way->OnFinish([this] { Settle(); });
}

void FoodItem::GlideFrom(const engine::Vec3& place, bool fromHand) const
{
    Move(place, homeTime);
    _Anim->Play(fromHand ? "lower" : "rest");
}

void FoodItem::HopFrom(const engine::Vec3& place) const
{
    Move(place, hopTime);
    _Anim->Play("arrive");
}

void FoodItem::Hop() const
{
    _Anim->Stop(); // a helper may just be merging here, and his food would stay in two halves
    _Anim->Play("hop");
}

void FoodItem::MergeFrom(const engine::Vec3& place, bool fromHand) const
{
    for (const auto& half : {_FoodSpr1, _FoodSpr2})
        ThemeUtil::SetFoodSprite(*half, food.FoodLevel - 1);
    _OldWay->Host().SetWorldPosition(place);
    _OldWay->from = _OldWay->Host().Position();
    _OldWay->to = _FoodSpr->Host().Position();
    _OldWay->duration = fromHand ? mergeTime : joinTime;
    _OldWay->Replay();
    _Anim->Play(fromHand ? "merge" : "join");
    _Panel->SetEnabled(true);
    _Anim->OnFinish([this] { Settle(); });
}

// Below the others again, but for what still moves here: another way or merge may have begun meanwhile.
void FoodItem::Settle() const
{
    const bool isOnWay = Host().Position() != _Way->to;
    _Panel->SetEnabled(IsDragged() || isOnWay || _OldWay->Host().ActiveInHierarchy());
}

bool FoodItem::TakesDrag(engine::Vec2 way) const
{
    return glm::length(way) >= slide * engine::Screen::Current().PixelsPerUnit();
}

// Wherever it was taken hold of, it comes to lie over the finger.
void FoodItem::OnDragDropStart()
{
    const auto finger = Host().Parent()->ToLocal({Finger(), 0});
    for (const auto& glide : {_Grip, _Aim})
    {
        glide->from = Host().Position() - finger;
        glide->Replay();
    }
    Host().SetPosition(finger);
    _Way->SetEnabled(false); // it may still be on its way here
    _Panel->SetEnabled(true);
    _Anim->Stop(); // as in Hop
    _Anim->Play("lift");
    _OrderIcon->SetActive(false); // the bag glows for it now
    MessageManager::Instance().SendMessage(
        MessageName::DragFoodStart, Managers().OrderManager().CanPackagedFood(food.FoodLevel), food.FoodPosition);
}

void FoodItem::OnLateUpdate()
{
    if (IsDragged())
        Reach(NearestFit());
}

FoodContainer* FoodItem::NearestFit() const
{
    const auto& tray = *Host().Parent()->Parent();
    const auto place = tray.ToLocal({DropPoint(), 0});
    FoodContainer* nearest = nullptr;
    if (glm::distance(Host().Parent()->Position(), place) < home)
        return nearest;
    float least = reach;
    for (const auto& node : tray.Children())
    {
        auto* other = node->Get<FoodContainer>();
        const float distance = glm::distance(node->Position(), place);
        if (!other || !other->Fits() || distance > least)
            continue;
        nearest = other;
        least = distance;
    }
    return nearest;
}

const FoodContainer* FoodItem::PlaceUnderFinger() const
{
    const auto pixel = engine::Screen::Current().WorldToPixels().Point(Finger());
    const auto* node = engine::InputDriver::Instance().Touched(pixel, &Host());
    return node ? node->GetInParents<FoodContainer>() : nullptr;
}

void FoodItem::Reach(FoodContainer* place)
{
    if (reached.Get() == place)
        return;
    if (reached)
        reached->Reach(false);
    if (place)
        place->Reach(true);
    reached = place;
}

void FoodItem::OnDragDropRelease(engine::Node* surface)
{
    _Way->SetEnabled(true);
    _Anim->Play("lower");
    // Without a surface the drag was lost.
    if (auto* fit = surface ? NearestFit() : nullptr)
        surface = &fit->Host();
    Reach(nullptr);
    if (!surface || !DropOn(*surface))
        Move(Host().WorldPosition(), homeTime);
    UpdateSigns();
    MessageManager::Instance().SendMessage(MessageName::DragFoodRelease);
}

// False: the food stays here.
bool FoodItem::DropOn(const engine::Node& surface)
{
    if (!Managers().FoodDataManager().Has(food))
        return false;
    if (const auto* place = surface.GetInParents<FoodContainer>())
        return PutOn(place->Position());
    if (Is(surface, TagConst::ORDER) && Pack())
        return true;
    if (Is(surface, TagConst::TRASH) && !IsGuiding(GuideGroup::OrderGuide) && !IsGuiding(GuideGroup::KitchenFood))
    {
        Trash();
        return true;
    }
    // Nobody takes it up there, but the finger may still be on the tray.
    const auto* place = PlaceUnderFinger();
    return place && PutOn(place->Position());
}

bool FoodItem::Pack() const
{
    const bool isPacked = Managers().OrderManager().TryPackageFood(food);
    if (isPacked)
    {
        MessageManager::Instance().SendMessage(MessageName::DragPackageOrderFood);
        SoundManager::Instance().PlayMergeClip();
    }
    GuideEventListener::Instance().SendTrigger(GuideTrigger::DragOrderFood);
    return isPacked;
}

bool FoodItem::PutOn(int position) const
{
    auto& kitchen = Managers().FoodDataManager();
    if (position == food.FoodPosition || IsGuiding(GuideGroup::OrderGuide))
        return false;
    if (kitchen.Foods().Find(position))
        kitchen.MergeFood(food.FoodPosition, position);
    else if (!IsGuiding(GuideGroup::KitchenFood) && Managers().FoodPositionManager().IsEmpty(position))
        kitchen.MoveFood(food.FoodPosition, position);
    else
        return false;
    return true;
}

void FoodItem::Trash()
{
    auto& kitchen = Managers().FoodDataManager();
    if (food.FoodLevel < kitchen.MaxFoodLevel())
        return kitchen.SellFood(food);
    const auto goHome = [self = engine::Ref(*this)]
    {
        if (self)
            self->Move(self->Host().WorldPosition(), homeTime);
    };
    WindowControlUtil::ShowWindow(
        WindowID::RmFoodToastView,
        FoodToastContextData{food, [](const auto& sold) { Managers().FoodDataManager().SellFood(sold); }, goHome});
}

} // namespace game
