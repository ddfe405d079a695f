/*
 * Shows one Collectible as a card, or the place kept for them while they are missing, and handles
 * taps on both. InitItem stores who is shown and fills the widgets that the template has; the
 * click handlers and the rocking routine read that stored value. The message handler set up in
 * OnItemInit runs InitItem again with the same Collectible. InitItem therefore has to run before a
 * tap, a message or the routine needs who.
 */
#include "views/collections/CollectionItem.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "foundation/numbers/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "game/maps/SceneLevelManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

COMPONENT(CollectionItem)

constexpr float rockInterval = 4;

// On the map in play; 0 when the floor is open.
int ClosedFloorOf(const ThemedBusiness& business)
{
    const auto& businesses = Managers().BiDataManager();
    const auto& floors = businesses.TotalBiIds();
    // A floor counts only while it is locked and stands for this very business.
    const auto found = std::ranges::find_if(
        floors, [&](int floor) { return !businesses.BiUnlocked(floor) && ThemedBusiness(floor) == business; });
    return found == floors.end() ? 0 : *found;
}

// They are won in events.
void LookForMascots()
{
    // The order decides: an event scene in play leads to its tasks, a closed event feature ends
    // here, a going event with all businesses selected leads to its scene, and otherwise the event
    // window opens.
    if (SceneLevelManager::Instance().IsEvent())
        return WindowControlUtil::ShowWindow(WindowID::EventTaskView); // by its goals
    if (!Features::Instance().CheckOpen(Feature::Event))
        return;
    if (EventLeaderboardManager::Instance().OnGoing() &&
        EventDataManager::Instance().EventBusinessManager().SelectedAllBI())
        return SceneLevelManager::Instance().LaunchEventScene();
    WindowControlUtil::ShowWindow(WindowID::EventView);
}

} // namespace

void CollectionItem::Bind(engine::Fields& fields)
{
    // Only _Card is required. _GoBtn and _FloorLabel have no test of their own in ShowPlace: a
    // template with _Place and _ClosedBtn needs them too.
    fields("_Card", _Card).Optional("_Place", _Place).Optional("_CanUpgradeAnimObj", _CanUpgradeAnimObj);
    fields.Optional("_LevelLabel", _LevelLabel).Optional("_Cards", _Cards).Optional("_MaxLevelObj", _MaxLevelObj);
    fields.Optional("_NewObj", _NewObj).Optional("_GoBtn", _GoBtn).Optional("_Duty", _Duty);
    fields.Optional("_Rock", _Rock).Optional("_ClosedBtn", _ClosedBtn).Optional("_FloorLabel", _FloorLabel);
}

void CollectionItem::OnItemInit()
{
    OnClick(_Card, [this] { OnItemClick(); });
    // Nobody changes places beneath a finger.
    On({MessageName::DiamondChange, MessageName::UnlockNewBusiness}, [this] { InitItem(*who); });
    if (_Rock)
        StartRoutine(Rock());
    if (!_Place)
        return;
    // The optional buttons may be null here, so they are kept as pointers and skipped.
    for (auto* button : {&_Place->Host(), _GoBtn.Get(), _ClosedBtn.Get()})
    {
        if (button)
            OnClick(*button, [this] { OnPlaceClick(); });
    }
}

void CollectionItem::InitItem(const Collectible& shown)
{
    // The message handler passes *who itself, so shown may be the stored value; clearing who first
    // would destroy it.
    who = shown;
    const auto& saved = who->Saved();
    _Card->Show(*who);
    if (_Place)
        ShowPlace();
    const bool isReady = who->IsReady();
    for (const auto& sign : _CanUpgradeAnimObj)
        sign->SetActive(isReady);
    if (_LevelLabel)
        _LevelLabel->SetText(fmt::format("Lv.{}", saved.Level));
    if (_NewObj)
        _NewObj->SetActive(!saved.IsUnlock);
    if (_Duty && saved.IsUnlock)
        _Duty->Show(who->Mascot());
    const bool isTop = who->LevelReachMax();
    if (_MaxLevelObj)
        _MaxLevelObj->SetActive(isTop);
    if (!_Cards.Slider)
        return;
    _Cards.Slider->Host().SetActive(!isTop);
    // CardProgress divides by the cards for the next level, so it is left out at the top.
    if (!isTop)
        _Cards.Show(*who);
}

void CollectionItem::ShowPlace()
{
    const bool isMissing = !who->Saved().IsUnlock;
    _Place->Show(*who);
    _Place->Host().SetActive(isMissing);
    _Card->Host().SetActive(!isMissing);
    if (!_ClosedBtn)
        return;
    // Kept for OnPlaceClick. Without a _ClosedBtn it stays 0, and a tap on a director's place then
    // leads to the shop.
    closedFloor = isMissing ? ClosedFloorOf(who->Place()) : 0;
    _GoBtn->SetActive(closedFloor == 0);
    _ClosedBtn->SetActive(closedFloor > 0);
    LocalizationUtil::SetLabel(*_FloorLabel, std::to_string(closedFloor));
}

// Never two in step.
engine::Routine CollectionItem::Rock() const
{
    // A draw of 25 waits 2.5 seconds before the first turn, which sets the cards apart.
    co_await engine::Seconds{static_cast<float>(RandomUtil::GetRandom(40)) / 10};
    while (true)
    {
        if (who->IsReady())
            _Rock->Play();
        co_await engine::Seconds{rockInterval};
    }
}

void CollectionItem::OnPlaceClick() const
{
    if (who->IsMascot())
        LookForMascots();
    else if (closedFloor > 0)
        ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC, std::to_string(closedFloor));
    else
        ShopViewUtil::ShowShopView(ShopViewItemType::DirectorBox, PageFrom::manager);
}

void CollectionItem::OnItemClick() const
{
    WindowControlUtil::ShowWindow(who->IsMascot() ? WindowID::MascotUpgradeView : WindowID::UpgradeView, *who);
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBtnInCollection);
}

} // namespace game
