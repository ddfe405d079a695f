// Where developers change the saved game by hand: they choose what, write one or two numbers ("5 3"), and submit. It
// opens from the settings while the debug switch is on. What would damage the save is refused and logged.
#include <algorithm>
#include <cmath>
#include <map>

#include "engine/core/Templates.h"
#include "engine/core/Text.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/PopupList.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/collections/CardManager.h"
#include "game/collections/DirectorUtils.h"
#include "game/collections/MascotManager.h"
#include "game/collections/UniversalCardManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/SingletonManager.h"
#include "services/connection/NetLinkManager.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// The order counts: IsSound takes everything up to Coins as money, so a new kind that counts cards
// or levels belongs after it. The names count too, as they fill the popup list and are read back
// from the chosen label on submit.
NAMED_ENUM(DebugType, Diamond, Cash, Coins, Card, Manager, JumpSeason, FoodLevel, UniversalCard, Mascot,
           UniversalMascot, Group, Reward)

// What can be chosen.
class DebugTypeSection final : public engine::Component
{
    void OnStart() override
    {
        // Does nothing on a node without a popup list.
        auto* popupList = Host().Get<engine::PopupList>();
        if (!popupList)
            return;
        popupList->Clear();
        for (const auto& type : NamesOf(DebugType{}).Members())
            popupList->AddItem(type.name);
        popupList->SetValue(engine::NameOf(DebugType::Diamond));
    }
};
COMPONENT(DebugTypeSection)

// As it is written: a mantissa and an exponent of tens or thousands, or who it is and a number of cards.
struct Grant
{
    double value = 0;
    int exponent = 0;

    // Cuts the fraction off, so 5.9 gives 5. The value must fit an int: IsSound holds the kinds
    // that call this to a million, while money, which may reach 1e15, uses the value itself.
    int Whole() const { return static_cast<int>(value); }
};

// Text that cannot be read as a number counts as 0, and so does empty text; the caller cannot tell
// these from a written 0. A leading plus is taken off before parsing.
template <class T> T NumberOr0(std::string_view text)
{
    text = engine::Trim(text);
    text.remove_prefix(text.starts_with('+') ? 1 : 0);
    return engine::ParseNumber<T>(text).value_or(T{});
}

// Example: "1,000 3" loses its comma and gives the value 1000 and the exponent 3; "5" alone gives
// 5 and 0. The text is taken by value because the commas are erased in it, and input is a view
// into that copy, so nothing but numbers may leave this function.
Grant Read(std::string written)
{
    std::erase(written, ','); // "1,000"
    std::string_view input = written;
    const auto value = NumberOr0<double>(engine::TakePiece(input, ' '));
    return {value, NumberOr0<int>(engine::TakePiece(input, ' '))};
}

constexpr double mostMoney = 1e15; // above that a single diamond would no longer count
constexpr double mostCards = 1e6;  // nobody needs more, and every count of the save can hold it

// Runs before any action and looks at the numbers as written; what they amount to together is left
// to the action. The conditions say what must hold, so a value that is not a number fails as well,
// because its comparisons are false.
bool IsSound(DebugType type, const Grant& grant)
{
    const double most = type <= DebugType::Coins ? mostMoney : mostCards;
    return grant.value >= 0 && grant.value <= most && grant.exponent >= 0 && grant.exponent <= mostCards;
}

// Each says whether it took the numbers.

bool AddDiamonds(const Grant& grant)
{
    // Here the exponent counts tens: "5 3" gives 5000 diamonds.
    const double amount = grant.value * std::pow(10, grant.exponent);
    // Negated instead of written as amount > mostMoney, to catch what is not a number. With "0
    // 400" the power is infinite and 0 times infinity is NaN, which is not greater than anything
    // but fails this test too.
    if (!(amount <= mostMoney))
        return false;
    Managers().CurrencyManager().DiamondChange(amount, true, DiamondPlace::Debug);
    return true;
}

// Cash and coins hand the exponent on as it is, "5 3" as {5, 3}, without working out the amount
// first. This limit on the exponent therefore takes the place of the check against mostMoney that
// diamonds have.
constexpr int mostUnits = 100;

bool AddCash(const Grant& grant)
{
    if (grant.exponent > mostUnits)
        return false;
    constexpr bool isNotEarned = true;
    Managers().CurrencyManager().CashChange({grant.value, grant.exponent}, true, isNotEarned);
    return true;
}

bool AddCoins(const Grant& grant)
{
    if (grant.exponent > mostUnits)
        return false;
    Managers().CurrencyManager().CoinsChange({grant.value, grant.exponent}, true);
    return true;
}

bool AddDirector(const Grant& grant)
{
    // The first number names both the map and the director on it, and the two helpers each take
    // their part from it. The second is how many cards to add.
    auto& directors = Managers().CardManager().DirectorController(DirectorUtils::GetSceneId(grant.Whole()));
    directors.AddCard(DirectorUtils::GetDirectorId(grant.Whole()), grant.exponent);
    return true;
}

bool JumpSeason(const Grant&)
{
    WindowControlUtil::CloseWindow(WindowID::DebugView);
    WindowControlUtil::CloseWindow(WindowID::SettingView);
    return true;
}

bool AddFood(const Grant& grant)
{
    // Tested after the fraction is cut off, so 0.5 is refused like 0, and so is text that could
    // not be read.
    if (grant.Whole() < 1)
        return false;
    Managers().FoodDataManager().AddDebugFood(grant.Whole());
    return true;
}

bool AddUniversalCards(const Grant& grant)
{
    UniversalCardManager::Instance().AddUniversalCard(grant.Whole());
    return true;
}

bool AddMascot(const Grant& grant)
{
    // The id is the first number written out as text, without the cut to a whole one that Whole
    // would make.
    MascotManager::Instance().AddMascot(fmt::format("{}", grant.value), grant.exponent);
    return true;
}

bool AddUniversalMascots(const Grant& grant)
{
    MascotManager::Instance().AddUniversalCard(grant.Whole());
    return true;
}

bool SetGroup(const Grant& grant)
{
    constexpr int last = 2;
    // Anything above 2 becomes 2, so "7" chooses group 2. Negative numbers have been refused by
    // IsSound before.
    const int group = std::min(grant.Whole(), last);
    // A group without tables is refused before anything is set, so the present group stays.
    if (!CommonDataHandle::HasTables(group))
        return false;
    CommonDataHandle::Instance().ABTestGroup.Set(group);
    return true;
}

// One prop of each class, whatever the numbers say.
bool SetDebugReward(const Grant&)
{
    RewardViewUtil::ShowRewardView(RewardInfoUtil::GetRewardModelList("4:20001:1;4:30002:1;4:40003:1"),
                                   RewardPlace::Guide);
    return true;
}

// "Card" stands in the list and does nothing.
const std::map<DebugType, bool (*)(const Grant&)> actions{{DebugType::Diamond, AddDiamonds},
                                                          {DebugType::Cash, AddCash},
                                                          {DebugType::Coins, AddCoins},
                                                          {DebugType::Manager, AddDirector},
                                                          {DebugType::JumpSeason, JumpSeason},
                                                          {DebugType::FoodLevel, AddFood},
                                                          {DebugType::UniversalCard, AddUniversalCards},
                                                          {DebugType::Mascot, AddMascot},
                                                          {DebugType::UniversalMascot, AddUniversalMascots},
                                                          {DebugType::Group, SetGroup},
                                                          {DebugType::Reward, SetDebugReward}};

// Submitting leads from the chosen name to its action and from the written text to a Grant, then
// through IsSound to the action itself.
class DebugView final : public WindowBase
{
    engine::Ref<engine::Label> _PeUseNameLabel, _SectionLabel, _GroupLabel;
    engine::Ref<engine::Input> _Input;
    engine::Ref<engine::Node> _SubmitBtn;
    FIELDS(_PeUseNameLabel, _SectionLabel, _GroupLabel, _Input, _SubmitBtn)

    void OnShowWindow() override
    {
        OnClick(_SubmitBtn, [this] { OnClickSubmit(); });
        _PeUseNameLabel->SetText("UserId: " + NetLinkManager::GameUserId());
        RefreshGroupLabel();
    }

    void RefreshGroupLabel() const
    {
        _GroupLabel->SetText(fmt::format("Group{}", CommonDataHandle::Instance().ABTestGroup.Get()));
    }

    void OnClickSubmit() const
    {
        // A kind without an action ends at the return below, before the input is read, and leaves
        // no line in the log.
        const auto action = actions.find(ConvertUtils::ParseEnum<DebugType>(_SectionLabel->Text()));
        if (action == actions.end())
            return;
        const auto grant = Read(_Input->Text());
        // The order matters: the action runs only when IsSound has agreed. A refusal by either
        // ends in the same line of the log.
        if (!IsSound(action->first, grant) || !action->second(grant))
            engine::LogInfo("The debug panel refuses '{}' for {}", _Input->Text(), _SectionLabel->Text());
        RefreshGroupLabel();
    }
};
COMPONENT(DebugView)

} // namespace

} // namespace game
