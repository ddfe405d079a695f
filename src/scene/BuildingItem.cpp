/*
 * Runs what the floors have in common: buying levels by tap or by holding, the bar towards the
 * next milestone, and the director. UpdateData keeps the next step in levelUpModel, and the price
 * label, the check for enough money and the purchase all work from that copy. Taps and the repeats
 * from OnItemUpdate both buy through ClickLevelUpBtn. The labels are not changed there but in
 * answer to the level-up message for this floor, which calls Refresh.
 */
#include "scene/BuildingItem.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/widgets/PressArea.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/PlusLevelManager.h"
#include "game/collections/CardManager.h"
#include "game/features/Features.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/CollectionViewUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Seconds until a held button buys again: at first, and at least.
constexpr float firstRepeat = 0.3f;
constexpr float leastRepeat = 0.1f;
// Seconds since the last UpdateData before a change of cash alone may bring another.
constexpr float cashRefreshPause = 1;
constexpr float newDirectorTime = 5;

DirectorController& Directors(const ThemedBusiness& business)
{
    return Managers().CardManager().DirectorController(business.Theme);
}

} // namespace

Place& BuildingItem::Place() const
{
    return Managers().Place(businessType);
}

void BuildingItem::OnItemInit()
{
    Refresh();
    UpdateDirector();
    _WeakGuide->Init(businessType, _LevelUpBtn, UnlockButton());

    OnClick(_LevelUpBtn, [this] { ClickLevelUpBtn(); }, {});
    engine::PressArea::Of(*_LevelUpBtn).SetPress([this](auto&, bool down) { OnLevelUpPress(down); });
    OnClick(_DirectorBtn, [this] { OnDirectorClick(); });
    OnClick(_BiInfoBtn, [this] { OnInfoClick(); });

    using enum MessageName;
    On({OnWindowClose, SwitchKitchenShowState}, [this] { PointOutNewDirector(); });
    // Nobody buys on beneath what has come meanwhile.
    On({OnWindowShow, ShowNextGuide}, [this] { pressed = pressed && !IsCovered(); });
    On({LevelUpHall, LevelUpElevator, LevelUpBusiness},
       [this](BusinessType type)
       {
           if (type == businessType)
               Refresh();
       });
    On(CashChange, [this] { OnCashChange(); });
    On(PlusLevelMainStateChange, [this] { UpdateData(); });
    On({UnlockNewDirector, LevelUpDirector},
       [this](BusinessType type)
       {
           // Directors are looked up by the type that ThemedBusiness gives, so that one is
           // compared here and not businessType itself.
           if (type == ThemedBusiness(businessType).Type)
               UpdateDirector();
       });
    On(SpeedUpStateChange, [this] { UpdateSpeedUpParticle(); });
}

// The colour of the price follows the cash at once. Fetching the step anew is left to
// OnItemUpdate, which limits how often it happens.
void BuildingItem::OnCashChange()
{
    UpdateEnoughLabel();
    cashIsNew = true;
}

// Every call restarts the pause for cash changes, whatever caused it. Without a next step the
// button gives way to the sign for the highest level, and the old price stays unseen on the hidden
// button.
void BuildingItem::UpdateData()
{
    lastCashRefresh = engine::Now();
    cashIsNew = false;
    levelUpModel = Place().NextStep();
    _CurBiLevelLabel->SetText(fmt::format("Lv.{}", Place().Level()));
    _LevelUpBtn->SetActive(levelUpModel.has_value());
    _MaxLevelObj->SetActive(!levelUpModel);
    if (!levelUpModel)
        return;
    _BiCostLabel->SetText(levelUpModel->CostNumber.ToString());
    _PlusBiLevelLabel->SetText(fmt::format("+{}", levelUpModel->PlusLevel));
    UpdateEnoughLabel();
}

void BuildingItem::Refresh()
{
    UpdateData();
    const auto span = Place().NextMilestone();
    _BrushIcon->SetActive(span && span->CanDecorate);
    // Purchases can follow each other faster than the bar moves. The old routine has to end, or
    // two of them would write to the bar; the new one goes on from wherever the bar stands.
    StopRoutine(sliderRoutine);
    sliderRoutine = StartRoutine(MoveSlider(span ? span->Share(Place().Level()) : 1));
}

// The colour and the animation are touched only when the answer changes. shownEnough is empty at
// first, so the first check with a step always sets them.
void BuildingItem::UpdateEnoughLabel()
{
    if (!levelUpModel)
        return;
    const bool enough = levelUpModel->CurrencyEnough();
    if (shownEnough == enough)
        return;
    shownEnough = enough;
    ColorUtil::UpdateEnoughColor(*_BiCostLabel, enough);
    _BiLevelUpAnimObj->SetActive(enough);
}

// A milestone that was passed first fills the bar.
engine::Routine BuildingItem::MoveSlider(float target) const
{
    // From 0.8 to 0.2 the bar runs up to 1, drops to 0 and climbs to 0.2. From 0.2 to 0.5 it
    // simply rises. A target of 0 also takes the long way, as it stands for the start of a new
    // span.
    if (target > 0 && target >= _DecorateSlider->Value())
    {
        co_await FillSlider(target, 20);
        co_return;
    }
    co_await FillSlider(1, 10);
    _DecorateSlider->SetValue(0);
    co_await FillSlider(target, 10);
}

// From 0.2 to 0.6 in 20 steps, each adds 0.02. If the target is not above the present value, the
// loop is skipped and the value is set at once. The last line also removes what rounding has left
// over.
engine::Routine BuildingItem::FillSlider(float target, int steps) const
{
    const float step = (target - _DecorateSlider->Value()) / static_cast<float>(steps);
    for (; steps > 0 && step > 0; --steps)
    {
        _DecorateSlider->SetValue(_DecorateSlider->Value() + step);
        co_await engine::Seconds{0.01f};
    }
    _DecorateSlider->SetValue(target);
}

// Letting go comes here too, with down as false. The times are then set in vain, since
// OnItemUpdate looks at them only while pressed is true.
void BuildingItem::OnLevelUpPress(bool down)
{
    pressed = down;
    repeatInterval = firstRepeat;
    nextRepeat = engine::Now() + firstRepeat;
}

// By a window, or by a lesson that asks for anything but this very button.
bool BuildingItem::IsCovered() const
{
    const auto* lesson = GuideManager::Instance().CurrentGuide();
    return WindowControlUtil::HasPopUpWindow() ||
           (lesson && engine::World::Instance().Find(lesson->CurrentDefineStep().ClickObjName) != _LevelUpBtn.Get());
}

void BuildingItem::OnItemUpdate()
{
    // Only then does the cash decide how many levels are offered.
    if (cashIsNew && Managers().PlusLevelManager().IsMaxState() && engine::Since(lastCashRefresh) >= cashRefreshPause)
        UpdateData();
    if (!pressed || engine::Now() < nextRepeat)
        return;
    engine::PressArea::Of(*_LevelUpBtn).SkipTap();
    // leastRepeat is both the amount taken off and the lower limit, so the pauses run 0.3, 0.2,
    // 0.1, 0.1. A held button thus buys about 0.3, 0.5, 0.6 and 0.7 seconds after the press.
    repeatInterval = std::max(repeatInterval - leastRepeat, leastRepeat);
    // Counted from the time that was due and not from now, so a late frame does not slow the
    // rhythm. Still, one update buys once at most.
    nextRepeat += repeatInterval;
    ClickLevelUpBtn();
}

void BuildingItem::ClickLevelUpBtn()
{
    // A held button comes here even when the cash has run out. It then buys nothing but stays
    // pressed, and goes on as soon as there is enough again.
    if (!levelUpModel || !levelUpModel->CurrencyEnough())
        return;
    // The level-up is announced at once, and this floor then has a new one on its button.
    const auto step = *levelUpModel;
    SoundManager::Instance().PlayLevelUpClip(step.ToMilestone, pressed);
    Place().LevelUp(step);
    _GainedLevelLabel->SetText(fmt::format("+{}", step.PlusLevel));
    _LevelUpAnim->Play();
    // Only the elevator goes without the particles, and only at a milestone.
    if (!step.ToMilestone || !BusinessTypeUtil::IsElevator(businessType))
        _LevelUpParticle->Play();
    if (!step.ToMilestone)
        return;
    pressed = false; // a held button never runs past a milestone
    WindowControlUtil::ShowWindow(WindowID::MilestoneAnimView,
                                  std::pair(_LevelUpBtn->WorldPosition(), _CurBiLevelLabel->Host().WorldPosition()));
}

bool BuildingItem::HasDirector() const
{
    const ThemedBusiness business = businessType;
    return Directors(business).IsUnlock(business.Type);
}

// The skeleton is set up only for a director who is unlocked. The speed-up particles come last
// because they depend on the director as well as on the boost, and either may change alone.
void BuildingItem::UpdateDirector()
{
    const ThemedBusiness business = businessType;
    const auto& director = Directors(business).GetCollectionSaveModel(business.Type);
    _EmployIcon->SetActive(!director.IsUnlock);
    _DirectorSkeletonAnim->Host().SetActive(director.IsUnlock);
    if (director.IsUnlock)
        _DirectorSkeletonAnim->InitAnim(business);
    _DirLevelStars->Host().SetActive(director.IsUnlock);
    _DirLevelStars->InitStars(director.Level);
    UpdateSpeedUpParticle();
}

void BuildingItem::UpdateSpeedUpParticle()
{
    _SpeedUpParticle->SetActive(HasDirector() && Managers().SpeedUpManager().InSpeedUp());
}

void BuildingItem::OnDirectorClick() const
{
    // The feature is checked first, so while it is closed the button leads neither to the shop nor
    // to the collection.
    if (!Features::Instance().CheckOpen(Feature::Collection))
        return;
    if (!HasDirector())
        return ShopViewUtil::ShowShopView(ShopViewItemType::DirectorBox, PageFrom::main);
    CollectionViewUtil::ShowCollectionView(PageFrom::main);
}

void BuildingItem::OnInfoClick() const
{
    if (!GuideManager::Instance().CanClickBtn())
        return;
    WindowControlUtil::ShowWindow(businessType == BusinessType::Hall       ? WindowID::HallInfoView
                                  : businessType == BusinessType::Elevator ? WindowID::ElevatorInfoView
                                                                           : WindowID::BusinessInfoView,
                                  businessType);
}

// Called whenever a window closes or the kitchen is switched, so the conditions are checked anew
// each time, and the sign waits until nothing lies over the main view.
void BuildingItem::PointOutNewDirector()
{
    const ThemedBusiness business = businessType;
    if (Directors(business).CanShowNewUnlock(business.Type) && WindowControlUtil::OnlyMainIsOpen() &&
        !KitchenViewUtil::KitchenShown())
        StartRoutine(ShowNewDirector());
}

engine::Routine BuildingItem::ShowNewDirector() const
{
    co_await engine::NextFrame{};
    const ThemedBusiness business = businessType;
    // Reported before the five seconds begin and not after them, so that a window closed meanwhile
    // finds the unlock already reported.
    Directors(business).ShowedNewUnlock(business.Type);
    _UnlockNewCharacter->SetActive(true);
    co_await engine::Seconds{newDirectorTime};
    _UnlockNewCharacter->SetActive(false);
}

} // namespace game
