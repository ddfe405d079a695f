// Props of one class that the player has got as rewards and not used yet. They are the same on every map.
#pragma once

#include <string>
#include <vector>

#include "foundation/saves/CustomPrefsController.h"
#include "foundation/Singleton.h"

namespace game
{

enum class MessageName : int;

struct PropNumSaveModel
{
    std::string PropId;
    int Num = 0;
    JSON_RECORD(PropNumSaveModel, PropId, Num)
};

class HeldProps
{
public:
    // The ids are those of the tables; the message announces every change.
    HeldProps(Slot<std::string>& saved, const std::vector<std::string>& ids, MessageName message);

    bool HasProp() const; // any
    bool HasProp(const std::string& id) const { return PropNum(id) > 0; }
    int PropNum(const std::string& id) const;

    // An id that the tables don't know is ignored.
    void AddPropNum(const std::string& id, int count);
    bool UseProp(const std::string& id); // takes one; false when there is none

private:
    using Props = Dictionary<std::string, PropNumSaveModel>;

    Slot<std::string>& saved;
    const MessageName message;
    Props props;
};

struct HeldBoxes : HeldProps, Singleton<HeldBoxes>
{
    HeldBoxes();
};

struct HeldIncomeProps : HeldProps, Singleton<HeldIncomeProps>
{
    HeldIncomeProps();
};

struct HeldSkipProps : HeldProps, Singleton<HeldSkipProps>
{
    HeldSkipProps();
};

} // namespace game
