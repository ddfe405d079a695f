// Members get a gift each day, and more for the time that they were away. Whoever has reached the membership is a
// member; there is nothing to buy.
#pragma once

#include "config/CommonConfig.h"
#include "foundation/Singleton.h"
#include "ui/messages/MessageListener.h"

namespace game
{

struct MemberSaveModel
{
    bool HasShowDailyVIP = false;
    std::int64_t DailyEnterTime = 0; // when the record was made
    bool CheckedIn = false;          // today's gift has been asked for
    JSON_RECORD(MemberSaveModel, HasShowDailyVIP, DailyEnterTime, CheckedIn)
};

class MembershipManager : public Singleton<MembershipManager>, public MessageListener
{
public:
    MembershipManager();

    const MemberShipConfig& MembershipConfig() const;
    void Join(); // as soon as the membership is open, also with older saves

    bool CanGetReward() const { return !model.CheckedIn; }
    void VIPCheckInState(); // asks the game server whether there is a new gift
    void VIPCheckIn();      // takes it, once the server has agreed

private:
    void OnVipCheckInReply(bool accepted);
    void SetCheckedIn(bool on);

    MemberSaveModel model;
    bool isCheckingIn = false;
};

} // namespace game
