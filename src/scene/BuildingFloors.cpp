/*
 * Stacks the business floors from the bottom up and keeps the roof on the highest one. Build adds
 * floors while the top one is open and a further business exists, then leaves everything at full
 * height at once. Grow replays the rise over some frames through RaiseTo, so it comes after Build,
 * which stops any growth. Both share heightToCome, and OnLateUpdate compares it with FullHeight to
 * notice that the top floor has turned from a site into a whole floor.
 */
#include "scene/BuildingFloors.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "scene/StoreyGrowth.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

COMPONENT(BuildingFloors)

constexpr std::size_t firstFloors = 4, floorsAFrame = 2; // a tall building rises beneath the splash, without a halt

BusinessDataManager& Businesses()
{
    return Managers().BiDataManager();
}

} // namespace

void BuildingFloors::OnItemInit()
{
    Businesses().OpenPaidBi();
    Build(firstFloors);
    On(MessageName::UnlockNewBusiness,
       [this]
       {
           // Taken first, because Build sets height to the full height at once and the rise has to
           // start from the old one.
           const float before = height;
           Build(Businesses().TotalBiIds().size());
           Grow(before);
           openings.Tell(*this);
       });
}

bool BuildingFloors::LacksFloors() const
{
    const auto& businesses = Businesses();
    const int last = static_cast<int>(floors.size());
    return last == 0 || (last < businesses.TotalBiIds().back() && businesses.BiUnlocked(last));
}

void BuildingFloors::Build(std::size_t count)
{
    // The count is only an upper bound: LacksFloors ends the loop at the first closed business.
    while (floors.size() < count && LacksFloors())
    {
        auto& floor = ResourceUtil::MakeItem(ResourceName::BiItem, _BiGrid->Host());
        floors.emplace_back(floor);
        floor.Get<BusinessItem>()->InitData(static_cast<int>(floors.size()));
    }
    StopRoutine(growing);
    // A growth that was cut short leaves its floor squeezed and shifted; this and Reposition undo
    // it before another floor may become the top one.
    for (const auto& floor : floors)
        floor->SetScale(1);
    _BiGrid->Reposition();
    heightToCome = FullHeight();
    RaiseTo(heightToCome);
    UpdateRoof();
}

float BuildingFloors::HeightBelowTop() const
{
    return FloorHeight() * static_cast<float>(floors.size() - 1);
}

float BuildingFloors::FullHeight() const
{
    const bool isSite = floors.back()->Get<BusinessItem>()->IsSite();
    return HeightBelowTop() + (isSite ? siteHeight : FloorHeight());
}

// Scaling works about the floor's middle, so the floor also sinks by half of what it lacks. With
// floors 400 high, half size moves it down by 100 and its lower edge stays put.
void BuildingFloors::RaiseTo(float newHeight)
{
    height = newHeight;
    _Roof->SetPosition(0, height);
    const float below = HeightBelowTop();
    const float size = (height - below) / (heightToCome - below);
    floors.back()->SetScale({1, size, 1});
    floors.back()->SetPosition(0, below - FloorHeight() * (1 - size) / 2);
}

void BuildingFloors::Grow(float from)
{
    StopRoutine(growing);
    heightToCome = FullHeight();
    // The old height can lie below the new floor's foot, since a site is lower than a floor; the
    // maximum keeps the size from going negative.
    growing = StartRoutine(GrowStorey([this, from = std::max(from, HeightBelowTop()), to = heightToCome](float share)
                                      { RaiseTo(std::lerp(from, to, share)); }));
}

void BuildingFloors::UpdateRoof()
{
    const bool isFinished = Businesses().UnlockedAllBusiness();
    _TopRoof->SetActive(isFinished);
    _Works->SetActive(!isFinished);
    _RoofSkeleton->Play("animation01_0" + ThemeUtil::ThemeId(), true);
}

engine::Vec3 BuildingFloors::Foot() const
{
    return _BiGrid->Host().ToWorld({0, -FloorHeight() / 2, 0});
}

engine::Node* BuildingFloors::Floor(BusinessType business)
{
    const auto number = static_cast<std::size_t>(business);
    if (number > floors.size())
        Build(number);
    return number <= floors.size() ? &*floors[number - 1] : nullptr;
}

bool BuildingFloors::CanOpenNext() const
{
    return !floors.empty() && floors.back()->Get<BusinessItem>()->CanOpen();
}

void BuildingFloors::DrawBetween(float low, float high) const
{
    float middle = FloorHeight() / 2;
    for (const auto& floor : floors)
    {
        // Each floor reaches half a floor from its middle, so testing a whole one leaves half a
        // floor of margin.
        floor->SetDrawn(middle + FloorHeight() > low && middle - FloorHeight() < high);
        middle += FloorHeight();
    }
}

void BuildingFloors::OnLateUpdate()
{
    if (LacksFloors())
        Build(floors.size() + floorsAFrame);
    if (FullHeight() != heightToCome) // the player has paid for the site
        Grow(height);
}

} // namespace game
