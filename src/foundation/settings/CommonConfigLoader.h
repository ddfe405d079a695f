// The names of the game at crash reports and analytics, and its page in the social network: "Config/CommonConfig". The
// settings of features are in config/CommonConfig.h.
#pragma once

#include <string>

#include "foundation/Json.h"
#include "foundation/Singleton.h"

namespace game
{

struct CommonConfigAsset
{
    std::string BuglyAnId, BuglyIosId;
    std::string UmengAnId, UmengIosId, UmengChannel;
    std::string FacebookMainPage;
    JSON_RECORD(CommonConfigAsset, BuglyAnId, BuglyIosId, UmengAnId, UmengIosId, UmengChannel, FacebookMainPage)
};

class CommonConfigLoader : public Singleton<CommonConfigLoader>
{
public:
    CommonConfigLoader();

    // For the kind of phone that the game runs on; empty on a desktop.
    std::string BuglyID() const;
    std::string UmengId() const;

    const std::string& Umeng_channel() const { return config.UmengChannel; }
    const std::string& Facebook_MainPage() const { return config.FacebookMainPage; }

private:
    CommonConfigAsset config;
};

} // namespace game
