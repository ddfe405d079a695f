// Work that the table of steps asks for by its name: one part when such a step begins, before it is shown, and one when
// it ends or is taken away.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "foundation/Singleton.h"

namespace game
{

struct GuideLogic
{
    std::function<void()> BeforeStepStart{};
    std::function<void()> AfterStepEnd{};
};

class GuideLogicManager : public Singleton<GuideLogicManager>
{
public:
    void Add(const std::string& name, GuideLogic logic) { logics.emplace(name, std::move(logic)); }
    const std::map<std::string, GuideLogic>& GuideLogics() const { return logics; }

    // Nothing when there is none of that name.
    void Run(const std::string& name, std::function<void()> GuideLogic::* part) const;

private:
    std::map<std::string, GuideLogic> logics;
};

} // namespace game
