// A glove that slides from what is to be dragged to where it belongs, with dots along the way. In the kitchen that is a
// food and the bag of a guest who wants it or, when nobody does, its twin.
#pragma once

#include <vector>

#include "engine/core/Fields.h"
#include "engine/widgets/Sprite.h"

namespace game
{

class DragHint final : public engine::Component
{
public:
    bool Find();                               // false: there is nothing to drag now
    bool IsNew() const { return isNew; }       // other ends than at the last look
    int Place() const { return places.first; } // on the board, of what is dragged
    const engine::Ref<engine::Node>& From() const { return from; }
    const engine::Ref<engine::Node>& To() const { return to; }
    std::vector<engine::Ref<engine::Node>> Touchable() const; // both, or the whole counter and all that the guest wants
    const std::pair<engine::Vec2, engine::Vec2>& Ends() const { return ends; } // as they were last shown

    void Show(engine::Vec2 start, engine::Vec2 end); // in its own units
    void Hide();

    void Bind(engine::Fields& fields) override
    {
        fields("_Carried", _Carried).Optional("_Way", _Way).Optional("_Dots", _Dots).Optional("_Arrow", _Arrow);
    }

private:
    void ShowWay(engine::Vec2 first, engine::Vec2 last) const;

    engine::Ref<engine::Widget> _Carried; // with the glove
    engine::Ref<engine::Node> _Way, _Arrow;
    engine::Ref<engine::Sprite> _Dots;

    engine::Ref<engine::Node> from, to;
    std::pair<engine::Vec2, engine::Vec2> ends;
    std::pair<int, int> places{0, 0}; // on the board; the second is 0 for the bag
    bool isNew = false;
    double start = 0;
};

} // namespace game
