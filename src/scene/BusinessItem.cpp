#include "scene/BusinessItem.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Button.h"
#include "foundation/ResourceName.h"
#include "game/currency/CurrencyManager.h"
#include "game/economy/BusinessDataManager.h"
#include "game/economy/CustomerManger.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/shop/ShopManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "guide/GuideManager.h"
#include "scene/FigureSpeed.h"
#include "ui/TagConst.h"
#include "ui/ThemeUtil.h"
#include "ui/ToastUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<BusinessItem> businessItem("BusinessItem");

constexpr float leastPayAnimPause = 0.4f;
constexpr float unlockBurstTime = 1.7f;

BusinessDataManager& Businesses()
{
    return SingletonManager::Instance().BiDataManager();
}

CustomerManger& Customers()
{
    return SingletonManager::Instance().CustomerManger();
}

bool FoodIsKnown(int id)
{
    return SceneLevelManager::Instance().IsEvent() ||
           SingletonManager::Instance().FoodDataManager().BiFoodUnlock(std::to_string(id));
}

bool CashIsEnough(int id)
{
    return SingletonManager::Instance().CurrencyManager().CurrencyEnough(CurrencyType::Cash,
                                                                         Businesses().GetBiUnlockNeedCurrency(id));
}

} // namespace

void BusinessItem::Bind(engine::Fields& fields)
{
    BuildingItem::Bind(fields);
    fields("_UnLockObj", _UnLockObj)("_Signs", _Signs)("_BusinessDecoration", _BusinessDecoration);
    fields("_BiCusContent", _BiCusContent)("_BiIcon", _BiIcon)("_TableFoodIcon", _TableFoodIcon);
    fields("_CellLabel", _CellLabel);
    fields("_CookSkeletonAnim", _CookSkeletonAnim)("_CookSpeedUpParticle", _CookSpeedUpParticle);
    fields("_DecorateParticle", _DecorateParticle)("_CustomerNumTrans", customerCount.badge);
    fields("_CustomerNumLabel", customerCount.label)("_PayAnim", _PayAnim)("_PayMoneyLabel", _PayMoneyLabel);
    fields("_CustomerPaySlider", _CustomerPaySlider)("_CustomerPayTweenAlpha", _CustomerPayTweenAlpha);
    fields("_IncomeObj", _IncomeObj)("_IncomeSkeletonAnim", _IncomeSkeletonAnim)("_IncomeLabel", _IncomeLabel);

    fields("_LockObj", _LockObj)("_NameLabel", _NameLabel)("_NeedCurrencyLabel", _NeedCurrencyLabel);
    fields("_NeedFoodLevel", _NeedFoodLevel)("_UnlockFoodIcon", _UnlockFoodIcon)("_UnlockBtnColi", _UnlockBtnColi);
    fields("_UnlockPlate", _UnlockPlate)("_UnlockReady", _UnlockReady)("_UnlockSkeletonAnim", _UnlockSkeletonAnim);
    fields("_UnlockParticleSystem", _UnlockParticleSystem);
}

std::vector<MessageName> BusinessItem::AddMessage()
{
    using enum MessageName;
    auto list = BuildingItem::AddMessage();
    list.insert(list.end(), {UnlockNewBusiness, CustomerNumberChange, LevelUpBusiness, MaxFoodLevelChange,
                             ShopIncomePropBuffStateChange, LanguageChange, CloseDecorationView,
                             LevelUpCurrentEquippedMascot, MascotEquipStateChange});
    return list;
}

void BusinessItem::HandleMessage(const MessageBody& message)
{
    BuildingItem::HandleMessage(message);
    const auto isOurs = [&] { return message.Get<int>(0) == Id(); };
    switch (message.name)
    {
    case MessageName::UnlockNewBusiness:
        if (!cashier && Businesses().BiUnlocked(Id()))
            RefreshLockState();
        return;
    case MessageName::CustomerNumberChange:
        if (isOurs())
            UpdateCustomerNumLabel();
        return;
    case MessageName::CashChange:
    case MessageName::MaxFoodLevelChange:
        return UpdateUnlockConditions();
    case MessageName::LevelUpBusiness:
        if (!isOurs())
            return;
        UpdateData();
        RefreshPayRecord();
        UpdateMilestoneSlider();
        UpdateCustomerNumLabel();
        _BiCusContent->UpdateEatingTime();
        _BiCusContent->UpdateData();
        return;
    case MessageName::SpeedUpStateChange:
        RefreshPayRecord();
        _BiCusContent->UpdateEatingTime();
        return;
    case MessageName::ShopIncomePropBuffStateChange:
        UpdateIncomePropInfo();
        return RefreshPayRecord();
    case MessageName::UnlockNewDirector:
    case MessageName::LevelUpDirector:
    case MessageName::LevelUpCurrentEquippedMascot:
    case MessageName::MascotEquipStateChange:
        return RefreshPayRecord();
    case MessageName::LanguageChange:
        UpdateCustomerNumLabel();
        return UpdateCellLabel();
    case MessageName::CloseDecorationView:
        if (!isOurs())
            return;
        _DecorateParticle->Play();
        return _BusinessDecoration->UpdateDecoraSpr(true);
    default:
        return;
    }
}

void BusinessItem::InitItem()
{
    // Tutorials find the first two by these names.
    if (Id() <= 2)
    {
        auto& button = LevelUpButton();
        button.SetTag(TagConst::GUIDE_POS);
        button.SetName(fmt::format("BiLevelUpBtn{}", Id()));
    }
    engine::Button::Of(*_UnlockBtnColi).SetClick([this](auto&) { OnUnlockClick(); });
    _BusinessDecoration->Init(Id());
    _BiCusContent->InitItem(Id());
    ThemeUtil::SetBIIcon(*_BiIcon, businessType);
    for (const auto& food : _TableFoodIcon)
        ThemeUtil::SetBIIcon(*food, businessType);
    _CookSkeletonAnim->SetData(ThemeUtil::GetCashierDataAsset(businessType));
    _CookSkeletonAnim->Play("animation01", true);
    RefreshLockState();
    UpdateCustomerNumLabel();
    UpdateIncomePropInfo();
    UpdateCellLabel();
}

int BusinessItem::Level() const
{
    return Businesses().GetBiLevel(Id());
}

std::optional<LevelUpModel> BusinessItem::NextStep() const
{
    return Businesses().GetBiLevelUpModel(Id());
}

std::optional<MilestoneModel> BusinessItem::NextMilestone() const
{
    return Businesses().GetMilestoneModel(Id());
}

void BusinessItem::LevelUp(const LevelUpModel& step)
{
    Businesses().LevelUpBi(Id(), step);
}

void BusinessItem::RefreshLockState()
{
    const bool unlocked = Businesses().BiUnlocked(Id());
    _LockObj->SetActive(!unlocked);
    _UnLockObj->SetActive(unlocked);
    _Signs->SetActive(unlocked);
    if (unlocked)
    {
        cashier.emplace(businessType);
        UpdateData();
        UpdateMilestoneSlider();
        return RefreshPayRecord();
    }
    _NameLabel->SetKey(LocalizationUtil::GetFoodNameKey(businessType));
    _NeedCurrencyLabel->SetText(Businesses().GetBiUnlockNeedCurrency(Id()).ToString());
    UpdateUnlockConditions();
}

void BusinessItem::UpdateUnlockConditions()
{
    if (cashier)
        return;
    const std::pair conditions{FoodIsKnown(Id()), CashIsEnough(Id())};
    if (std::exchange(shownConditions, conditions) == conditions)
        return;
    const auto& [foodIsKnown, cashIsEnough] = conditions;
    _NeedFoodLevel->SetText(foodIsKnown ? std::string() : fmt::format("Lv.{}", Id()));
    _UnlockPlate->SetSprite(cashIsEnough ? "button-yellow" : "button-grey");
    _UnlockReady->SetActive(foodIsKnown && cashIsEnough);
    if (foodIsKnown)
        ThemeUtil::SetFoodSprite(*_UnlockFoodIcon, businessType, ResourceName::FoodLittleAtlas);
    else
        ThemeUtil::SetFoodSprite(*_UnlockFoodIcon, businessType, ResourceName::MainAtlas, "foodUnlock/");
}

void BusinessItem::OnUnlockClick()
{
    if (!FoodIsKnown(Id()) || !CashIsEnough(Id()))
    {
        SoundManager::Instance().PlayBtnClip();
        ToastUtil::ShowToastView(FoodIsKnown(Id()) ? ToastConst::BI_UNLOCK_NO_ENOUGH_CASH
                                                   : ToastConst::BI_UNLOCK_NO_ENOUGH_FOOD);
        return;
    }
    // The button goes with the lock, so nobody pays twice. The clip unveils the new room.
    _LockObj->SetActive(false);
    _UnLockObj->SetActive(true);
    Businesses().PayUnlock(Id());
    SoundManager::Instance().PlayAudioClip(AudioClipType::Business_Unlock);
    _UnlockSkeletonAnim->Host().SetActive(true);
    _UnlockSkeletonAnim->Initialize();
    _UnlockSkeletonAnim->Play("animation0" + ThemeUtil::ThemeId(), false);
    _UnlockSkeletonAnim->OnComplete([this] { OnUnlockAnimComplete(); });
    StartRoutine(PlayOpenAnim());
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUnlockBusinessBtn);
}

engine::Routine BusinessItem::PlayOpenAnim() const
{
    co_await engine::Seconds{unlockBurstTime};
    _UnlockParticleSystem->Play();
}

void BusinessItem::OnUnlockAnimComplete()
{
    _UnlockSkeletonAnim->Host().SetActive(false);
    Businesses().UnlockBi(Id()); // this floor hears of it too
}

void BusinessItem::RefreshPayRecord()
{
    if (!cashier)
        return;
    cashier->RefreshPay();
    _PayMoneyLabel->SetText(cashier->Pay().FoodPrice.ToString());
}

void BusinessItem::OnItemUpdate()
{
    BuildingItem::OnItemUpdate();
    if (!cashier)
        return;
    if (GuideManager::Instance().InGuidingPause)
        cashier->Interrupt();
    else
        ServeCustomers();
}

void BusinessItem::ServeCustomers()
{
    const float now = engine::World::Instance().Time().Now();
    const bool wasBusy = cashier->IsBusy();
    if (cashier->Serve(now) && Customers().IsEmpty(businessType))
        _BiCusContent->CustomerNone();
    _CustomerPaySlider->SetValue(cashier->Progress(now));
    ShowPaySlider(cashier->IsBusy());
    if (!wasBusy)
        payAnimTime = now;
    if (now - payAnimTime >= std::max(cashier->Pay().PayTime, leastPayAnimPause))
    {
        payAnimTime = now;
        _PayAnim->Play();
    }
}

void BusinessItem::ShowPaySlider(bool on)
{
    if (std::exchange(paySliderShown, on) != on)
        _CustomerPayTweenAlpha->Play(on);
}

void BusinessItem::UpdateCustomerNumLabel() const
{
    customerCount.Show(Customers().CurCustomerNum(businessType), Businesses().GetMaxlib(Id()));
}

void BusinessItem::UpdateIncomePropInfo() const
{
    const auto& incomeProp = SingletonManager::Instance().ShopManager().ShopIncomePropController();
    _IncomeObj->SetActive(incomeProp.InBuffState());
    _IncomeLabel->SetText(fmt::format("x{}", incomeProp.CashBonus()));
    _IncomeSkeletonAnim->Play("animation_0" + ThemeUtil::ThemeId(), true);
}

void BusinessItem::UpdateCellLabel() const
{
    LocalizationUtil::SetLabel(*_CellLabel, std::to_string(Id()));
}

void BusinessItem::UpdateSpeedUpPartic()
{
    BuildingItem::UpdateSpeedUpPartic();
    _CookSpeedUpParticle->SetActive(FigureSpeed() > SpeedUpManager::ANIM_NOR);
    _CookSkeletonAnim->SetTimeScale(FigureSpeed());
}

} // namespace game
