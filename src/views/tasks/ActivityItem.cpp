// A tier of the day's or of the week's activity points: the day's are grades, the week's boxes. A tap collects what it
// pays, or asks the window to tell what that will be.
#include "engine/core/Templates.h"
#include "game/daily/DailyTaskManager.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "views/common/GradeBadge.h"

namespace game
{

namespace
{

constexpr float readyScale = 1.18f;

// Holds what both kinds of tier share. A derived item names only its controller and the message
// that asks for its bubble, so the taps and the drawing here never need to know which kind they
// serve.
class ActivityItem : public ItemBase
{
public:
    using Parent = ActivityItem;

protected:
    // An index into Tiers(), from 0. DailyTaskView hands it to the day's items as their "tier"
    // argument.
    int _Tier = 0;
    engine::Ref<engine::Label> _AcScoreLabel;
    engine::Ref<engine::Node> _Picture, _OwnRowObj, _ClaimAnimObj, _ItemBtn;
    FIELDS_AFTER(ItemBase, _Tier, _AcScoreLabel, _Picture, _OwnRowObj, _ClaimAnimObj, _ItemBtn)

    static DailyTaskController& Tasks() { return DailyTaskManager::Instance().DailyTaskController(); }
    std::size_t Tier() const { return static_cast<std::size_t>(_Tier); }

    void OnItemInit() override
    {
        // at() throws for a tier that the controller doesn't have, where [] would read past the
        // end.
        _AcScoreLabel->SetText(std::to_string(Activity().Tiers().at(Tier()).ActiveScore));
        RefreshState();
        using enum MessageName;
        // Each item hears the claims of the day and of the week alike. The extra redraw changes
        // nothing, since RefreshState() reads its own controller anew.
        On({ActivityNumChange, GetDailyActivityReward, GetWeeklyActivityReward}, [this] { RefreshState(); });
        OnSingleClick(_ItemBtn,
                      [this]
                      {
                          // Asked at the moment of the tap, so an item whose reward was taken
                          // meanwhile opens the bubble instead of claiming again.
                          if (Activity().CanGetReward(Tier()))
                              Activity().GetActivityReward(Tier());
                          else
                              MessageManager::Instance().SendMessage(InfoMessage(), _Tier, Host().WorldPosition());
                      });
    }

private:
    virtual ActivityBaseController& Activity() const = 0;
    virtual MessageName InfoMessage() const = 0;

    // Keeps no state of its own. A tier that can be claimed is drawn at 1.18 of its size with the
    // animation on; once it is claimed, the scale must go back to 1 here, as nothing else resets
    // it.
    void RefreshState() const
    {
        const bool canClaim = Activity().CanGetReward(Tier());
        _OwnRowObj->SetActive(Activity().ClaimedActivityReward(Tier()));
        _ClaimAnimObj->SetActive(canClaim);
        _Picture->SetScale(canClaim ? readyScale : 1);
    }
};

class DailyActivityItem final : public ActivityItem
{
    engine::Ref<GradeBadge> _RatingIcon;
    FIELDS(_RatingIcon)

    ActivityBaseController& Activity() const override { return Tasks().DailyActivityController(); }
    MessageName InfoMessage() const override { return MessageName::ShowDailyRewardInfo; }
    void OnItemInit() override
    {
        ActivityItem::OnItemInit();
        // The tier's rate goes through the same conversion as the current rating in DailyTaskView,
        // so a badge on the bar and the one for today show the same grade alike.
        const int rate = Tasks().DailyActivityController().GetRatingRate(Tier());
        _RatingIcon->Show(DailyActivityController::GetRatingScoreFromRate(rate));
    }
};
COMPONENT(DailyActivityItem)

class WeekActivityItem final : public ActivityItem
{
    ActivityBaseController& Activity() const override { return Tasks().WeeklyActivityController(); }
    MessageName InfoMessage() const override { return MessageName::ShowWeeklyRewardInfo; }
};
COMPONENT(WeekActivityItem)

} // namespace

} // namespace game
