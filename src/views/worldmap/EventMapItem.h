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

protected:
    void OnItemInit() override;

private:
    engine::Ref<engine::Node> _MapBtn, _GoBtn, _LockObj;
    engine::Ref<engine::Label> _UnlockLabel;
};

} // namespace game
