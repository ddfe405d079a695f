// Tells that a guest could wait no longer, and which foods come back from his bag.
#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/orders/OrderManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ThemeUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class OrderFailureView final : public WindowBase
{
    engine::Ref<engine::Figure> _Guest;
    engine::Ref<engine::Sprite> _Paper;
    engine::Ref<engine::Node> _Frame, _Foods, _Rest;
    engine::Ref<engine::Sprite> _Food1, _Food2, _Food3;
    engine::Ref<engine::Label> _More;
    FIELDS(_Guest, _Paper, _Frame, _Foods, _Rest, _Food1, _Food2, _Food3, _More)

    void OnShowWindow() override
    {
        // Whoever opens this window must pass a FailedOrder as its data.
        const auto& order = DataAs<FailedOrder>();
        _Guest->SetData(ThemeUtil::GetCustomerActionDataAsset(order.Guest));
        _Guest->Play("walk", true);
        ShowFoods(order.FoodLevels);
        EventLogger::Instance().LogMainEvent("order_data_main", "unfinish_order");
        EventLogger::Instance().LogSceneEvent("order_data_scene", "unfinish_order");
    }

    void ShowFoods(const std::vector<int>& levels) const
    {
        const std::array pictures{_Food1, _Food2, _Food3};
        for (std::size_t i = 0; i < pictures.size(); ++i)
        {
            // The pictures take the first three levels in order; those left over are switched off,
            // and the check below keeps the index within the list.
            pictures[i]->Host().SetActive(i < levels.size());
            if (i < levels.size())
                ThemeUtil::SetFoodSprite(*pictures[i], levels[i]);
        }
        // Five foods give three pictures and +2; with exactly three the label is off. The text is
        // written in either case but means something only while the label is on.
        _More->Host().SetActive(levels.size() > pictures.size());
        _More->SetText(fmt::format("+{}", levels.size() - pictures.size()));
        if (!levels.empty())
            return;

        // Nothing was packed.
        constexpr float room = 180;
        _Foods->SetActive(false);
        _Rest->SetPosition(0, room);
        // Taken off the height that the paper has now, whereas the two positions are set outright:
        // a height of 800 becomes 620, and the frame goes to -90, half of what was taken away.
        _Paper->SetHeight(_Paper->Height() - room);
        _Frame->SetPosition(0, -room / 2);
    }
};
COMPONENT(OrderFailureView)

} // namespace

} // namespace game
