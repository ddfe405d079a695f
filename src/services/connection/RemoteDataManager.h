// What a server may decide for all players: props at the bottom of the screen, bonuses, the privacy text. These are the
// values without such a server.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "foundation/Singleton.h"

namespace game
{

struct BottomPropModel
{
    int id = 0;
    std::string name;
    double time_hour = 0;
    int type = 0;
    int price = 0;
    int ad_time = 0;
};

struct BottomPropConfigModel
{
    int skip = 900;
    int skip_limit = 10;
    int cost = 72;
    int cost_limit = 3;
    int pure_skip = 300;
    int pure_cost = 900;
};

struct BottomPropSaveModel
{
    int id = 0;
    int number = 0;
};

struct RemoteUserModel
{
    int coins = 0;
    int continuous_check_in_days = 0;
    std::string country_code;
    int diamond = 0;
    std::string name, user_name;
    int timezone = 0;
    std::string user_id, ut;
};

struct RemoteDataManager : Singleton<RemoteDataManager>
{
    const bool IsLadyUser = false;
    const bool IsMoneyUser = false;
    const std::optional<std::vector<BottomPropModel>> BottomProps;
    const std::optional<BottomPropConfigModel> BottomPropsConfig;
    const std::optional<std::string> FreeBonusConfigSingleStr, FreeBonusConfigMultStr;
    const std::string PrivacyConfig;
    const std::optional<RemoteUserModel> UserModel;
};

} // namespace game
