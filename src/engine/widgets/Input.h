// A line of text that the player can write. A label shows it, and a hint while it is empty.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Fields.h"
#include "engine/widgets/Handlers.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Touch.h"

namespace engine
{

// The keys with a meaning of their own in a text; and the one that goes back, Escape or a phone's.
NAMED_ENUM(Key, Other, Enter, Backspace, Delete, Left, Right, Home, End, Back)

class Input final : public Component, public TouchListener
{
public:
    const std::string& Text() const { return text; }
    void SetText(std::string_view value);
    void SetHint(std::string_view value);
    engine::Label* Label() const { return label.Get(); }

    // Handlers add up; they hear of what the player does. They may set the text.
    void AddChange(std::function<void()> handler) { changes.Add(std::move(handler)); }
    void AddSubmit(std::function<void()> handler) { submits.Add(std::move(handler)); }

    // What the keyboard sends while this is the field that the player writes in.
    void Write(std::string_view typed);
    void Press(Key key);
    Rect Caret() const; // in the world

    void Bind(Fields& fields) override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnTap() override;

private:
    void Edit(std::size_t from, std::size_t to, std::string_view replacement);
    void Show();

    Ref<engine::Label> label, mark; // the mark shows where the next character goes
    Handlers<> changes, submits;
    std::string text, hint;
    std::size_t caret = 0; // bytes
    int limit = 0;         // characters; 0: any number
};

} // namespace engine
