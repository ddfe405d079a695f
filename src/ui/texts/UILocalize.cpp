// Shows the drawing that a text names, another one in each language: for signs with words on them. Labels follow the
// language by themselves.
#include "engine/core/Templates.h"
#include "engine/services/Texts.h"
#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"

namespace game
{

namespace
{

class UILocalize final : public ItemBase
{
    std::string key;
    FIELDS(key)

    engine::Texts::Watcher watcher = engine::Texts::Instance().Watch([this] { OnLocalize(); });

    void OnItemInit() override { OnLocalize(); }

    void OnLocalize() const { engine::Need<engine::Sprite>(Host()).SetSprite(engine::Texts::Instance().Get(key)); }
};
COMPONENT(UILocalize)

} // namespace

} // namespace game
