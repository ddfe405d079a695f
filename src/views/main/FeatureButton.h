// A button of the main screen whose feature is still to be built: it stands in its place, appears when the feature
// opens, and says that it is not open yet.
//
// LATER: each feature brings a button of its own, with its countdown and its dot.
#pragma once

#include "ui/ItemBase.h"

namespace game
{

NAMED_ENUM(OpeningFeature, Any, Rank, Mascot)

class FeatureButton final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody&) override { UpdateState(); }

protected:
    std::vector<MessageName> AddMessage() override { return {MessageName::UnlockAction}; }
    void OnItemInit() override;

private:
    void UpdateState() const;

    engine::Ref<engine::Node> _Button;
    OpeningFeature _Feature = OpeningFeature::Any; // those of the column are shown by it
};

} // namespace game
