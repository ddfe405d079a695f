#include "views/main/LeftItemsContent.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/daily/DailyBonusManager.h"
#include "game/events/EventTaskManager.h"
#include "game/events/HolidayGiftManager.h"
#include "game/shop/LimitOfferManager.h"
#include "game/shop/ShopManager.h"
#include "game/shop/ShopSkipPropController.h"
#include "game/state/GameStateManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"

namespace game
{

namespace
{

const engine::ComponentType<LeftItemsContent> leftItemsContent("LeftItemsContent");

struct Feature
{
    std::string_view field;
    bool (GameStateManager::*isOpen)() const;
};

constexpr std::array featureTable{Feature{"_DailyObj", &GameStateManager::UnlockDailyBonus},
                                  Feature{"_SpeedUpObj", &GameStateManager::UnlockSpeedUp},
                                  Feature{"_IncomeObj", &GameStateManager::UnlockIncomeUp},
                                  Feature{"_SkipObj", &GameStateManager::UnlockSkipProp},
                                  Feature{"_SpinObj", &GameStateManager::UnlockSpin},
                                  Feature{"_DailyTaskObj", &GameStateManager::UnlockDailyTask},
                                  Feature{"_MemberShipObj", &GameStateManager::UnlockMemberShip}};
constexpr std::size_t dailyBonus = 0;

bool IsEventMap()
{
    return SceneLevelManager::Instance().IsEvent();
}

// Whether a button that is folded away has a dot of its own.
bool SomethingWaits()
{
    const auto& state = GameStateManager::Instance();
    const auto& managers = SingletonManager::Instance();
    if ((state.UnlockSkipProp() && ShopSkipPropController::Instance().ShowRedDot()) ||
        managers.ShopManager().ShopIncomePropController().ShowRedDot())
        return true;
    return IsEventMap() ? EventTaskManager::Instance().ShowRedDot()
                        : state.UnlockDailyBonus() && DailyBonusManager::Instance().ShowGlowEffect();
}

} // namespace

void LeftItemsContent::Bind(engine::Fields& fields)
{
    for (std::size_t i = 0; i < features.size(); ++i)
        fields(featureTable[i].field, features[i]);
    fields("_Grid", _Grid)("_EventTaskObj", _EventTaskObj)("_LimitOfferObj", _LimitOfferObj);
    fields("_HolidayGiftObj", _HolidayGiftObj)("_FoldBtn", _FoldBtn)("_FoldRodot", _FoldRodot);
    fields("_TweenAnim", _TweenAnim);
}

void LeftItemsContent::OnItemInit()
{
    engine::Button::Of(_FoldBtn->Host()).SetClick([this](auto&) { OnClickFold(); });
    UpdateButtons();
    UpdateFoldSprite();
    UpdateFoldRedDot();
}

void LeftItemsContent::OnItemUpdate()
{
    if (!tick.IsDue())
        return;
    HolidayGiftManager::Instance().UpdateTime();
    LimitOfferManager::Instance().UpdateTime();
}

std::vector<MessageName> LeftItemsContent::AddMessage()
{
    using enum MessageName;
    return {UnlockAction,           LimitOfferStateChange, HolidayGiftStateChange,
            IncomePropNumChange,    SkipPropNumChange,     ShopIncomePropBuffStateChange,
            DailyBonusStatusChange, EventTaskStatusChange, FreeFrequencyChange};
}

void LeftItemsContent::HandleMessage(const MessageBody& message)
{
    using enum MessageName;
    if (message.name == UnlockAction || message.name == LimitOfferStateChange || message.name == HolidayGiftStateChange)
        UpdateButtons();
    else
        UpdateFoldRedDot();
}

void LeftItemsContent::UpdateButtons() const
{
    const auto& state = GameStateManager::Instance();
    for (std::size_t i = 0; i < features.size(); ++i)
        features[i]->SetActive((state.*featureTable[i].isOpen)() && !(i == dailyBonus && IsEventMap()));
    _EventTaskObj->SetActive(IsEventMap());
    _LimitOfferObj->SetActive(LimitOfferManager::Instance().ShowLimitOffer());
    _HolidayGiftObj->SetActive(HolidayGiftManager::Instance().CanShowHolidayGift());
    _Grid->Reposition();
    _FoldBtn->Host().SetActive(std::ranges::any_of(_Grid->Host().Children(), &engine::Node::ActiveSelf));
}

void LeftItemsContent::UpdateFoldSprite() const
{
    _FoldBtn->SetSprite(isFolded ? "popFunc/unfold" : "popFunc/fold");
}

void LeftItemsContent::UpdateFoldRedDot() const
{
    _FoldRodot->SetActive(isFolded && SomethingWaits());
}

void LeftItemsContent::OnClickFold()
{
    isFolded = !isFolded;
    _TweenAnim->Play(isFolded);
    UpdateFoldSprite();
    UpdateFoldRedDot();
}

} // namespace game
