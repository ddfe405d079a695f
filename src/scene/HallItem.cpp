// The hall, where customers arrive.
#include "engine/core/Templates.h"
#include "game/building/CustomerMoveController.h"
#include "scene/BuildingItem.h"
#include "scene/CustomerCount.h"
#include "scene/CustomerItem.h"
#include "scene/HallDecoration.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Ties the hall's node to the figures that CustomerMoveController places in it: the badge and the
// decoration follow messages, while the door is worked out on each update from what those figures
// are doing.
class HallItem final : public BuildingItem
{
public:
    HallItem() : BuildingItem(BusinessType::Hall) {}

private:
    engine::Ref<engine::Node> _CusParTrans;
    engine::Ref<engine::Sprite> _Door;
    engine::Ref<engine::Particles> _DecorateParticle;
    engine::Ref<HallDecoration> _HallDecoration;
    engine::Ref<CustomerCount> _Customers;
    FIELDS(_CusParTrans, _Door, _DecorateParticle, _HallDecoration, _Customers)

    bool doorIsOpen = false;

    void OnItemInit() override
    {
        auto& figures = CustomerMoveController::Instance();
        // The parent node is set before InitHallCustomer, which sets up the hall's figures.
        figures.SetHallTransform(*_CusParTrans);
        figures.InitHallCustomer();
        _Customers->Show(businessType);
        // The base class has its own set-up and update, so both overrides here call on to it.
        Parent::OnItemInit();

        // The number may be unchanged, but the wording of a full hall depends on the language, and
        // whether it is full on the capacity.
        On({MessageName::LanguageChange, MessageName::LevelUpHall}, [this] { _Customers->Show(businessType); });
        On(MessageName::CustomerNumberChange,
           [this](BusinessType place)
           {
               // The same message is sent for other places, which are ignored.
               if (place == businessType)
                   StartRoutine(ShowCustomers());
           });
        On(MessageName::CloseDecorationView,
           [this](BusinessType place)
           {
               if (place != businessType)
                   return;
               _DecorateParticle->Play();
               _HallDecoration->UpdateDecoration(true);
           });
    }

    void OnItemUpdate() override
    {
        Parent::OnItemUpdate();
        // The exchange stores the new state and returns the old one, so the sprite is set only on
        // the update in which the door opens or closes. With two people coming in one after the
        // other, it stays open until the last is through.
        if (const bool open = SomebodyComesIn(); std::exchange(doorIsOpen, open) != open)
            _Door->SetSprite(open ? "Hall/door-open" : "Hall/door");
    }

    // A frame later: others follow at once when the elevator has taken some, and a full hall stays full.
    engine::Routine ShowCustomers() const
    {
        co_await engine::NextFrame{};
        _Customers->Show(businessType);
    }

    // A person counts only while on the first stretch, up to the door; once walking along the
    // queue, they no longer hold it open.
    bool SomebodyComesIn() const
    {
        // Each child of this node has to carry a CustomerItem, because the result of Get is used
        // directly.
        return std::ranges::any_of(_CusParTrans->Children(),
                                   [](const auto& person) { return person->template Get<CustomerItem>()->IsInDoor(); });
    }
};
COMPONENT(HallItem)

} // namespace

} // namespace game
