// The bar at the foot of the main screen. Each button opens its page, or closes it when it is open; one leads back to
// the building. A dot says where something waits for the player.
//
// As it stands here it is the bar of the event maps.
#pragma once

#include <functional>

#include "ui/BaseWindowContextData.h"
#include "ui/ItemBase.h"
#include "ui/WindowID.h"
#include "views/main/BottomTab.h"
#include "views/main/SecondTick.h"

namespace game
{

class BottomBar : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override; // after the derived bar has added its pages
    void OnItemUpdate() override;

    // Presses count for nothing during the first tutorial and while the wheel of fortune turns.
    static void SetPress(engine::Ref<BottomTab> tab, std::function<void()> press);
    void AddPage(engine::Ref<BottomTab> tab, std::function<void()> press, std::function<bool()> isOpen);
    static void TogglePage(WindowID page, std::shared_ptr<BaseWindowContextData> context = {});

    virtual void UpdateLocks() const;

private:
    struct Page
    {
        engine::Ref<BottomTab> tab;
        std::function<bool()> isOpen;
    };

    void OnCollectionClick() const;
    void UpdateSelection() const;
    void UpdateShopRedDot() const;
    void UpdateCollectionRedDot() const;

    engine::Ref<BottomTab> _BuildingBtn, _CollectionBtn, _StoreBtn, _MapBtn;
    std::vector<Page> pages;
    SecondTick tick;
};

} // namespace game
