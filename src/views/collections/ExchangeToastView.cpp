// Tells that cards which somebody on the top level can't use have become universal cards.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "game/collections/ExchangeToastContextData.h"
#include "ui/windows/WindowBase.h"
#include "views/common/Portrait.h"

namespace game
{

namespace
{

// Opened with an ExchangeToastContextData, it shows whose cards were exchanged, how many, and how
// many universal cards came of them.
class ExchangeToastView final : public WindowBase
{
    engine::Ref<Portrait> _DirectorItem, _MascotItem; // one of them
    engine::Ref<engine::Label> _NumLabel, _UniversalNumLabel;
    engine::Ref<engine::Sprite> _UniversalIcon;
    FIELDS(_DirectorItem, _MascotItem, _NumLabel, _UniversalNumLabel, _UniversalIcon)

    void OnShowWindow() override
    {
        const auto& data = DataAs<ExchangeToastContextData>();
        // A filled MascotId decides for a mascot; otherwise the business type and the scene name
        // the director.
        const bool isMascot = !data.MascotId.empty();
        const auto who =
            isMascot ? Collectible(data.MascotId) : Collectible(ThemedBusiness(data.BusinessType, data.SceneId));
        // Both nodes are set each time, so exactly one portrait is active, the one that Show fills
        // below.
        _DirectorItem->Host().SetActive(!isMascot);
        _MascotItem->Host().SetActive(isMascot);
        (isMascot ? _MascotItem : _DirectorItem)->Show(who);
        _UniversalIcon->SetSprite(isMascot ? "mascot_universal_card" : "universal_card");
        _NumLabel->SetText(fmt::format("x{}", data.ExchangeNum));
        _UniversalNumLabel->SetText(fmt::format("x{}", data.UniversalCardNum));
    }
};
COMPONENT(ExchangeToastView)

} // namespace

} // namespace game
