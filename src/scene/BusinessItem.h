// The floor of a business. Before it is open it shows what it costs. Then its cashier takes one customer after the
// other and adds what they pay.
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "scene/BuildingItem.h"
#include "scene/BusinessCustomerContent.h"
#include "scene/BusinessDecoration.h"
#include "scene/CustomerCount.h"

namespace game
{

class BusinessItem final : public BuildingItem
{
public:
    // Before its first frame.
    void InitData(int id) { businessType = static_cast<BusinessType>(id); }

    bool IsSite() const; // closed, and not paid for
    // It is such a site, and the player has all that it takes.
    bool CanOpen() const { return IsSite() && shownConditions == std::pair(true, true); }

private:
    void OnItemInit() override;
    void OnItemUpdate() override;
    void UpdateSpeedUpParticle() override;
    engine::Ref<engine::Node> UnlockButton() const override { return _UnlockBtn; }

    int Id() const { return static_cast<int>(businessType); }

    void ListenToMessages();
    void OnLevelUp();
    void ShowDecoration();
    void RefreshLockState();
    void UpdateUnlockConditions();
    void ShowSavings();
    void OnUnlockClick();
    engine::Routine PlayOpenAnim() const;

    void ShowPrice();
    void ShowCashier();
    void OnCustomerNumberChange(bool added);
    void ShowPayment();
    void ShowPaySlider(bool on);
    void UpdateIncomePropInfo() const;
    void UpdateCellLabel() const;

    // Open.
    engine::Ref<engine::Node> _UnLockObj;
    engine::Ref<engine::Node> _Signs; // all that is no furniture
    engine::Ref<BusinessDecoration> _BusinessDecoration;
    engine::Ref<BusinessCustomerContent> _BiCusContent;
    engine::Ref<engine::Sprite> _BiIcon;
    std::vector<engine::Ref<engine::Sprite>> _TableFoodIcon;
    engine::Ref<engine::Figure> _CookSkeletonAnim;
    engine::Ref<engine::Node> _CookSpeedUpParticle;
    engine::Ref<engine::Particles> _DecorateParticle;
    engine::Ref<engine::Label> _CellLabel;
    engine::Ref<CustomerCount> _Customers;
    engine::Ref<engine::ClipPlayer> _PayAnim;
    engine::Ref<engine::ProgressBar> _CustomerPaySlider;
    engine::Ref<engine::AlphaTween> _CustomerPayTweenAlpha;
    engine::Ref<engine::Label> _PayMoneyLabel;
    engine::Ref<engine::Node> _IncomeObj;
    engine::Ref<engine::Figure> _IncomeSkeletonAnim;
    engine::Ref<engine::Label> _IncomeLabel;

    // Closed.
    engine::Ref<engine::Node> _LockObj;
    engine::Ref<engine::Label> _NameLabel, _NeedCurrencyLabel, _NeedFoodLevel;
    engine::Ref<engine::Sprite> _UnlockFoodIcon;
    engine::Ref<engine::Node> _UnlockBtn;
    engine::Ref<engine::Sprite> _UnlockPlate;
    engine::Ref<engine::Node> _UnlockReady; // invites while the player has all that it takes
    engine::Ref<engine::ProgressBar> _Savings;
    engine::Ref<engine::Label> _SavingsLabel;
    engine::Ref<engine::Figure> _UnlockSkeletonAnim;
    engine::Ref<engine::Particles> _UnlockParticleSystem;

    FIELDS(_UnLockObj, _Signs, _BusinessDecoration, _BiCusContent, _BiIcon, _TableFoodIcon, _CookSkeletonAnim,
           _CookSpeedUpParticle, _DecorateParticle, _CellLabel, _Customers, _PayAnim, _CustomerPaySlider,
           _CustomerPayTweenAlpha, _PayMoneyLabel, _IncomeObj, _IncomeSkeletonAnim, _IncomeLabel, _LockObj, _NameLabel,
           _NeedCurrencyLabel, _NeedFoodLevel, _UnlockFoodIcon, _UnlockBtn, _UnlockPlate, _UnlockReady, _Savings,
           _SavingsLabel, _UnlockSkeletonAnim, _UnlockParticleSystem)

    bool isOpen = false;
    std::optional<std::pair<bool, bool>> shownConditions; // of the opening: food and cash
    int shownSavings = -1;                                // percent of the price
    double payAnimTime = 0;
    bool paySliderShown = false;
};

} // namespace game
