// A sheet of the calendar of daily rewards. Today's is the button that takes its reward.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/daily/DailyBonusManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ColorUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

namespace
{

// Some days look better while they are still to come.
constexpr int glowingDays[] = {3, 5};

const auto finishedColor = engine::Color::FromBytes(109, 159, 246);

// Works out its state from its own day and the saved check-in each time it is asked, and keeps no
// copy. RefreshState can therefore run after any change and sets every look anew, including those
// that a finished day has to give back when it is no longer finished.
class DailyItem final : public ItemBase
{
    int _Day = 0;
    engine::Ref<engine::Label> _DailyLabel;
    engine::Ref<engine::Sprite> _ItemBgSpr;
    std::vector<engine::Ref<engine::Sprite>> _RewardTypeSprs;
    std::vector<engine::Ref<engine::Label>> _RewardNumLabels;
    engine::Ref<engine::Node> _CompleteObj, _TakeObj, _ItemBtn;
    engine::Ref<engine::ScaleTween> _OngoingParObj; // the golden scallop shrinks away
    engine::Ref<engine::ClipPlayer> _Look;
    FIELDS(_Day, _DailyLabel, _ItemBgSpr, _RewardTypeSprs, _RewardNumLabels, _CompleteObj, _OngoingParObj, _TakeObj,
           _ItemBtn, _Look)

    static DailyBonusManager& Bonus() { return DailyBonusManager::Instance(); }
    static const std::vector<DailyBonusConfig>& Days() { return CsvConfigManager::Instance().DailyBonusConfigList(); }

    // Example: with check_in_day 3 and checked_in false, day 3 is open, days 1 and 2 are finished,
    // and 4 is still to come. Once checked_in is true, day 3 counts as finished too, and no day is
    // open.
    bool IsOpen() const { return _Day == Bonus().State().check_in_day && !Bonus().State().checked_in; }
    bool IsFinished() const { return _Day <= Bonus().State().check_in_day && !IsOpen(); }

    void OnItemInit() override
    {
        LocalizationUtil::SetLabel(*_DailyLabel, std::to_string(_Day));
        ShowRewards();
        // Has to come before RefreshState: RefreshScallop takes an active scallop on a sheet that
        // is not open as one that must shrink away. Without this line, a sheet with an active
        // scallop in its template would play that motion on opening the calendar, though its day
        // was not taken just now.
        _OngoingParObj->Host().SetActive(IsOpen());
        RefreshState();
        On(MessageName::DailyBonusStatusChange, [this] { RefreshState(); });
        OnClick(_ItemBtn, [] { Bonus().CheckInDaily(false); });
    }

    void ShowRewards() const
    {
        // Days count from 1 and the list from 0. A day outside the list makes at() throw, 0
        // included, since -1 turns into a huge index.
        const auto& config = Days().at(static_cast<std::size_t>(_Day - 1));
        const auto rewards = RewardInfoUtil::GetDailyBonusRewardList(config.VipBonusInfo);
        // Rewards beyond the number of pictures are left out, and pictures beyond the number of
        // rewards keep what the template gave them. The labels run in step with the pictures, so
        // there must be at least as many of them.
        for (std::size_t i = 0; i < std::min(rewards.size(), _RewardTypeSprs.size()); ++i)
        {
            ThemeUtil::SetRewardIconSprite(*_RewardTypeSprs[i], rewards[i]);
            _RewardNumLabels[i]->SetText(fmt::format("x{}", rewards[i].Num));
        }
    }

    void RefreshState() const
    {
        const bool isLast = _Day == static_cast<int>(Days().size());
        const bool isGlowing = std::ranges::count(glowingDays, _Day) > 0;
        // The name joins the state and the kind of day: day 3 is "day_ungoing_glow" before its
        // turn, "day_going_glow" when open and "day_finish_glow" afterwards. The last day takes
        // "_7" even if it were among the glowing ones.
        _ItemBgSpr->SetSprite(fmt::format("day_{}{}",
                                          IsOpen()       ? "going"
                                          : IsFinished() ? "finish"
                                                         : "ungoing",
                                          isLast      ? "_7"
                                          : isGlowing ? "_glow"
                                                      : ""));
        ColorLabel(*_DailyLabel);
        for (const auto& number : _RewardNumLabels)
            ColorLabel(*number);
        for (const auto& picture : _RewardTypeSprs)
            picture->SetAlpha(IsFinished() ? 0.5f : 1);
        _CompleteObj->SetActive(IsFinished());
        _TakeObj->SetActive(IsOpen());
        _ItemBtn->SetActive(IsOpen());
        RefreshScallop();
        _Look->Play(IsOpen() ? "today" : "rest");
        if (IsOpen()) // larger than the others, it lies on them
            Host().SetParent(*Host().Parent());
    }

    void ColorLabel(engine::Label& label) const
    {
        label.SetEffectColor(IsOpen()       ? ColorUtil::YellowEffectColor
                             : IsFinished() ? ColorUtil::BlueEffectColor
                                            : ColorUtil::GreenEffectColor);
        label.SetColor(IsFinished() ? finishedColor : engine::Color{}); // a new week may begin meanwhile
    }

    // An open sheet gets its scallop back at the start of the tween; one that has just been taken
    // plays the tween and hides the scallop at its end. A scallop already hidden is left alone, so
    // later messages do not bring it back.
    void RefreshScallop() const
    {
        auto& scallop = _OngoingParObj->Host();
        if (IsOpen())
        {
            scallop.SetActive(true);
            _OngoingParObj->ResetToBeginning();
        }
        else if (scallop.ActiveSelf())
        {
            _OngoingParObj->PlayForward();
            _OngoingParObj->OnFinish([&scallop] { scallop.SetActive(false); });
        }
    }
};
COMPONENT(DailyItem)

} // namespace

} // namespace game
