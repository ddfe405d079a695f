// The island of the seasonal event: what opens it, and the way to the event's page.
#pragma once

#include "engine/widgets/Label.h"
#include "ui/ItemBase.h"

namespace game
{

class EventMapItem final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody&) override { ShowOpening(); }

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::LanguageChange}; }
    void OnItemInit() override;

private:
    void ShowOpening() const;

    engine::Ref<engine::Node> _MapBtn, _GoBtn, _LockObj;
    engine::Ref<engine::Label> _UnlockLabel;
};

} // namespace game
