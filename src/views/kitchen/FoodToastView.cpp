// Asks before something is done with a food of the tray: RmFoodToastView is about selling the best one, OrderToastView
// about packing one for a guest.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/kitchen/FoodToastContextData.h"

namespace game
{

namespace
{

class FoodToastView final : public WindowBase
{
    engine::Ref<engine::Node> _ConfirmBtn, _CancelBtn;
    engine::Ref<engine::Label> _DisLabel, _PriceLabel;
    engine::Ref<engine::Sprite> _FoodSpr;

    void Bind(engine::Fields& fields) override
    {
        Parent::Bind(fields);
        fields("_ConfirmBtn", _ConfirmBtn)("_CancelBtn", _CancelBtn)("_DisLabel", _DisLabel)("_FoodSpr", _FoodSpr);
        fields.Optional("_PriceLabel", _PriceLabel); // what it is sold for
    }

    void OnShowWindow() override
    {
        const int level = DataAs<FoodToastContextData>().OwnFoodModel.FoodLevel;
        ThemeUtil::SetFoodSprite(*_FoodSpr, level);
        LocalizationUtil::SetLabel(*_DisLabel, LocalizationUtil::GetFoodName(level), std::to_string(level));
        if (_PriceLabel)
            _PriceLabel->SetText("+" + Managers().FoodDataManager().GetFoodConfig(level).SellPrice.ToString());
        OnClick(_CancelBtn, [this] { Close(); });
        OnClick(_ConfirmBtn,
                [this]
                {
                    Close();
                    if (const auto& data = DataAs<FoodToastContextData>(); data.Confirm)
                        data.Confirm(data.OwnFoodModel);
                });
    }

    void OnDestroyWindow() override { DataAs<FoodToastContextData>().Keep(); }
};
COMPONENT(FoodToastView)

} // namespace

} // namespace game
