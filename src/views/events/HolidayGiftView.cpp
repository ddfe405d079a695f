// The gift of a festival: what is in it, how long it waits, and the button to take it.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "foundation/time/TimeUtil.h"
#include "game/events/HolidayGiftManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/common/OfferTiles.h"

namespace game
{

namespace
{

class HolidayGiftView final : public WindowBase
{
    engine::Ref<engine::ClipPlayer> _Parcel;
    engine::Ref<engine::Grid> _Tiles;
    engine::Ref<engine::Label> _EndTimeLabel;
    engine::Ref<engine::Node> _TakeBtn;
    FIELDS(_Parcel, _Tiles, _EndTimeLabel, _TakeBtn)

    void OnShowWindow() override
    {
        ShowOfferTiles(*_Tiles, HolidayGiftManager::Contents());
        RefreshTime();
        On(MessageName::HolidayGiftTimeChange, [this] { RefreshTime(); });
        On(MessageName::HolidayGiftStateChange,
           [this]
           {
               if (!HolidayGiftManager::Instance().CanShowHolidayGift() && !IsPlaying())
                   Close();
           });
        OnClick(_TakeBtn, [this] { Open(); });
    }

    // What was in it shows when the lid is off.
    bool IsPlaying() const override { return _Parcel->IsPlaying(); }

    void Open() const
    {
        if (IsPlaying())
            return;
        _Parcel->Play("open");
        _Parcel->OnFinish([this] { Close(); });
        HolidayGiftManager::Instance().Take();
    }

    void RefreshTime() const
    {
        const auto left = static_cast<double>(HolidayGiftManager::Instance().CountDown());
        LocalizationUtil::SetLabel(*_EndTimeLabel, TimeUtil::GetTimeHourString(left));
    }
};
COMPONENT(HolidayGiftView)

} // namespace

} // namespace game
