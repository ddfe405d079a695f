// A short message over everything else. It goes by itself and is never in the way of a tap; see ToastUtil.
#include <algorithm>
#include <utility>

#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

constexpr float showTime = 1.8f; // enough for a line

// What a message is about.
constexpr std::pair<std::string_view, std::string_view> pictures[] = {
    {ToastConst::UNLOCK_FUNC, "lock"},
    {ToastConst::UNLOCK_KITCHEN, "lock"},
    {ToastConst::FUNCTION_UNOPEN, "lock"},
    {ToastConst::BI_UNLOCK_NO_ENOUGH_CASH, "cash"},
    {ToastConst::BI_UNLOCK_NO_ENOUGH_FOOD, "icon/kitchen"},
    {ToastConst::NO_SPACE, "icon/kitchen"},
    {ToastConst::ORDER_COOLING, "icon/clock"},
    {ToastConst::REACH_MAX_FREE_TIMES, "icon/video"},
};

// A key without a picture of its own gets icon/info, so a new message needs an entry in the table
// only when it wants another one.
std::string_view PictureOf(std::string_view key)
{
    const auto* found = std::ranges::find(pictures, key, &std::pair<std::string_view, std::string_view>::first);
    return found == std::end(pictures) ? "icon/info" : found->second;
}

// Takes its text and its picture from one ToastViewData, whose key serves both, and leaves the
// rest to the CloseToast routine.
class ToastView final : public WindowBase
{
    engine::Ref<engine::Label> _ToastLabel;
    engine::Ref<engine::Sprite> _Picture;
    engine::Ref<engine::ClipPlayer> _Motion;
    FIELDS(_ToastLabel, _Picture, _Motion)

    void OnShowWindow() override
    {
        const auto& [key, argument] = DataAs<ToastViewData>();
        LocalizationUtil::SetLabel(key, *_ToastLabel, argument);
        _Picture->SetSprite(PictureOf(key));
        StartRoutine(CloseToast());
    }

    // Waits for showTime, plays the leaving clip, and closes the window when that clip has
    // finished, so the toast stays for 1.8 seconds plus the length of "go". Closing straight after
    // Play would cut the motion off.
    engine::Routine CloseToast() const
    {
        co_await engine::Seconds{showTime};
        _Motion->Play("go");
        _Motion->OnFinish([this] { Close(); });
    }
};
COMPONENT(ToastView)

} // namespace

} // namespace game
