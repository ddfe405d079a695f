/*
 * Holds in one table where each feature opens, which window shows it and on which maps it belongs,
 * and answers from it whether a feature is open, new or offered. What changes while playing, such
 * as red dots, notes and remaining time, comes from the signs registered for a feature, which Ask
 * calls with a default for those that are absent. Show leads to the right window, whether it is a
 * part of the shop, the collection or a window of its own.
 */
#include "game/features/Features.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "game/building/BusinessDataManager.h"
#include "game/SingletonManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/windows/CollectionViewUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

enum class Maps
{
    All,
    WithKitchen, // not those of events
    OfEvents
};

// What is fixed about a feature. The opening is a pointer to a member, so the row names a field of
// the configuration and its value is read at each question.
struct Row
{
    Feature feature;
    UnlockLevelModel UnlockConfig::* opening; // null: from the start
    WindowID window = WindowID::Invalid;
    ShopViewItemType section = ShopViewItemType::Default; // of the shop
    Maps maps = Maps::All;
    std::string_view click{}; // an event of the statistics: the way there from the main screen
};

// Rows are found by their feature, so their order is free. Two features may lead to the same
// section of the shop and still open at different levels, as LimitOffer and IceGift do.
constexpr Row table[] = {
    {Feature::Collection, &UnlockConfig::Collection, WindowID::CollectionView},
    {Feature::SpeedUp, &UnlockConfig::SpeedUp, WindowID::SpeedUpView},
    {Feature::DailyBonus, &UnlockConfig::DailyBonus, WindowID::DailyBonusView, {}, Maps::WithKitchen},
    {Feature::Income, &UnlockConfig::Income, WindowID::ShopView, ShopViewItemType::IncomeProp, Maps::All,
     "click_main_income"},
    {Feature::Skip, &UnlockConfig::Skip, WindowID::ShopView, ShopViewItemType::SkipProp, Maps::All,
     "click_main_skiptime"},
    {Feature::AutoMerge, &UnlockConfig::AutoMerge, WindowID::AutoMergeView},
    {Feature::AutoBuy, &UnlockConfig::AutoBuy, WindowID::AutoBuyFoodView},
    {Feature::Rank, &UnlockConfig::Rank, WindowID::RankView},
    {Feature::RandomBox, &UnlockConfig::Randombox, WindowID::RandomBoxView},
    {Feature::DailyTask, &UnlockConfig::DailyTask, WindowID::DailyTaskView},
    {Feature::Order, &UnlockConfig::Order, WindowID::OrderView},
    {Feature::LimitOffer, &UnlockConfig::LimitOffer, WindowID::ShopView, ShopViewItemType::LimitOffer},
    {Feature::Spin, &UnlockConfig::Spin, WindowID::SpinView},
    {Feature::HolidayGift, &UnlockConfig::HolidayGift, WindowID::HolidayGiftView},
    {Feature::MemberShip, &UnlockConfig::MemberShip, WindowID::MembershipView},
    // The first limited offer comes before the others. Its button then serves for all.
    {Feature::IceGift, &UnlockConfig::IceGift, WindowID::ShopView, ShopViewItemType::LimitOffer},
    {Feature::Mascot, &UnlockConfig::Mascot, WindowID::MascotView},
    {Feature::Event, &UnlockConfig::Event, WindowID::EventView},
    {Feature::Rating, &UnlockConfig::Rating, WindowID::RatingSystemView, {}, Maps::WithKitchen},
    {Feature::EventTask, nullptr, WindowID::EventTaskView, {}, Maps::OfEvents},
};

const Row& Find(Feature feature)
{
    // Every feature that is asked for needs a row, since the result is used without a check for
    // the end of the table.
    return *std::ranges::find(table, feature, &Row::feature);
}

UnlockLevelModel OpeningOf(const Row& row)
{
    // A row without an opening gets the first business of the main map.
    return row.opening ? CsvConfigManager::Instance().CommonConfig().UnlockConfig.*row.opening
                       : UnlockLevelModel{SceneId::Main, 1};
}

SceneId CurrentMap()
{
    return LiveGame::Instance().CurrentSceneId();
}

// In an event people compete on its own board.
WindowID WindowOf(const Row& row)
{
    return row.feature == Feature::Rank && IsEventSceneId(CurrentMap()) ? WindowID::EventRankView : row.window;
}

bool IsOnThisMap(Maps maps)
{
    // For the two limited kinds both sides must agree: on an event map OfEvents gives true and
    // WithKitchen false, elsewhere it is the other way round.
    return maps == Maps::All || (maps == Maps::OfEvents) == IsEventSceneId(CurrentMap());
}

} // namespace

bool Features::IsOpen(Feature feature) const
{
    const auto opening = OpeningOf(Find(feature));
    // The event counts what the player has reached in one town, wherever that is asked.
    if (feature == Feature::Event)
        return Managers().BiDataManager(opening.Scene).BiUnlocked(opening.BiId);
    // Relies on the order of the SceneId values. On a map behind the opening one the feature is
    // open without a look at its businesses; otherwise the present map's business of that number
    // decides. For an opening at business 5 of the main map, the next map has it at once.
    return opening.Scene < CurrentMap() || Managers().BiDataManager().BiUnlocked(opening.BiId);
}

bool Features::IsNew(Feature feature) const
{
    const auto opening = OpeningOf(Find(feature));
    // True only while the opening business is the last one unlocked. The next unlock ends it.
    return opening.Scene == CurrentMap() && opening.BiId == Managers().BiDataManager().LastUnlockBiId();
}

int Features::OpeningBusiness(Feature feature) const
{
    return OpeningOf(Find(feature)).BiId;
}

// For buttons that should explain a refusal: the toast names the business that is still needed.
// IsOpen asks the same silently.
bool Features::CheckOpen(Feature feature) const
{
    const bool isOpen = IsOpen(feature);
    if (!isOpen)
        ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC, std::to_string(OpeningBusiness(feature)));
    return isOpen;
}

bool Features::IsOffered(Feature feature) const
{
    const auto& row = Find(feature);
    // Without any signs, a feature is offered as soon as it is open on a fitting map. The sign
    // isInUse can keep one on offer that is not open here, but it overrules neither isOffered nor
    // the choice of maps.
    return Ask(feature, &Signs::isOffered, true) && IsOnThisMap(row.maps) &&
           (IsOpen(feature) || Ask(feature, &Signs::isInUse, false));
}

bool Features::HasRedDot(Feature feature) const
{
    return Ask(feature, &Signs::hasRedDot, false);
}

std::int64_t Features::SecondsLeft(Feature feature) const
{
    return Ask(feature, &Signs::secondsLeft, std::int64_t{0});
}

std::string Features::Note(Feature feature) const
{
    return Ask(feature, &Signs::note, std::string());
}

std::string Features::Picture(Feature feature) const
{
    return Ask(feature, &Signs::picture, std::string());
}

bool Features::IsReady(Feature feature) const
{
    return Ask(feature, &Signs::isReady, false);
}

template <class Answer>
Answer Features::Ask(Feature feature, std::function<Answer()> Signs::* sign, Answer otherwise) const
{
    const auto found = described.find(feature);
    // Both a feature without signs and a sign left empty give the default, which the caller picks
    // to suit the question: true for isOffered and prepare, false, 0 or empty for the others.
    return found != described.end() && found->second.*sign ? (found->second.*sign)() : otherwise;
}

void Features::Show(Feature feature, PageFrom from) const
{
    // Whether the feature is open is not checked here; that is what CheckOpen is for.
    const auto& row = Find(feature);
    // A preparation that answers false is reported as a network error, and then no window opens
    // and no click is logged.
    if (!Ask(feature, &Signs::prepare, true))
        return ToastUtil::ShowToastView(ToastConst::NETWORK_ERROR);
    // Noted before the window opens, so that it can already be read there.
    if (feature == Feature::SpeedUp)
        PageFromUtil::Instance().SpeedUpPageFrom = from;
    // The shop and the collection have openers of their own that take the origin. WindowOf matters
    // only for the rest, where Rank turns into the event's board on an event map.
    if (row.window == WindowID::ShopView)
        ShopViewUtil::ShowShopView(row.section, from);
    else if (row.window == WindowID::CollectionView)
        CollectionViewUtil::ShowCollectionView(from);
    else
        WindowControlUtil::ShowWindow(WindowOf(row));
    // Logged after the window was asked for, and only for rows that name a click, which are Income
    // and Skip.
    if (from == PageFrom::main && !row.click.empty())
        EventLogger::Instance().LogOpenPageEvent(row.click);
}

} // namespace game
