// The column of side buttons. Each appears when its feature opens, so that the screen is calm at first. The player can
// fold the column away; the button that does so then has a dot when something in it waits.
#pragma once

#include <array>

#include "engine/motion/Tween.h"
#include "engine/widgets/Grid.h"
#include "engine/widgets/Sprite.h"
#include "ui/ItemBase.h"
#include "views/main/SecondTick.h"

namespace game
{

class LeftItemsContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;
    void OnItemUpdate() override;

private:
    void UpdateButtons() const;
    void UpdateFoldSprite() const;
    void UpdateFoldRedDot() const;
    void OnClickFold();

    engine::Ref<engine::Grid> _Grid;
    std::array<engine::Ref<engine::Node>, 7> features;
    engine::Ref<engine::Node> _EventTaskObj, _LimitOfferObj, _HolidayGiftObj;
    engine::Ref<engine::Sprite> _FoldBtn;
    engine::Ref<engine::Node> _FoldRodot;
    engine::Ref<engine::ScaleTween> _TweenAnim; // forward folds

    bool isFolded = false;
    SecondTick tick;
};

} // namespace game
