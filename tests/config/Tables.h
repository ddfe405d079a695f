// A content folder with small tables of its own, and a game at its start state.
#pragma once

#include <gtest/gtest.h>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "config/ReadTable.h"
#include "engine/Folder.h"
#include "engine/services/Content.h"
#include "foundation/saves/CommonDataHandle.h"

namespace game
{

class Tables : public testing::Test
{
protected:
    Tables() { engine::Content::Instance().SetRoot(folder.path); }
    ~Tables() override
    {
        LiveGame::Instance() = {};
        saved.IsAbTestUser.Set(false);
        engine::Content::Instance().SetRoot(formerRoot);
    }

    // The place is as in "Common/Units"; the line of remarks is added.
    void Write(std::string_view place, std::string_view columns, std::string_view rows, std::string_view root = "CSV/")
    {
        folder.Write(fmt::format("{}{}.csv", root, place), fmt::format("{}\nremarks\n{}\n", columns, rows));
    }

    Folder folder;
    const std::filesystem::path formerRoot = engine::Content::Instance().Root();
    CommonDataHandle& saved = CommonDataHandle::Instance();
    CsvConfigManager config;
};

// What the call throws; empty when it does not.
template <class Call> std::string FaultOf(Call call)
{
    try
    {
        call();
    }
    catch (const std::exception& fault)
    {
        return fault.what();
    }
    return {};
}

} // namespace game
