// A box is opened: it lands (and waits for a tap when it is the first one ever), light breaks out, and with each tap
// somebody else comes out of it. At the end all of them are shown. The player gets each card when it comes out, and the
// rest if the window ends before.
#include <utility>

#include "engine/core/Templates.h"
#include "engine/motion/Figure.h"
#include "engine/motion/Tween.h"
#include "foundation/content/ResourceUtil.h"
#include "game/shop/ShopBoxRewardUtil.h"
#include "guide/GuideManager.h"
#include "ui/windows/WindowBase.h"
#include "views/rewards/CardRows.h"
#include "views/rewards/RewardItem.h"
#include "views/shop/OpenBoxCard.h"

namespace game
{

namespace
{

constexpr float standTime = 0.48f; // until the box has landed
constexpr float openTime = 0.52f;
constexpr float popTime = 0.3f;  // until the card follows the lid
constexpr float lidTime = 0.15f; // until the lid rests again, and a tap counts
constexpr float riseTime = 0.3f; // until the card is seen, and makes way for the next
constexpr float lookTime = 0.3f; // until all of them are, at the end

constexpr int mostInRow = 3;
constexpr engine::Vec2 cell{346, 486};
constexpr float pairSize = 1.4f; // two cards alone are shown larger

class OpenBoxView final : public WindowBase
{
    engine::Ref<engine::Node> _BgBtn, _BoxObj, _Cards, _CollectObj, _CollectGrid;
    engine::Ref<engine::Figure> _SkeletonAnim;
    engine::Ref<engine::Label> _BoxCardNumLabel, _Hint;
    FIELDS(_BgBtn, _BoxObj, _Hint, _Cards, _CollectObj, _CollectGrid, _SkeletonAnim, _BoxCardNumLabel)

    struct Card
    {
        RewardModel reward;
        bool isNew;
    };
    std::vector<Card> opened;
    bool isTapped = true; // also while no tap counts

    void OnShowWindow() override
    {
        _SkeletonAnim->SetData("Reward/Box_" + DataAs<OpenedBox>().BoxId);
        OnClick(_BgBtn, [this] { OnTap(); }, {});
        StartRoutine(OpenBox());
    }

    bool IsPlaying() const override { return true; }

    // Something has covered it meanwhile.
    void OnWindowHideShow() override { Close(); }

    void OnDestroyWindow() override { PromisedRewards::Instance().Take(DataAs<OpenedBox>().Cards.Id); }

    engine::Routine OpenBox()
    {
        const auto& cards = DataAs<OpenedBox>().Cards.Rewards;
        ShowNumber(cards.size());
        SoundManager::Instance().PlayAudioClip(AudioClipType::OpenBox);
        co_await engine::Seconds{standTime};
        if (GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OpenBoxGuide))
        {
            _SkeletonAnim->SetTimeScale(0);
            co_await Tap();
            _SkeletonAnim->SetTimeScale(1);
        }
        co_await engine::Seconds{openTime};
        auto& motion = *_BoxObj->Get<engine::ClipPlayer>();
        motion.Play("sink");
        while (motion.IsPlaying())
            co_await engine::NextFrame{};

        for (const auto& reward : cards)
        {
            auto& card = Reveal(reward);
            ShowNumber(cards.size() - opened.size());
            co_await engine::Seconds{lidTime};
            isTapped = false;
            co_await engine::Seconds{riseTime};
            _Hint->Host().SetActive(true);
            _Hint->SetKey(opened.size() < cards.size() ? "OpenBoxView/Next" : "OpeningAnimView/Next");
            co_await Tapped();
            _Hint->Host().SetActive(false);
            if (opened.size() == cards.size())
                break;
            card.Leave();
            _SkeletonAnim->Play("tankapai", false);
            co_await engine::Seconds{popTime};
        }

        _BoxObj->SetActive(false);
        _Cards->SetActive(false);
        _CollectObj->SetActive(true);
        ShowAll();
        co_await engine::Seconds{lookTime};
        co_await Tap();
        Close();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::CloseOpenBoxView);
    }

    // The click is heard at once, whatever the tap still waits for.
    void OnTap()
    {
        if (!std::exchange(isTapped, true))
            SoundManager::Instance().PlayBtnClip();
    }

    engine::Routine Tap()
    {
        isTapped = false;
        return Tapped();
    }

    engine::Routine Tapped() const
    {
        while (!isTapped)
            co_await engine::NextFrame{};
    }

    void ShowNumber(std::size_t left) const
    {
        _BoxCardNumLabel->SetText(std::to_string(left));
        _BoxCardNumLabel->Host().Get<engine::ScaleTween>()->Replay();
    }

    static engine::Node& Add(std::string_view item, engine::Node& parent, bool isNew, std::string_view frame)
    {
        return ResourceUtil::MakeItem(
            item, parent,
            {{"frame", std::string(frame)}, {"halo", isNew ? "sun" : "leaf"}, {"new", isNew ? "1" : "0"}});
    }

    OpenBoxCard& Reveal(const RewardModel& reward)
    {
        const bool isNew = !ShopBoxRewardUtil::IsKnown(reward);
        opened.push_back({reward, isNew});
        PromisedRewards::Instance().Take(DataAs<OpenedBox>().Cards.Id, 1);
        auto& card =
            *Add("OpenBoxCard", *_Cards, isNew, isNew ? "card_Item_bg_new" : "card_Item_bg").Get<OpenBoxCard>();
        card.Show(reward);
        return card;
    }

    void ShowAll() const
    {
        const int count = static_cast<int>(opened.size());
        const float middle = count > mostInRow ? 350 : 107;
        _CollectGrid->SetScale(count <= 2 ? pairSize : 1);
        for (int i = 0; i < count; ++i)
        {
            const auto& [reward, isNew] = opened[static_cast<std::size_t>(i)];
            auto& card = Add("OpenBoxCardItem", *_CollectGrid, isNew, isNew ? "card@epic" : "card@rare");
            card.Get<RewardItem>()->Init(reward);
            const auto place = cell * CardRows::PlaceOf(i, count, CardRows::InRow(count, mostInRow));
            card.SetPosition(place.x, place.y + middle);
        }
    }
};
COMPONENT(OpenBoxView)

} // namespace

} // namespace game
