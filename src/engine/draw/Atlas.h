// Named pictures that share texture pages. Atlases are baked once for each theme folder, so that one sprite name shows
// the drawing of the current country.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Patch.h"
#include "engine/draw/Texture.h"

namespace engine
{

// One drawing on a page. Pages hold drawings without their transparent margins.
struct SpriteImage
{
    std::string name;
    Texture* page = nullptr;
    Rect pixels;     // on the page, y down: left, bottom = upper edge, right, top = lower edge
    Vec2 size{0, 0}; // of the whole drawing in design units
    Rect drawn;      // the part of it that the page holds, in units from the drawing's lower left corner
    Rect border;     // widths of the edges that a sliced sprite does not stretch, in units (left, bottom, right, top)

    Patch Drawn() const; // all that the page holds
};

class Atlas
{
public:
    Atlas(std::string name, std::string folder) : name(std::move(name)), folder(std::move(folder)) {}

    const std::string& Name() const { return name; }
    const std::string& Folder() const { return folder; }

    // Null when there is none; Find logs that, once a name.
    const SpriteImage* Find(std::string_view sprite) const;
    const SpriteImage* Probe(std::string_view sprite) const;
    const std::vector<SpriteImage>& Sprites() const { return sprites; } // in the order of the drawings' names
    void Add(SpriteImage sprite);
    void Prepare() const; // its pages; see Texture

private:
    std::string name, folder;
    std::vector<SpriteImage> sprites;
    std::map<std::string, std::size_t, std::less<>> places;
    mutable std::set<std::string, std::less<>> missing;
};

// All atlases of the content. Pages are loaded when they are first drawn; themes may share them.
class Atlases
{
public:
    static Atlases& Instance();

    // The theme folder ("1", "2", …) whose drawings templates show.
    std::string currentFolder = "1";

    // An atlas of that folder, or of a certain one; null when there is none (logged once).
    Atlas* Find(std::string_view atlas) { return Find(atlas, currentFolder); }
    Atlas* Find(std::string_view atlas, std::string_view folder);

private:
    using Theme = std::map<std::string, std::unique_ptr<Atlas>, std::less<>>; // null: known to be missing

    Theme Load(const std::string& folder);

    std::map<std::string, Theme, std::less<>> themes;
    std::map<std::filesystem::path, std::unique_ptr<Texture>> pages;
};

} // namespace engine
