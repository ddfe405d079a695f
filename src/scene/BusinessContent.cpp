/*
 * Builds the business floors with the roof on top, and scrolls the view over them. BuildFloors and
 * Grow work as a pair: the first puts everything at its final height, the second plays the rise.
 * Scrolling reckons with heightToCome and not with height, so the view can head for its final
 * place while the top floor is still rising. RestAt turns a wanted place into one that does not
 * cut the building site, and Settle applies it once the view has come to rest. OnLateUpdate calls
 * these in order each frame and ends by choosing which floors are drawn.
 */
#include "scene/BusinessContent.h"

#include <cmath>
#include <utility>

#include "engine/core/Templates.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/SingletonManager.h"
#include "scene/StoreyGrowth.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/screen/ScreenAdaptation.h"

namespace game
{

namespace
{

COMPONENT(BusinessContent)

// Roof and sky above the floors, and the street below them.
constexpr float outsideHeight = 400 + 800;
constexpr float scrollFrames = 20;
constexpr std::size_t firstFloors = 4, floorsAFrame = 2; // a tall building rises beneath the splash, without a halt
constexpr float siteHeight = 192;                        // of a floor that is still to be built
constexpr float slabHeight = 24;                         // all of it that still counts as unseen
constexpr float stageHeight = 380;                       // of a festival, with its band
constexpr float roofHeight = 410;                        // with all that is done there
constexpr float mostRaised = 180;                        // from the street, with all guests in the hall in sight

BusinessDataManager& Businesses()
{
    return Managers().BiDataManager();
}

// Called every frame for the arrows and the hint, so it leaves a node alone that is already in the
// right state.
void SwitchOn(engine::Node& node, bool on)
{
    if (node.ActiveSelf() != on)
        node.SetActive(on);
}

} // namespace

void BusinessContent::OnItemInit()
{
    Businesses().OpenPaidBi();
    BuildFloors(firstFloors);
    OnClick(_MoveUpBtn, [this] { ScrollTo(std::min(Height() + HiddenHeight() + roofHeight, TopHeight())); });
    OnClick(_MoveDownBtn, [this] { ScrollTo(RestAt(0)); });
    _ScrollView->AddDragStart([this] { StopRoutine(scrolling); }); // the player's finger goes first
    _ScrollView->AddMove(
        [this]
        {
            OnScrollMoved();
            // Noted after OnScrollMoved, which may have put the view back on the ground. Settle
            // leaves the view alone while it stands at this height.
            playersPlace = Height();
        });

    On(MessageName::UpdateBusinessPosToCenter, [this](BusinessType business) { ShowFloor(business); });
    On(MessageName::UnlockNewBusiness,
       [this]
       {
           // BuildFloors sets height to the full height, so the old one is kept for Grow to start
           // from.
           const float before = height;
           BuildFloors(Businesses().TotalBiIds().size());
           const float hidden = HiddenHeight() + (Businesses().UnlockedAllBusiness() ? SightHeight() : 0);
           if (hidden > 0)
               ScrollTo(Height() + hidden);
           Grow(before);
       });
}

bool BusinessContent::LacksFloors() const
{
    const auto& businesses = Businesses();
    const int last = static_cast<int>(floors.size());
    // With three floors built, a fourth is lacking if business 3 is unlocked and the last id is
    // above 3.
    return last == 0 || (last < businesses.TotalBiIds().back() && businesses.BiUnlocked(last));
}

void BusinessContent::BuildFloors(std::size_t count)
{
    while (floors.size() < count && LacksFloors())
    {
        auto& floor = ResourceUtil::MakeItem(ResourceName::BiItem, _BiGrid->Host());
        floors.emplace_back(floor);
        floor.Get<BusinessItem>()->InitData(static_cast<int>(floors.size()));
    }
    // A running growth would go on raising floors.back(), which may soon be another floor. Scales
    // are reset for the same reason, as the former top may have been left squeezed.
    StopRoutine(growing);
    for (const auto& floor : floors)
        floor->SetScale(1);
    _BiGrid->Reposition();
    heightToCome = FullHeight();
    RaiseTo(heightToCome);
    // The extra cell leaves room for a site that becomes a whole floor later, since Grow does not
    // set the area again.
    _Area->SetHeight(height + _BiGrid->CellHeight() + outsideHeight);
    UpdateRoof();
}

float BusinessContent::HeightBelowTop() const
{
    // Needs at least one floor: the size is unsigned, and 0 - 1 would wrap round.
    return _BiGrid->CellHeight() * static_cast<float>(floors.size() - 1);
}

float BusinessContent::FullHeight() const
{
    const bool isSite = floors.back()->Get<BusinessItem>()->IsSite();
    return HeightBelowTop() + (isSite ? siteHeight : _BiGrid->CellHeight());
}

void BusinessContent::RaiseTo(float newHeight)
{
    height = newHeight;
    _Roof->SetPosition(0, height);
    const float below = HeightBelowTop();
    // The share of the top floor that has risen. If it starts at 800 and will end at 1200, a
    // height of 900 gives 0.25.
    const float size = (height - below) / (heightToCome - below);
    floors.back()->SetScale({1, size, 1});
    floors.back()->SetPosition(0, below - _BiGrid->CellHeight() * (1 - size) / 2);
}

void BusinessContent::Grow(float from)
{
    StopRoutine(growing);
    heightToCome = FullHeight();
    // A site is lower than a cell, so the old height may lie below the new top floor's foot. The
    // rise then starts at that foot, with size 0.
    growing = StartRoutine(GrowStorey([this, from = std::max(from, HeightBelowTop()), to = heightToCome](float share)
                                      { RaiseTo(std::lerp(from, to, share)); }));
}

void BusinessContent::UpdateRoof()
{
    const bool isFinished = Businesses().UnlockedAllBusiness();
    _TopRoof->SetActive(isFinished);
    _RoofSkeleton->Host().SetActive(!isFinished);
    _RoofSkeleton->Play("animation01_0" + ThemeUtil::ThemeId(), true);
}

// The building never leaves the ground.
void BusinessContent::OnScrollMoved()
{
    if (Height() < 0)
        _ScrollView->ResetPosition();
    SwitchOn(*_MoveDownBtn, Height() > RestAt(0) + 5);
    SwitchOn(*_MoveUpBtn, TopHeight() > Height() + 5 && HiddenHeight() + SightHeight() > 5); // not for the sky alone
}

float BusinessContent::RestAt(float place) const
{
    // What would be hidden with the view at that place. Up to 168 (192 - 24) the view goes up by
    // it: place 1000 with 100 hidden gives 1100. From 168 on it stays, as no more than the slab
    // shows. A place in the lower half of the first cell is first taken as 0: place 50 with 100
    // hidden becomes 150 hidden, so the result is 150.
    float hidden = HiddenHeight() + Height() - place;
    if (hidden > 0 && place < _BiGrid->CellHeight() / 2) // rather the hall in whole
        hidden += std::exchange(place, 0.0f);
    if (hidden > 0)
        return hidden < siteHeight - slabHeight ? place + hidden : place;
    // Here all floors are in sight, so hidden is zero or negative. At a festival with hidden at
    // -300, 80 of the band's 380 is cut off and the view goes up by 80; from 180 on it stays.
    const float hiddenStage = SceneLevelManager::Instance().IsEvent() ? hidden + SightHeight() : 0;
    return hiddenStage > 0 && hiddenStage < mostRaised ? place + hiddenStage : place;
}

// Tutorials and hints bring what they point at just into view.
void BusinessContent::Settle()
{
    const float hidden = HiddenHeight();
    // A changed value means that the view or the building has moved since the last frame, so
    // settling waits for a frame without change.
    const bool isMoving = std::exchange(lastHidden, hidden) != hidden;
    // The order matters: settled is written only when the first two tests fail. Each resting
    // position is thus dealt with once, and not again every frame.
    if (isMoving || Height() == playersPlace || std::exchange(settled, hidden) == hidden)
        return;
    if (const float rest = RestAt(Height()); rest != Height())
        ScrollTo(rest);
}

void BusinessContent::ScrollTo(float place)
{
    // Stops a running scroll even if the view is disabled and no new one starts.
    StopRoutine(scrolling);
    if (_ScrollView->Enabled())
        scrolling = StartRoutine(PlayMoveScroll(place));
}

engine::Routine BusinessContent::PlayMoveScroll(float place)
{
    const float start = Height();
    for (float frame = 1; frame <= scrollFrames; ++frame)
    {
        const float share = frame / scrollFrames;
        const float eased = share * share * (3 - 2 * share);
        // Reckoned from the present height, so each frame lands on the curve whatever moved the
        // view in between. After 5 of 20 frames the share is 0.25 and eased 0.15625: 100 of 640
        // units. The last frame has share 1 and ends exactly at the place.
        _ScrollView->MoveRelative({0, Height() - std::lerp(start, place, eased), 0});
        co_await engine::NextFrame{};
    }
}

float BusinessContent::FloorsBottom() const
{
    // The grid's origin is the middle of the first floor, hence the half cell down to its foot.
    return _ScrollView->Host().ToLocal(_BiGrid->Host().WorldPosition()).y - _BiGrid->CellHeight() / 2;
}

float BusinessContent::SightHeight() const
{
    if (SceneLevelManager::Instance().IsEvent())
        return stageHeight;
    return Businesses().UnlockedAllBusiness() ? roofHeight : 0;
}

float BusinessContent::HiddenHeight() const
{
    // Negative when the floors end below the top of the view; RestAt needs that sign to reckon how
    // much of the band is cut off.
    return FloorsBottom() + heightToCome - _ScrollView->Panel().Window().top + ScreenAdaptation::NotchHeight();
}

void BusinessContent::ShowFloor(BusinessType business)
{
    const auto index = static_cast<std::size_t>(business) - 1;
    // The floor may not have been built yet, as tall buildings rise over several frames. If a
    // closed business lies in between, the building stops short and the view stays where it is.
    BuildFloors(index + 1);
    if (index >= floors.size())
        return;
    const float middle = _ScrollView->Host().ToLocal(floors[index]->WorldPosition()).y;
    _ScrollView->MoveRelative({0, Height() - RestAt(middle), 0});
    OnScrollMoved();
}

void BusinessContent::OnLateUpdate()
{
    if (LacksFloors())
        BuildFloors(floors.size() + floorsAFrame);
    // Grow sets heightToCome at once, so one change starts one growth and not a new one each
    // frame.
    if (FullHeight() != heightToCome) // the player has paid for the site
        Grow(height);
    Settle();
    _ScrollView->SetEnabled(TopHeight() > 0);
    OnScrollMoved(); // hints and tutorials move it, too
    SwitchOn(*_MoveUpHint, floors.back()->Get<BusinessItem>()->CanOpen() && HiddenHeight() > siteHeight / 2);

    // What is out of sight goes on earning and is not drawn.
    const auto window = _ScrollView->Panel().Window();
    const float cell = _BiGrid->CellHeight();
    float place = FloorsBottom() + cell / 2;
    for (const auto& floor : floors)
    {
        // A whole cell is tested though a floor reaches only half a cell from its middle, so
        // floors are drawn from half a cell outside the view.
        floor->SetDrawn(place + cell > window.bottom && place - cell < window.top);
        place += cell;
    }
}

} // namespace game
