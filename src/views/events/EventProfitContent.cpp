// What businesses of the event's own country add to the profit: a bar that fills with each of them, and a badge for
// each step.
#include <algorithm>
#include <array>

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "game/events/EventDataManager.h"
#include "ui/ItemBase.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// A float, so that dividing a count by it keeps the fraction: 3 of 10 gives 0.3 and not 0.
constexpr float places = EventBusinessManager::MaxEventBi;

// Of the numbers on the badges, which also differ; later ones are like the last.
const std::array numberColors{engine::Color::FromBytes(241, 164, 71), engine::Color::FromBytes(206, 239, 253),
                              engine::Color::FromBytes(251, 220, 72)};

class EventProfitItem final : public engine::Component
{
    engine::Ref<engine::Label> _NumLabel, _ProfitLabel;
    engine::Ref<engine::Sprite> _GoldIcon;
    FIELDS(_NumLabel, _ProfitLabel, _GoldIcon)

    bool isReached = false;

public:
    // Places count from 0 and the pictures from 1: place 0 takes "profit/1", and place 4 is held
    // to the last colour and takes "profit/3". Run once for a badge, as the step it stands for
    // does not change afterwards.
    void Init(const EventProfitModel& tier, std::size_t place) const
    {
        const auto look = std::min(place, numberColors.size() - 1);
        _GoldIcon->SetSprite(fmt::format("profit/{}", look + 1));
        _NumLabel->SetText(std::to_string(tier.Num));
        _NumLabel->SetColor(numberColors.at(look));
        // The profit is a fraction, so 0.25 reads "+25%".
        _ProfitLabel->SetText(fmt::format("+{:.0f}%", tier.Profit * 100));
        const float barWidth = Host().Parent()->Get<engine::Widget>()->Width();
        // Measured from the middle of the bar, hence the 0.5. On a bar 600 wide, a step at 3 lies
        // at 600 * (0.3 - 0.5) = -120, and one at 10 on the right end, at 300. The parent must
        // carry a widget.
        Host().SetPosition(barWidth * (static_cast<float>(tier.Num) / places - 0.5f), 0);
    }

    // The bump plays on the change from not reached to reached, so a refresh that leaves a badge
    // reached does not repeat it. As isReached starts out false, badges already reached bump when
    // the content is first shown.
    void SetReached(bool on)
    {
        if (on && !isReached)
            _GoldIcon->Host().Get<engine::ScaleTween>()->Replay();
        isReached = on;
    }
};
COMPONENT(EventProfitItem)

class EventProfitContent final : public ItemBase
{
    engine::Ref<engine::Sprite> _CountryIcon;
    engine::Ref<engine::ProgressBar> _Slider;
    std::vector<engine::Ref<EventProfitItem>> _EventProfitItems;
    FIELDS(_CountryIcon, _Slider, _EventProfitItems)

    const EventBusinessManager& chosen = EventDataManager::Instance().EventBusinessManager();

    void OnItemInit() override
    {
        ThemeUtil::SetCountryIcon(*_CountryIcon, EventDataManager::Instance().EventThemeId());
        const auto& tiers = chosen.EventProfitModels();
        for (std::size_t i = 0; i < _EventProfitItems.size(); ++i)
        {
            // Badges without a step are hidden and never initialised; steps beyond the number of
            // badges are not shown.
            _EventProfitItems[i]->Host().SetActive(i < tiers.size());
            if (i < tiers.size())
                _EventProfitItems[i]->Init(tiers[i], i);
        }
        // Comes after the badges are filled in and switched on, as it may start their bump.
        Refresh();
        On(MessageName::SameThemeBusinessNumChange, [this] { Refresh(); });
    }

    void Refresh() const
    {
        const int count = chosen.SameThemeBusinessNum();
        // The bar and the badges share one scale: with 5 businesses it fills to 0.5, which is
        // where a badge for 5 lies.
        _Slider->SetValue(static_cast<float>(count) / places);
        const auto& tiers = chosen.EventProfitModels();
        // Steps add to one another in looks: every badge whose number is reached stays lit, not
        // just the highest.
        for (std::size_t i = 0; i < std::min(tiers.size(), _EventProfitItems.size()); ++i)
            _EventProfitItems[i]->SetReached(count >= tiers[i].Num);
    }
};
COMPONENT(EventProfitContent)

} // namespace

} // namespace game
