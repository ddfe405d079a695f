// The filter of the directors' exchange: all countries, or one of those that are open. The arrow unfolds the choices; a
// chosen one stays in their place.
#include "engine/core/Templates.h"
#include "engine/widgets/Sprite.h"
#include "game/building/GameStateManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

constexpr float SectionBtnOffsetY = -70;

class DirectorSectionContent final : public ItemBase
{
    engine::Ref<engine::Node> _ArrowBtn;
    std::vector<engine::Ref<engine::Sprite>> _SectionBtns; // for all countries, then for each by its number
    FIELDS(_ArrowBtn, _SectionBtns)

    SceneId section{}; // none: all
    bool isUnfolded = false;

    void OnItemInit() override
    {
        OnSingleClick(_ArrowBtn,
                      [this]
                      {
                          isUnfolded = !isUnfolded;
                          Refresh();
                      });
        for (std::size_t i = 0; i < _SectionBtns.size(); ++i)
            OnClick(_SectionBtns[i], [this, i] { OnSectionClick(static_cast<SceneId>(i)); }, {});
        Refresh();
    }

    void OnSectionClick(SceneId map)
    {
        if (!std::exchange(isUnfolded, false))
            return;
        section = map;
        Refresh();
        MessageManager::Instance().SendMessage(MessageName::ExchangeDirectorSectionChange, section);
    }

    void Refresh() const
    {
        int row = 0;
        for (std::size_t i = 0; i < _SectionBtns.size(); ++i)
        {
            const auto map = static_cast<SceneId>(i);
            const bool isOffered = map == SceneId{} || GameStateManager::Instance().MapUnlock(map);
            const bool isShown = isUnfolded ? isOffered : map == section;
            auto& button = *_SectionBtns[i];
            button.Host().SetActive(isShown);
            button.Host().SetPosition(0, isUnfolded ? static_cast<float>(row) * SectionBtnOffsetY : 0);
            button.SetSprite(isUnfolded && map == section ? "segment-on" : "segment");
            row += isShown;
        }
    }
};
COMPONENT(DirectorSectionContent)

} // namespace

} // namespace game
