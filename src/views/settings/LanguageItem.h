// One of the languages: a tap changes to it. It is marked while it is the current one.
#pragma once

#include "ui/ItemBase.h"
#include "ui/LocalLanguageSelection.h"

namespace game
{

class LanguageItem final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody&) override { RefreshSelect(); }

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::LanguageChange}; }
    void OnItemInit() override;

private:
    void RefreshSelect() const;
    void OnClickItem() const;

    LocalLanguage _LocalLanguage{};
    engine::Ref<engine::Node> _SelectObj;
};

} // namespace game
