#include "scene/BuildingItem.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/PressArea.h"
#include "game/directors/CardManager.h"
#include "game/economy/PlusLevelManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "game/state/SpeedUpManager.h"
#include "guide/GuideManager.h"
#include "ui/ShopViewUtil.h"
#include "ui/WindowControlUtil.h"
#include "views/common/FeatureUtil.h"

namespace game
{

namespace
{

// Seconds until a held button buys again: at first, and at least.
constexpr float firstRepeat = 0.3f;
constexpr float leastRepeat = 0.1f;
constexpr float cashRefreshPause = 1;
constexpr float newDirectorTime = 5;

float Now()
{
    return engine::World::Instance().Time().Now();
}

DirectorController& Directors(const ThemedBusiness& business)
{
    return SingletonManager::Instance().CardManager().DirectorController(business.Theme);
}

} // namespace

void BuildingItem::Bind(engine::Fields& fields)
{
    fields("_DecorateSlider", _DecorateSlider)("_LevelUpParticle", _LevelUpParticle)("_SpeedUpParti", _SpeedUpParti);
    fields("_UnlockNewCharacter", _UnlockNewCharacter)("_BiCostLabel", _BiCostLabel);
    fields("_PlusBiLevelLabel", _PlusBiLevelLabel)("_CurBiLevelLabel", _CurBiLevelLabel);
    fields("_EmployIcon", _EmployIcon)("_BrushIcon", _BrushIcon)("_DirLevelStars", _DirLevelStars);
    fields("_DirectorSkeletonAnim", _DirectorSkeletonAnim)("_BiLevelUpAnimObj", _BiLevelUpAnimObj);
    fields("_LevelUpBtn", _LevelUpBtn)("_MaxLevelObj", _MaxLevelObj);
    fields("_DirectorBtn", _DirectorBtn)("_BiInfoBtn", _BiInfoBtn);
}

void BuildingItem::OnItemInit()
{
    InitItem();
    UpdateData();
    UpdateDirector();
    UpdateMilestoneSlider();
    lastCashRefresh = Now();

    engine::Button::Of(*_LevelUpBtn).SetClick([this](auto&) { ClickLevelUpBtn(); });
    engine::PressArea::Of(*_LevelUpBtn).SetPress([this](auto&, bool down) { OnLevelUpPress(down); });
    engine::Button::Of(*_DirectorBtn).SetClick([this](auto&) { OnDirectorClick(); });
    engine::Button::Of(*_BiInfoBtn).SetClick([this](auto&) { OnInfoClick(); });
}

std::vector<MessageName> BuildingItem::AddMessage()
{
    using enum MessageName;
    return {OnWindowClose,     CashChange,      PlusLevelMainStateChange,
            UnlockNewDirector, LevelUpDirector, SpeedUpStateChange};
}

void BuildingItem::HandleMessage(const MessageBody& message)
{
    const auto isOurDirector = [&] { return message.Get<BusinessType>(0) == ThemedBusiness(businessType).Type; };
    switch (message.name)
    {
    case MessageName::OnWindowClose:
        return OnWindowClose();
    case MessageName::CashChange:
        UpdateEnoughLabel();
        // Only then does the cash decide how many levels are offered.
        if (SingletonManager::Instance().PlusLevelManager().IsMaxState() && Now() - lastCashRefresh >= cashRefreshPause)
            UpdateData();
        return;
    case MessageName::PlusLevelMainStateChange:
        return UpdateData();
    case MessageName::UnlockNewDirector:
        if (isOurDirector())
            UpdateDirector();
        return;
    case MessageName::LevelUpDirector:
        if (isOurDirector())
            UpdateDirectorStars();
        return;
    case MessageName::SpeedUpStateChange:
        return UpdateSpeedUpPartic();
    default:
        return;
    }
}

void BuildingItem::UpdateData()
{
    lastCashRefresh = Now();
    levelUpModel = NextStep();
    _CurBiLevelLabel->SetText(fmt::format("Lv.{}", Level()));
    _LevelUpBtn->SetActive(levelUpModel.has_value());
    _MaxLevelObj->SetActive(!levelUpModel);
    if (!levelUpModel)
        return;
    _BiCostLabel->SetText(levelUpModel->CostNumber.ToString());
    _PlusBiLevelLabel->SetText(fmt::format("+{}", levelUpModel->PlusLevel));
    UpdateEnoughLabel();
}

void BuildingItem::UpdateEnoughLabel()
{
    if (!levelUpModel)
        return;
    const bool enough = levelUpModel->CurrencyEnough();
    if (shownEnough == enough)
        return;
    shownEnough = enough;
    _BiLevelUpAnimObj->SetActive(enough);
}

void BuildingItem::UpdateMilestoneSlider()
{
    const auto span = NextMilestone();
    const auto share = [&]
    { return static_cast<float>(Level() - span->MinLevel) / static_cast<float>(span->MaxLevel - span->MinLevel); };
    _BrushIcon->SetActive(span && span->CanDecorate);
    StopRoutine(sliderRoutine);
    sliderRoutine = StartRoutine(MoveSlider(span ? share() : 1));
}

// A milestone that was passed first fills the bar.
engine::Routine BuildingItem::MoveSlider(float target) const
{
    if (target > 0 && target >= _DecorateSlider->Value())
    {
        co_await FillSlider(target, 20);
        co_return;
    }
    co_await FillSlider(1, 10);
    _DecorateSlider->SetValue(0);
    co_await FillSlider(target, 10);
}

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

void BuildingItem::OnLevelUpPress(bool down)
{
    pressed = down;
    repeatInterval = firstRepeat;
    nextRepeat = Now() + firstRepeat;
}

void BuildingItem::OnItemUpdate()
{
    if (!pressed || Now() < nextRepeat)
        return;
    engine::PressArea::Of(*_LevelUpBtn).SkipTap();
    repeatInterval = std::max(repeatInterval - leastRepeat, leastRepeat);
    nextRepeat = Now() + repeatInterval;
    ClickLevelUpBtn();
}

void BuildingItem::ClickLevelUpBtn()
{
    if (!levelUpModel || !levelUpModel->CurrencyEnough())
        return;
    // The level-up is announced at once, and this floor then has a new one on its button.
    const auto step = *levelUpModel;
    SoundManager::Instance().PlayLevelUpClip(step.ToMilestone);
    LevelUp(step);
    if (!step.ToMilestone || !BusinessTypeUtil::IsElevator(businessType))
        _LevelUpParticle->Play();
    if (!step.ToMilestone)
        return;
    pressed = false; // a held button never runs past a milestone
    WindowControlUtil::ShowWindow(WindowID::MilestoneAnimView,
                                  std::make_shared<BaseWindowContextData>(_LevelUpBtn->WorldPosition()));
}

bool BuildingItem::HasDirector() const
{
    const ThemedBusiness business = businessType;
    return Directors(business).IsUnlock(business.Type);
}

void BuildingItem::UpdateDirector()
{
    const bool hasDirector = HasDirector();
    _EmployIcon->SetActive(!hasDirector);
    _DirectorSkeletonAnim->Host().SetActive(hasDirector);
    if (hasDirector)
        _DirectorSkeletonAnim->InitAnim(businessType);
    UpdateSpeedUpPartic();
    UpdateDirectorStars();
}

void BuildingItem::UpdateDirectorStars()
{
    const ThemedBusiness business = businessType;
    const auto& director = Directors(business).GetCollectionSaveModel(business.Type);
    _DirLevelStars->Host().SetActive(director.IsUnlock);
    _DirLevelStars->InitStars(director.Level);
}

void BuildingItem::UpdateSpeedUpPartic()
{
    _SpeedUpParti->SetActive(HasDirector() && SingletonManager::Instance().SpeedUpManager().InSpeedUp());
}

void BuildingItem::OnDirectorClick() const
{
    SoundManager::Instance().PlayBtnClip();
    const auto& features = GameStateManager::Instance();
    if (!features.UnlockCardSystem())
        return FeatureUtil::ShowLockedToast(features.UnlockConfig().Collection);
    if (FeatureUtil::IsMissing(HasDirector() ? WindowID::CollectionView : WindowID::ShopView))
        return;
    if (HasDirector())
        WindowControlUtil::ShowWindow(WindowID::CollectionView, std::make_shared<BaseWindowContextData>(businessType));
    else
        ShopViewUtil::ShowShopView(ShopViewItemType::DirectorBox);
}

void BuildingItem::OnInfoClick() const
{
    SoundManager::Instance().PlayBtnClip();
    if (!GuideManager::Instance().CanClickBtn())
        return;
    if (BusinessTypeUtil::IsHall(businessType))
        WindowControlUtil::ShowWindow(WindowID::HallInfoView);
    else if (BusinessTypeUtil::IsElevator(businessType))
        WindowControlUtil::ShowWindow(WindowID::ElevatorInfoView);
    else
        WindowControlUtil::ShowWindow(WindowID::BusinessInfoView,
                                      std::make_shared<BaseWindowContextData>(businessType));
}

void BuildingItem::OnWindowClose()
{
    const ThemedBusiness business = businessType;
    if (Directors(business).CanShowNewUnlock(business.Type))
        StartRoutine(ShowNewDirector());
}

engine::Routine BuildingItem::ShowNewDirector() const
{
    co_await engine::NextFrame{};
    const ThemedBusiness business = businessType;
    Directors(business).ShowedNewUnlock(business.Type);
    _UnlockNewCharacter->SetActive(true);
    co_await engine::Seconds{newDirectorTime};
    _UnlockNewCharacter->SetActive(false);
}

} // namespace game
