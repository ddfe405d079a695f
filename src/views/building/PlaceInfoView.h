// The windows behind the info buttons of the floors. They show how things stand when they are opened.
#pragma once

#include "ui/WindowBase.h"
#include "views/building/PlaceInfoItem.h"

namespace game
{

class PlaceInfoView : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

    virtual PlaceInfo Read(BaseWindowContextData* context) = 0;

private:
    engine::Ref<engine::Node> _CloseBtn, _MaskBtn;
    engine::Ref<PlaceInfoItem> _Info;
};

} // namespace game
