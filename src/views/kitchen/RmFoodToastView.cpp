// Asks before the best food is thrown away.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/SingletonManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/ThemeUtil.h"
#include "ui/Window.h"
#include "views/kitchen/FoodToastContextData.h"

namespace game
{

namespace
{

// Shows the picture, name, level and price of the one food that its context data carries, and
// sells that food only when the confirm button is pressed. The cancel button just closes.
class RmFoodToastView final : public Window
{
    engine::Ref<engine::Node> _ConfirmBtn, _CancelBtn;
    engine::Ref<engine::Label> _DisLabel, _PriceLabel;
    engine::Ref<engine::Sprite> _FoodSpr;
    FIELDS(_ConfirmBtn, _CancelBtn, _DisLabel, _PriceLabel, _FoodSpr)

    void OnShowWindow() override
    {
        const int level = DataAs<FoodToastContextData>().OwnFoodModel.FoodLevel;
        ThemeUtil::SetFoodSprite(*_FoodSpr, level);
        LocalizationUtil::SetLabel(*_DisLabel, LocalizationUtil::GetFoodName(level), std::to_string(level));
        _PriceLabel->SetText("+" + Managers().FoodDataManager().GetFoodConfig(level).SellPrice.ToString());
        OnClick(_CancelBtn, [this] { Close(); });
        OnClick(_ConfirmBtn,
                [this]
                {
                    Close();
                    Managers().FoodDataManager().SellFood(DataAs<FoodToastContextData>().OwnFoodModel);
                });
    }

    // Both buttons end in Close(), and Keep() hangs on the end of the window instead of on a
    // button, so it is also called when something else closes the window.
    void OnDestroyWindow() override { DataAs<FoodToastContextData>().Keep(); }
};
COMPONENT(RmFoodToastView)

} // namespace

} // namespace game
