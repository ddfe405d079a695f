// The world: an island for each map, on a sea that the player draws up and down.
#pragma once

#include "engine/widgets/ScrollView.h"
#include "ui/WindowBase.h"

namespace game
{

class MapView final : public WindowBase
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    void OnShowWindow(BaseWindowContextData* context) override;

private:
    void ShowPlace(const engine::Node& island) const;

    engine::Ref<engine::Node> _CloseBtn;
    engine::Ref<engine::ScrollView> _ScrollView;
    engine::Ref<engine::Widget> _Sea; // as large as the world
};

} // namespace game
