// Lays pictures out on texture pages, in their order: neighbours share a page.
#pragma once

#include <string>
#include <vector>

#include "Picture.h"

namespace bake
{

struct Placed
{
    std::size_t page = 0;
    int x = 0, y = 0;
};

class Pages
{
public:
    explicit Pages(const std::vector<const Picture*>& pictures);

    struct Page
    {
        int width, height;
        std::string bytes; // the QOI file
    };

    const std::vector<Page>& Files() const { return pages; }
    const Placed& Place(std::size_t picture) const { return places[picture]; }

private:
    std::vector<Page> pages;
    std::vector<Placed> places;
};

} // namespace bake
