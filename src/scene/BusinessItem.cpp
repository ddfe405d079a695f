/*
 * Runs a business floor through its two states, a closed site with a price and an open room with a
 * cashier. OnItemInit fills the floor and then subscribes to messages, which from there on refresh
 * single parts of it, while the cashier's bar is read anew each frame. Opening takes two steps: a
 * paid click swaps lock for room and plays a clip, and the end of the clip unlocks the business,
 * whose message brings RefreshLockState. Between the two isOpen is still false.
 */
#include "scene/BusinessItem.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "foundation/content/ResourceName.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/maps/MapWork.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "guide/GuideManager.h"
#include "scene/FigureSpeed.h"
#include "ui/look/ColorUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/SoundManager.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ToastUtil.h"

namespace game
{

namespace
{

COMPONENT(BusinessItem)

constexpr float leastPayAnimPause = 0.4f;
constexpr float unlockBurstTime = 1.7f;

BusinessDataManager& Businesses()
{
    return Managers().BiDataManager();
}

} // namespace

// Both tests are needed: after payment the lock is hidden at once, but the business counts as
// locked until the clip ends. In between the floor is no site any more.
bool BusinessItem::IsSite() const
{
    return !Businesses().BiUnlocked(Id()) && _LockObj->ActiveSelf();
}

void BusinessItem::OnItemInit()
{
    LevelUpButton().SetName(fmt::format("BiLevelUpBtn{}", Id())); // for tutorials
    OnClick(_UnlockBtn, [this] { OnUnlockClick(); }, {});
    _BusinessDecoration->Init(Id());
    _BiCusContent->InitItem(Id());
    ThemeUtil::SetBIIcon(*_BiIcon, businessType);
    for (const auto& food : _TableFoodIcon)
        ThemeUtil::SetBIIcon(*food, businessType);
    _CookSkeletonAnim->SetData(ThemeUtil::GetCashierDataAsset(businessType));
    _CookSkeletonAnim->Play("animation01", true);
    _CustomerPayTweenAlpha->ResetToBeginning(); // nobody pays yet
    RefreshLockState();
    _Customers->Show(businessType);
    UpdateIncomePropInfo();
    UpdateCellLabel();
    Parent::OnItemInit();
    ListenToMessages();
}

void BusinessItem::ListenToMessages()
{
    using enum MessageName;
    // Wraps a method so that it runs just for messages about this floor's business, as every floor
    // listens to the same ones.
    const auto ifOurs = [this](void (BusinessItem::*action)())
    {
        return [this, action](int business)
        {
            if (business == Id())
                (this->*action)();
        };
    };
    On(CustomerNumberChange,
       [this](int business, bool added)
       {
           if (business == Id())
               OnCustomerNumberChange(added);
       });
    On(LevelUpBusiness, ifOurs(&BusinessItem::OnLevelUp));
    On(CloseDecorationView, ifOurs(&BusinessItem::ShowDecoration));
    // This message names no business, so each closed floor looks up whether it is the one that
    // opened.
    On(UnlockNewBusiness,
       [this]
       {
           if (!isOpen && Businesses().BiUnlocked(Id()))
               RefreshLockState();
       });
    On({CashChange, MaxFoodLevelChange}, [this] { UpdateUnlockConditions(); });
    On(EffectsChange,
       [this]
       {
           ShowPrice();
           _BiCusContent->UpdateEatingTime();
       });
    On(ShopIncomePropBuffStateChange, [this] { UpdateIncomePropInfo(); });
    On(LanguageChange,
       [this]
       {
           _Customers->Show(businessType);
           UpdateCellLabel();
       });
}

void BusinessItem::OnLevelUp()
{
    ShowPrice();
    _Customers->Show(businessType);
    _BiCusContent->UpdateEatingTime();
    _BiCusContent->UpdateData();
}

void BusinessItem::ShowDecoration()
{
    _DecorateParticle->Play();
    _BusinessDecoration->UpdateDecoration(true);
}

// Also the last step of an opening: it sets isOpen, which starts the cashier's display and ends
// the updates of price and savings.
void BusinessItem::RefreshLockState()
{
    isOpen = Businesses().BiUnlocked(Id());
    _LockObj->SetActive(!isOpen);
    _UnLockObj->SetActive(isOpen);
    _Signs->SetActive(isOpen);
    if (isOpen)
    {
        Refresh();
        return ShowPrice();
    }
    _NameLabel->SetKey(LocalizationUtil::GetFoodNameKey(businessType));
    _NeedFoodLevel->SetText(fmt::format("Lv.{}", Id()));
    _NeedCurrencyLabel->SetText(Businesses().GetBiUnlockNeedCurrency(Id()).ToString());
    UpdateUnlockConditions();
}

void BusinessItem::UpdateUnlockConditions()
{
    if (isOpen)
        return;
    ShowSavings();
    const std::pair conditions{Managers().FoodIsKnown(Id()), Businesses().CashIsEnough(Id())};
    // shownConditions starts empty and so equals no pair, which makes the first call paint
    // everything. Later calls, one for each change of cash, go on only when one of the two
    // conditions flips. CanOpen reads the same pair.
    if (std::exchange(shownConditions, conditions) == conditions)
        return;
    const auto& [foodIsKnown, cashIsEnough] = conditions;
    ColorUtil::UpdateEnoughColor(*_NeedFoodLevel, foodIsKnown);
    _UnlockPlate->SetSprite(cashIsEnough ? "button-yellow" : "button-grey");
    ColorUtil::UpdateEnoughColor(*_NeedCurrencyLabel, cashIsEnough);
    _UnlockReady->SetActive(foodIsKnown && cashIsEnough);
    if (foodIsKnown)
        ThemeUtil::SetFoodSprite(*_UnlockFoodIcon, businessType, ResourceName::FoodLittleAtlas).SetSize(86, 71);
    else
        ThemeUtil::SetFoodSprite(*_UnlockFoodIcon, businessType, ResourceName::MainAtlas, "foodUnlock/");
}

// The percentage is cut, not rounded: 999 of 1000 shows 99%, and 100% appears only with the whole
// price. The bar moves together with the label, in whole percents, and the start value of -1 lets
// even 0% be drawn once.
void BusinessItem::ShowSavings()
{
    const auto& cash = Managers().CurrencyManager().CurrentCash();
    const double share = std::clamp(cash / Businesses().GetBiUnlockNeedCurrency(Id()), 0.0, 1.0);
    const int percent = static_cast<int>(share * 100);
    if (std::exchange(shownSavings, percent) == percent)
        return;
    _Savings->SetValue(static_cast<float>(share));
    _SavingsLabel->SetText(fmt::format("{}%", percent));
    _UnlockBtn->SetScale(1); // wherever the beat ended
}

void BusinessItem::OnUnlockClick()
{
    // PayUnlock both checks and pays. When it fails, a food not yet known is named before missing
    // cash.
    if (!Businesses().PayUnlock(Id()))
    {
        SoundManager::Instance().PlayBtnClip();
        ToastUtil::ShowToastView(Managers().FoodIsKnown(Id()) ? ToastConst::BI_UNLOCK_NO_ENOUGH_CASH
                                                              : ToastConst::BI_UNLOCK_NO_ENOUGH_FOOD);
        return;
    }
    // The button goes with the lock, so nobody pays twice. The clip unveils the new room.
    _LockObj->SetActive(false);
    _UnLockObj->SetActive(true);
    SoundManager::Instance().PlayAudioClip(AudioClipType::Business_Unlock);
    _UnlockSkeletonAnim->Host().SetActive(true);
    // Set up afresh before Play, and the callback is attached after it; the business is unlocked
    // nowhere else in this class, so the opening depends on the clip running to its end.
    _UnlockSkeletonAnim->Initialize();
    _UnlockSkeletonAnim->Play("animation0" + ThemeUtil::ThemeId(), false);
    _UnlockSkeletonAnim->OnComplete(
        [this]
        {
            _UnlockSkeletonAnim->Host().SetActive(false);
            Businesses().UnlockBi(Id()); // this floor hears of it too
        });
    StartRoutine(PlayOpenAnim());
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUnlockBusinessBtn);
}

// Runs beside the clip, so that the particles burst 1.7 seconds after it started.
engine::Routine BusinessItem::PlayOpenAnim() const
{
    co_await engine::Seconds{unlockBurstTime};
    _UnlockParticleSystem->Play();
}

void BusinessItem::ShowPrice()
{
    _PayMoneyLabel->SetText(Businesses().FoodPrice(Id()).ToString());
}

void BusinessItem::OnItemUpdate()
{
    Parent::OnItemUpdate();
    if (isOpen && !GuideManager::Instance().InGuidingPause()) // whose bar stands still meanwhile
        ShowCashier();
}

// Reads the cashier's state each frame instead of waiting for a message, so ShowPaySlider must
// bear being called with the same value again and again.
void BusinessItem::ShowCashier()
{
    const double now = engine::Now();
    const auto& cashier = MapWork::Instance().CashierOf(Id());
    _CustomerPaySlider->SetValue(cashier.Progress(now));
    ShowPaySlider(cashier.IsBusy());
}

// Payments close together share one animation: of those at 10.0, 10.2 and 10.5 seconds the first
// and the last play it. A skipped one leaves payAnimTime alone, so a steady stream cannot hold the
// animation back.
void BusinessItem::ShowPayment()
{
    const double now = engine::Now();
    if (now - payAnimTime < leastPayAnimPause)
        return;
    payAnimTime = now;
    _PayAnim->Play();
}

void BusinessItem::ShowPaySlider(bool on)
{
    // Starts the fade only when the state changes; otherwise each frame would start it anew.
    if (std::exchange(paySliderShown, on) != on)
        _CustomerPayTweenAlpha->Play(on);
}

void BusinessItem::OnCustomerNumberChange(bool added)
{
    // A customer fewer is taken as one who has paid.
    if (!added)
        ShowPayment();
    _Customers->Show(businessType);
    // Once the count is zero, the figures still queuing or eating stand for nobody and are sent
    // off.
    if (Managers().CustomerManager().IsEmpty(businessType))
        _BiCusContent->CustomerNone();
}

void BusinessItem::UpdateIncomePropInfo() const
{
    const auto& incomeProp = Managers().ShopManager().ShopIncomePropController();
    _IncomeObj->SetActive(incomeProp.InBuffState());
    _IncomeLabel->SetText(fmt::format("x{}", incomeProp.CashBonus()));
    _IncomeSkeletonAnim->Play("animation_0" + ThemeUtil::ThemeId(), true);
}

void BusinessItem::UpdateCellLabel() const
{
    LocalizationUtil::SetLabel(*_CellLabel, std::to_string(Id()));
}

void BusinessItem::UpdateSpeedUpParticle()
{
    Parent::UpdateSpeedUpParticle();
    // The particles show only above normal speed, while the cook follows each change of it.
    _CookSpeedUpParticle->SetActive(FigureSpeed() > SpeedUpManager::ANIM_NOR);
    _CookSkeletonAnim->SetTimeScale(FigureSpeed());
}

} // namespace game
