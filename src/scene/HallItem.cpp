#include "scene/HallItem.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "game/economy/CustomerManger.h"
#include "game/economy/CustomerMoveController.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"
#include "guide/GuideManager.h"

namespace game
{

namespace
{

const engine::ComponentType<HallItem> hallItem("HallItem");

HallManager& Hall()
{
    return SingletonManager::Instance().HallManager();
}

CustomerManger& Customers()
{
    return SingletonManager::Instance().CustomerManger();
}

bool TutorialHoldsArrivals()
{
    const auto& guides = GuideManager::Instance();
    return guides.InGuidingPause ||
           (guides.IsInCurGroupGuiding(GuideGroup::CustomerAction) && guides.CustomerActionGuideStep1Finish());
}

} // namespace

void HallItem::Bind(engine::Fields& fields)
{
    BuildingItem::Bind(fields);
    fields("_CusParTrans", _CusParTrans)("_DecorateParticle", _DecorateParticle)("_HallDecoration", _HallDecoration);
    fields("_CustomerNumTrans", customerCount.badge)("_CustomerNumLabel", customerCount.label);
}

std::vector<MessageName> HallItem::AddMessage()
{
    using enum MessageName;
    auto list = BuildingItem::AddMessage();
    list.insert(list.end(), {CustomerNumberChange, LevelUpHall, CloseDecorationView});
    return list;
}

void HallItem::HandleMessage(const MessageBody& message)
{
    BuildingItem::HandleMessage(message);
    const auto isOurs = [&] { return message.Get<BusinessType>(0) == businessType; };
    if (message.name == MessageName::CustomerNumberChange && isOurs())
    {
        RefreshCustomerCount();
    }
    else if (message.name == MessageName::LevelUpHall)
    {
        UpdateData();
        UpdateMilestoneSlider();
        RefreshCustomerCount();
    }
    else if (message.name == MessageName::CloseDecorationView && isOurs())
    {
        _DecorateParticle->Play();
        _HallDecoration->UpdateDecoration(true);
    }
}

void HallItem::InitItem()
{
    lastEnterTime = engine::World::Instance().Time().Now();
    auto& figures = CustomerMoveController::Instance();
    figures.SetHallTransfrom(*_CusParTrans);
    figures.InitHallCustomer();
    RefreshCustomerCount();
}

int HallItem::Level() const
{
    return Hall().HallLevel();
}

std::optional<LevelUpModel> HallItem::NextStep() const
{
    Hall().UpdateHallLevelUpModelInMain();
    return Hall().HallLevelUpModelInMain();
}

std::optional<MilestoneModel> HallItem::NextMilestone() const
{
    return Hall().GetMilestoneModel();
}

void HallItem::LevelUp(const LevelUpModel&)
{
    Hall().LevelUpOrMilestoneHallInMain();
}

void HallItem::OnItemUpdate()
{
    BuildingItem::OnItemUpdate();
    const auto& hall = Hall().GetHallDataModel();
    const float now = engine::World::Instance().Time().Now();
    const auto coolTime = static_cast<float>(hall.CoolTime());
    if (TutorialHoldsArrivals())
    {
        lastEnterTime = now - (coolTime - CustomerMoveController::ENTER_HALL_TIME);
        return;
    }
    if (now - lastEnterTime >= coolTime && Customers().IsNotFull(businessType, hall.MaxLib))
    {
        walkersStarted = false;
        lastEnterTime = now;
        Customers().AddBiCustomer(businessType, hall.PersonOnceEnterNum(), hall.MaxLib);
    }
    if (!walkersStarted && now - lastEnterTime >= coolTime - CustomerMoveController::ENTER_HALL_TIME &&
        Customers().IsNotFull(businessType, hall.MaxLib))
    {
        walkersStarted = true;
        CustomerMoveController::Instance().CustomerEnterInHall(hall.PersonOnceEnterNum());
    }
}

void HallItem::RefreshCustomerCount() const
{
    customerCount.Show(Customers().CurCustomerNum(businessType), Hall().GetMaxLib());
}

} // namespace game
