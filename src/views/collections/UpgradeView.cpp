// Raises a director or a mascot by a level: it shows how they are now and how they will be. On the top level there is
// only praise, and a mascot's button rests.
#include "engine/core/Templates.h"
#include "game/collections/CardManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ButtonUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/collections/CardProgress.h"
#include "views/collections/DirectorPrice.h"
#include "views/collections/EffectRow.h"

namespace game
{

namespace
{

constexpr float nextTime = 0.5f; // when the next level's card stands

// OnShowWindow() sets up either the praise or, through ShowNextLevel(), the comparison with the
// next level. A tap on the upgrade button then leads to OnUpgradeClick(), which ends in the shop
// or in a toast and the closing of this window.
class UpgradeView final : public WindowBase
{
    engine::Ref<engine::Node> _RowObj;      // below the top level
    engine::Ref<engine::Node> _MaxLevelObj; // on it
    engine::Ref<Portrait> _CurrentItem, _NextItem, _MaxItem;
    EffectRow _Effect;
    CardProgress _Cards;
    engine::Ref<engine::Node> _UpgradeBtn, _ConfirmBtn;
    FIELDS(_RowObj, _MaxLevelObj, _CurrentItem, _NextItem, _MaxItem, _Effect, _Cards, _UpgradeBtn, _ConfirmBtn)

    void OnShowWindow() override
    {
        const auto& who = DataAs<Collectible>();
        OnClick(_ConfirmBtn, [this] { Close(); });
        const auto upgrade = [this] { OnUpgradeClick(); };
        if (who.IsMascot()) // his cards are good for nothing else
            OnClick(_UpgradeBtn, upgrade);
        else
            OnPaidClick(_UpgradeBtn, upgrade);
        _Effect.Show(who, !who.LevelReachMax());
        _RowObj->SetActive(!who.LevelReachMax());
        _MaxLevelObj->SetActive(who.LevelReachMax());
        // Together with the next line: a director below the top level has both buttons, on the top
        // level only the one to confirm, and a mascot has only the one to upgrade.
        _ConfirmBtn->SetActive(!who.IsMascot());
        _UpgradeBtn->SetActive(who.IsMascot() || !who.LevelReachMax());
        // Only a mascot's button follows IsReady(). A director's stays as it is, because a tap
        // that can't be paid for leads to the shop.
        if (who.IsMascot())
            ButtonUtil::SetButtonState(*_UpgradeBtn, who.IsReady());
        if (who.LevelReachMax())
            _MaxItem->Show(who);
        else
            ShowNextLevel(who);
        if (!who.IsMascot())
            EventLogger::Instance().LogOpenPageEvent("card_upgrade_view");
    }

    void ShowNextLevel(const Collectible& who)
    {
        const auto& saved = who.Saved();
        _CurrentItem->Show(who);
        // Level + 1 exists here, since this method is called only below the top level.
        _NextItem->Show(who, saved.Level + 1);
        _NextItem->LandStars(saved.Level, nextTime);
        _Cards.Show(who);
        // Only a template whose button carries a DirectorPrice shows a price, listens for diamonds
        // and reports the page.
        if (const auto* price = _UpgradeBtn->Get<DirectorPrice>())
        {
            price->Show(who);
            // The lambda keeps its own copy of who and of the level at opening, while Saved()
            // reads the current one. Once the level has risen, Price() would be that of the level
            // after, so the label is left alone.
            On(MessageName::DiamondChange,
               [price, who, level = saved.Level]
               {
                   if (who.Saved().Level == level) // not yet paid
                       price->ShowDiamonds(who.Price());
               });
            Report(who);
        }
    }

    static void Report(const Collectible& director)
    {
        const auto& place = director.Place();
        const auto& saved = director.Saved();
        // Price() includes the diamonds for missing cards, so they are taken off to report the
        // level's own price beside the full one. With a price of 50, of which 20 is for cards, 30
        // and 50 are sent.
        const int missing = Managers().CardManager().DirectorController(place.Theme).GetMissingCardPrice(place.Type);
        BehaviourEventHelper::ShowManagerInfoPage(saved.Id, saved.Level, saved.Num, director.NextLevelCards(),
                                                  director.Price() - missing, director.Price());
    }

    void OnUpgradeClick()
    {
        const auto& who = DataAs<Collectible>();
        // A failed LevelUp() opens the shop on its diamonds and leaves this window open, so the
        // player can come back and try again.
        if (!who.LevelUp())
            return ShopViewUtil::ShowShopView(ShopViewItemType::Diamond, PageFrom::upgrademanager);
        // Passes who on before Close(), as it comes from this window's own data.
        WindowControlUtil::ShowWindow(who.IsMascot() ? WindowID::MascotUpgradeToastView : WindowID::UpgradeToastView,
                                      who);
        Close();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBtnInCoUpgradeView);
    }
};
COMPONENT(UpgradeView)

} // namespace

} // namespace game
