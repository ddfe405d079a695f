// Stacks the active children of its node from top to bottom, each as high as what it shows. It does so on request, at
// once, and by itself before it is first shown. A child's size is that of its own widget or, without one, of all
// widgets below it.
#pragma once

#include "engine/core/Fields.h"

namespace engine
{

class Table final : public Component
{
public:
    void Reposition();

    void Bind(Fields& fields) override { fields.Optional("gap", gap); }
    void OnStart() override { Reposition(); }

private:
    float gap = 0;
};

} // namespace engine
