// About one business. It is opened with the floor on which the business is.
#pragma once

#include "views/building/PlaceInfoView.h"

namespace game
{

class BusinessInfoView final : public PlaceInfoView
{
public:
    void Bind(engine::Fields& fields) override;

protected:
    PlaceInfo Read(BaseWindowContextData* context) override;

private:
    engine::Ref<engine::Label> _TitleLabel;
    engine::Ref<engine::Sprite> _BIFoodIcon;
};

} // namespace game
