// Offers one more card of somebody for universal cards. It follows what the player has of both.
#pragma once

#include "views/collections/CollectionItem.h"

namespace game
{

class ExchangeItem final : public ItemBase
{
public:
    void InitItem(const Collectible& offered);

private:
    void OnItemInit() override;
    void Bind(engine::Fields& fields) override;
    void Refresh() const;

    engine::Ref<CollectionItem> _CollectionItem; // none where the window itself shows who it is
    engine::Ref<engine::Node> _ExchangeBtn;
    engine::Ref<engine::Label> _NeedUniversalNumLabel;
    engine::Ref<engine::Node> _InfoBtn;

    std::optional<Collectible> who;
};

} // namespace game
