// The button that says how many levels the player buys at once, and goes on to the next choice.
#pragma once

#include "engine/widgets/Label.h"
#include "ui/ItemBase.h"

namespace game
{

class PlusStateContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody&) override { UpdateStateLabel(); }

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::LanguageChange}; }
    void OnItemInit() override;

private:
    void UpdateStateLabel() const;
    void OnPlusStateClick() const;

    engine::Ref<engine::Node> _PlusLevelStateBtn;
    engine::Ref<engine::Label> _PlusLevelStateLabel;
};

} // namespace game
