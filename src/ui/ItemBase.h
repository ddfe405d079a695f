// The base of everything that repeats or updates itself in a window or in the building: a floor, a row of a list, a
// counter. What it listens to in OnItemInit it hears until it is destroyed, also while its node is switched off.
#pragma once

#include "engine/core/Fields.h"
#include "ui/messages/MessageListener.h"
#include "ui/OnClick.h"

namespace game
{

class ItemBase : public engine::Component, public MessageListener
{
public:
    using Parent = ItemBase;

    void OnCreate() final { OnItemAwake(); }
    void OnStart() final;
    void OnUpdate() final;
    void OnFixedUpdate() final;
    void OnDestroy() final;

protected:
    virtual void OnItemAwake() {}       // when the node is first active; whoever made the item sets it up afterwards
    virtual void OnItemInit() {}        // before its first frame, parents before children
    virtual void OnItemUpdate() {}      // once a frame
    virtual void OnItemFixedUpdate() {} // once a fixed step
    virtual void OnItemDestroy() {}     // it hears no messages any more

private:
    bool isInitialized = false;
};

} // namespace game
