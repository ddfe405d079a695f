#include "views/collections/CollectionItem.h"

#include "engine/core/Templates.h"
#include "foundation/RandomUtil.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/features/Features.h"
#include "game/maps/SceneLevelManager.h"
#include "guide/GuideEventListener.h"
#include "ui/ShopViewUtil.h"
#include "ui/ToastUtil.h"
#include "ui/WindowControlUtil.h"
#include "ui/WindowID.h"
#include "views/common/PageUtil.h"

namespace game
{

namespace
{

COMPONENT(CollectionItem)

constexpr float rockInterval = 4;

void LookForDirectors()
{
    WindowControlUtil::CloseWindow(WindowID::CollectionView);
    ShopViewUtil::ShowShopView(ShopViewItemType::DirectorBox);
}

// They are won in events.
void LookForMascots()
{
    const auto& features = Features::Instance();
    if (!features.IsOpen(Feature::Event))
        return ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC,
                                        std::to_string(features.OpeningBusiness(Feature::Event)));
    if (EventLeaderboardManager::Instance().OnGoing() &&
        EventDataManager::Instance().EventBusinessManager().SelectedAllBI())
        return SceneLevelManager::Instance().LaunchEventScene();
    PageUtil::Show(WindowID::EventView);
}

} // namespace

void CollectionItem::Bind(engine::Fields& fields)
{
    fields("_Card", _Card).Optional("_Place", _Place).Optional("_CanUpgradeAnimObj", _CanUpgradeAnimObj);
    fields.Optional("_LevelLabel", _LevelLabel).Optional("_Cards", _Cards).Optional("_MaxLevelObj", _MaxLevelObj);
    fields.Optional("_NewObj", _NewObj).Optional("_GoBtn", _GoBtn).Optional("_Duty", _Duty);
    fields.Optional("_Rock", _Rock);
}

void CollectionItem::OnItemInit()
{
    OnClick(_Card, [this] { OnItemClick(); });
    if (_Rock)
        StartRoutine(Rock());
    if (!_Place)
        return;
    for (auto* button : {&_Place->Host(), _GoBtn.Get()})
        OnClick(*button, [this] { who->IsMascot() ? LookForMascots() : LookForDirectors(); });
}

void CollectionItem::InitItem(const Collectible& shown)
{
    who = shown;
    const auto& saved = who->Saved();
    _Card->Show(*who);
    if (_Place)
    {
        _Place->Show(*who);
        _Place->Host().SetActive(!saved.IsUnlock);
        _Card->Host().SetActive(saved.IsUnlock);
    }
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
    if (!isTop)
        _Cards.Show(*who);
}

// Never two in step.
engine::Routine CollectionItem::Rock() const
{
    co_await engine::Seconds{static_cast<float>(RandomUtil::GetRandom(40)) / 10};
    while (true)
    {
        if (who->IsReady())
            _Rock->Play();
        co_await engine::Seconds{rockInterval};
    }
}

void CollectionItem::OnItemClick() const
{
    if (!who->Saved().IsUnlock)
        return WindowControlUtil::ShowWindow(WindowID::MascotExchangeInfoView, *who);
    WindowControlUtil::ShowWindow(who->IsMascot() ? WindowID::MascotUpgradeView : WindowID::UpgradeView, *who);
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBtnInCollection);
}

} // namespace game
