#include "scene/HallItem.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "game/economy/CustomerManger.h"
#include "game/economy/CustomerMoveController.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"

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
    list.insert(list.end(), {CustomerNumberChange, LevelUpHall, CloseDecorationView, LanguageChange});
    return list;
}

void HallItem::HandleMessage(const MessageBody& message)
{
    BuildingItem::HandleMessage(message);
    const auto isOurs = [&] { return message.Get<BusinessType>(0) == businessType; };
    if (message.name == MessageName::LanguageChange || (message.name == MessageName::CustomerNumberChange && isOurs()))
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
    entrance.emplace(engine::World::Instance().Time().Now());
    auto& figures = CustomerMoveController::Instance();
    figures.SetHallTransform(*_CusParTrans);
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
    entrance->Update(engine::World::Instance().Time().Now());
}

void HallItem::RefreshCustomerCount() const
{
    customerCount.Show(Customers().CurCustomerNum(businessType), Hall().GetMaxLib());
}

} // namespace game
