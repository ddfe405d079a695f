// A small screen in memory on which a test draws its scene and looks at the pixels.
#pragma once

#include <SDL.h>

#include "engine/draw/Graphics.h"
#include "engine/Scene.h"

class Canvas : public Scene
{
protected:
    static constexpr int width = 108, height = 192; // a tenth of the design size

    // Draws the world as it is.
    void Show()
    {
        list.Collect(world.Root(), graphics.View());
        picture = graphics.Take(list);
    }

    // Red, green and blue as 0xRRGGBB, at a place in design units from the centre.
    unsigned At(float x, float y) const
    {
        const int column = width / 2 + static_cast<int>(x / 10), row = height / 2 - static_cast<int>(y / 10);
        const auto* line = static_cast<const char*>(picture->pixels) + row * picture->pitch;
        return reinterpret_cast<const unsigned*>(line)[column] & 0xFFFFFF;
    }

    engine::Node& Add(engine::Node& parent, float x = 0, float y = 0)
    {
        auto& node = parent.AddChild("node");
        node.SetPosition(x, y);
        return node;
    }

    engine::Graphics graphics{width, height};
    engine::DrawList list;
    engine::Graphics::Picture picture;
    engine::Node& root = [this]() -> engine::Node&
    {
        auto& node = world.Root().AddChild("UI Root");
        node.SetScale(1 / engine::Screen::unitsPerWorld);
        return node;
    }();
};
