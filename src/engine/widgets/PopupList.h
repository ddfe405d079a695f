// A field that opens a list of values when it is tapped. The chosen value stands in a label, whose look the list takes
// over.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/widgets/Label.h"
#include "engine/widgets/Touch.h"

namespace engine
{

class PopupList final : public Component, public TouchListener
{
public:
    void Clear() { items.clear(); }
    void AddItem(std::string_view text) { items.emplace_back(text); }
    const std::string& Value() const { return value; }
    void SetValue(std::string_view text);

    void Bind(Fields& fields) override;
    void OnCreate() override;
    void OnDisable() override { Close(); }
    void OnTap() override;

private:
    void Open();
    void Close();
    void AddRow(Node& rows, int index);

    std::vector<std::string> items;
    std::string value;
    Ref<Label> label;
    Ref<Node> list;
    Color background = Color::FromBytes(255, 255, 255);
    Vec2 row{400, 70};
};

} // namespace engine
