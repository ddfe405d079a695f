// A screen of 1080 x 1920 with an empty interface, and a finger. All places are in units from the middle of the screen.
#pragma once

#include "engine/core/Templates.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Panel.h"

class Play : public Scene
{
protected:
    Play()
    {
        static const Words words; // texts and fonts are read once a process
        engine::Content::Instance().SetRoot(words.path);
        engine::Screen::Current() = {};
        ui.SetScale(1 / engine::Screen::unitsPerWorld);
    }
    ~Play() override { finger.Cancel(); }

    engine::Node& Box(engine::Node& parent, std::string_view name, engine::Vec2 place, engine::Vec2 size, int depth = 0)
    {
        auto& node = parent.AddChild(name);
        node.SetPosition(place.x, place.y);
        auto& widget = node.Add<engine::Widget>();
        widget.SetSize(size.x, size.y);
        widget.SetDepth(depth);
        return node;
    }
    // A box that writes its name down when it is tapped.
    engine::Node& Key(engine::Node& parent, std::string_view name, engine::Vec2 place, engine::Vec2 size, int depth = 0)
    {
        auto& node = Box(parent, name, place, size, depth);
        engine::Button::Of(node).SetClick([this](engine::Node& tapped) { taps += tapped.Name() + ' '; });
        return node;
    }

    // A piece of a template, below the interface.
    engine::Node& Build(std::string_view xml)
    {
        folder.Write("Piece.xml", xml);
        engine::Templates::Instance().SetRoot(folder.path);
        return engine::Templates::Instance().Instantiate("Piece", ui);
    }

    static engine::Vec2 Pixel(engine::Vec2 place) { return {540 + place.x, 960 - place.y}; }
    void Tap(engine::Vec2 place)
    {
        finger.Down(Pixel(place));
        finger.Up(Pixel(place));
    }
    // Goes on a straight way, a step a frame, and stays down.
    void Pull(engine::Vec2 from, engine::Vec2 to, int steps = 5)
    {
        finger.Down(Pixel(from));
        for (int i = 1; i <= steps; ++i)
        {
            finger.Move(Pixel(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps))));
            Frames(1, 1.0f / 60);
        }
    }

    struct Words : Folder
    {
        Words()
        {
            Write("CSV/Common/Language.csv",
                  "key\tEnglish\tGerman\nbuy\tBuy\tKaufen\nSplit/left\t{0} left\tnoch {0}\n");
            Write("Font/Main.font", "/usr/share/fonts/opentype/dosis/Dosis-ExtraBold.otf\n");
        }
    };

    engine::Node& ui = world.Root().AddChild("UI Root");
    engine::InputDriver& finger = engine::InputDriver::Instance();
    std::string taps;
    Folder folder;
};
