// A world with a little content of its own: curves, a rig with two bones, a figure of two coloured squares.
#pragma once

#include <SDL.h>

#include "engine/core/Templates.h"
#include "engine/draw/Translucent.h"
#include "engine/Folder.h"
#include "engine/Scene.h"
#include "engine/services/Content.h"

// Gives motion tests a scene together with the files the engine reads for them. The first one
// constructed creates a folder, points Content and Templates at it and fills it; later ones only
// take a reference to the same folder. Tests add templates of their own through Build, which
// writes XML into that folder and instantiates it below the root of the world.
class Stage : public Scene
{
protected:
    engine::Node& Build(const std::string& xml)
    {
        // The counter runs on through all tests of the process, so paths are Prefabs/Test0,
        // Prefabs/Test1 and so on. A path used twice could bring back the content kept from its
        // first reading.
        static int number = 0;
        const auto path = "Prefabs/Test" + std::to_string(number++);
        files.Write(path + ".xml", xml);
        return engine::Templates::Instance().Instantiate(path, world.Root());
    }

    // Draws nothing and only holds the value, so that a test can read back what an AlphaTween has
    // set.
    struct Glass : engine::Component, engine::Translucent
    {
        float alpha = 1;
        float Alpha() const override { return alpha; }
        void SetAlpha(float value) override { alpha = value; }
    };

private:
    // Content is kept for the whole process once it is read, so all tests share it.
    struct Files : Folder
    {
        Files()
        {
            engine::Content::Instance().SetRoot(path);
            engine::Templates::Instance().SetRoot(path);
            Write("Config/TweenCurves.json", R"({
                "Bomb": {"keys": [[0, 0], [0.6, 1.2], [1, 1]]}, "Line": {"linear": true, "keys": [[0, 0], [1, 1]]}})");
            // The clip "raise" names "wave" as its successor, and "wave" begins with the upper
            // bone at the 90 degrees of the last key in "raise".
            Write("Figures/rigs/arm.json", R"({
                "origin": [10, 40],
                "bones": [{"name": "upper", "pivot": [10, 10]}, {"name": "lower", "parent": "upper", "pivot": [10, 20]}],
                "slots": [{"bone": "lower", "part": "lower"}, {"bone": "upper", "part": "upper"}],
                "clips": {"raise": {"duration": 1, "next": "wave", "bones": {"upper": {"linear": true, "rotate": [[0, 0], [0.5, 90]]}}},
                          "wave": {"duration": 0.5, "bones": {"upper": {"rotate": [[0, 90]]}, "lower": {"rotate": [[0, 90]]}}}}})");
            Write("Figures/rigs/arms.json", R"({"extends": "arm",
                "bones": [{"name": "other", "parent": "upper", "pivot": [0, 0], "offset": [-5, 0]},
                          {"name": "bag", "parent": "lower", "pivot": [10, 30], "upright": true}],
                "clips": {"rest": {"duration": 2}}})");
            Write("Figures/Arm.json", R"({"rig": "arm", "atlas": "Parts", "parts": {
                "upper": {"sprite": "red", "x": 5, "y": 10}, "lower": {"sprite": "blue", "x": 5, "y": 20}}})");

            // One page, its left half red and its right half blue.
            const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> page(
                SDL_CreateRGBSurfaceWithFormat(0, 20, 10, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
            const SDL_Rect left{0, 0, 10, 10}, right{10, 0, 10, 10};
            SDL_FillRect(page.get(), &left, 0xFFFF0000);
            SDL_FillRect(page.get(), &right, 0xFF0000FF);
            // The second number after each name has to agree with the rectangles filled above: 10
            // for blue, 0 for red.
            Write("Atlas/1/index.txt", "page\tpage.bmp\t20\t10\natlas\tParts\n"
                                       "sprite\tblue\t0\t10\t0\t10\t10\t1\t10\t10\t0\t0\t0\t0\t0\t0\n"
                                       "sprite\tred\t0\t0\t0\t10\t10\t1\t10\t10\t0\t0\t0\t0\t0\t0\n");
            SDL_SaveBMP(page.get(), (path / "Atlas/1/page.bmp").c_str());
        }

        static const Files& Shared()
        {
            static const Files files;
            return files;
        }
    };
    const Files& files = Files::Shared();
};
