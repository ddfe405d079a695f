// The gift that flies past the building now and then, slowly enough to be caught. It takes no tap right after another
// one, so that nobody opens it who meant a button of the building.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/Figure.h"
#include "engine/motion/PathMove.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/PressArea.h"
#include "game/shop/RandomBoxViewData.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/rewards/PathUtil.h"

namespace game
{

namespace
{

constexpr engine::Vec3 startPosition{-0.75f, 0.2f, 0}; // in the world, which is 2 high
constexpr engine::Vec3 endPosition{0.42f, 0.2f, 0};
constexpr int waves = 6;
constexpr float riseTime = 0.5f, riseHeight = 1300;
constexpr float deafTime = 0.3f;

class RandomBoxContent final : public ItemBase
{
    engine::Ref<engine::Node> _RandomBoxBtn;
    engine::Ref<engine::Figure> _SkeletonAnim;
    FIELDS(_RandomBoxBtn, _SkeletonAnim)

    std::optional<RandomBoxController> controller;
    RandomboxRewardModel reward;
    // Starts before zero, so that the initial value doesn't pass for a touch at time zero.
    double lastTouch = -deafTime;
    bool isMeant = false; // the present tap

    void OnItemInit() override
    {
        controller.emplace();
        engine::PressArea::Of(*_RandomBoxBtn)
            .SetPress(
                [this](engine::Node&, bool pressed)
                {
                    // Judged when the finger goes down and kept for the click, because
                    // OnItemUpdate renews lastTouch while input is busy, and that includes this
                    // very tap. If input was last busy at 10.0, a press at 10.2 is ignored and one
                    // at 10.4 counts.
                    if (pressed)
                        isMeant = engine::Since(lastTouch) > deafTime;
                });
        OnClick(_RandomBoxBtn, [this] { OnClickBox(); }, {});
        // A box may be due already, so the first look doesn't wait for a message. The controller
        // must exist by then.
        RefreshBox();
        On(MessageName::RandomBoxStateChange, [this] { RefreshBox(); });
    }

    void OnItemUpdate() override
    {
        // Renewed in each update while input is busy, so the pause is measured from the end of a
        // touch, not from its start.
        if (engine::InputDriver::Instance().IsBusy())
            lastTouch = engine::Now();
    }

    void RefreshBox()
    {
        if (controller->ShowingBox())
            FlyPast();
        else if (_RandomBoxBtn->ActiveSelf())
            FlyAway();
    }

    void FlyPast()
    {
        // Kept for the whole flight: the picture is chosen by it, and OnClickBox offers the same
        // one.
        reward = controller->GetRewardModel();
        _SkeletonAnim->SetData("Gift/Bee_" + engine::NameOf(reward.Currency()));
        _SkeletonAnim->Play("animation", true);
        _RandomBoxBtn->SetActive(true);
        const auto seconds = CsvConfigManager::Instance().CommonConfig().RandomBoxConfig.Duration;
        _RandomBoxBtn->Add<engine::PathMove>().Start(PathUtil::GetMovePath(startPosition, endPosition, waves),
                                                     static_cast<float>(seconds));
        SoundManager::Instance().PlayAudioClip(AudioClipType::RandomBoxAppear);
    }

    void FlyAway()
    {
        // The flight goes first, or it and the tween would both move the node. The rise then
        // begins wherever the flight had got to.
        if (auto* flight = _RandomBoxBtn->Get<engine::PathMove>())
            flight->Destroy();
        auto& rise = _RandomBoxBtn->Add<engine::PositionTween>();
        rise.from = _RandomBoxBtn->Position();
        rise.to = rise.from + engine::Vec3{0, riseHeight, 0};
        rise.duration = riseTime;
        rise.OnFinish(
            [this, &rise]
            {
                rise.Destroy();
                // Asked again instead of just hiding, since another box may have appeared during
                // the rise.
                _RandomBoxBtn->SetActive(controller->ShowingBox());
            });
    }

    void OnClickBox()
    {
        // The button is still active while it rises, after its box has run out, so the state is
        // checked here too.
        if (!isMeant || !controller->ShowingBox())
            return;
        SoundManager::Instance().PlayBtnClip();
        // Settle works on a copy, and that one copy goes both to the window and to GetReward, so
        // both deal with the same reward.
        auto shown = reward;
        RewardInfoUtil::Settle(shown);
        WindowControlUtil::ShowWindow(WindowID::RandomBoxView,
                                      RandomBoxViewData{shown, [self = engine::Ref(*this), shown]
                                                        {
                                                            if (self)
                                                                self->controller->GetReward(shown);
                                                        }});
    }
};
COMPONENT(RandomBoxContent)

} // namespace

} // namespace game
