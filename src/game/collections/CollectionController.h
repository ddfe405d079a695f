// Keeps the collectible characters of one kind: what the tables say of each, and what the player has of it. They stand
// in the order of the save, and new ones of the tables behind them; lists on the screen rely on it.
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "config/CollectionRecords.h"
#include "foundation/saves/CustomPrefsController.h"

namespace game
{

template <class SaveModel, class InfoModel> class CollectionController
{
public:
    struct Member
    {
        InfoModel Info;
        std::vector<CollectionDataModel> Levels; // level 1 first
        SaveModel Saved;

        int TopLevel() const { return static_cast<int>(Levels.size()); }
        bool LevelReachMax() const { return Saved.Level >= TopLevel(); }
        const CollectionDataModel& Level(int level) const { return Levels.at(static_cast<std::size_t>(level - 1)); }
        const CollectionDataModel& NextLevel() const { return Level(Saved.Level + 1); }
        float Effect(int level) const { return level > 0 && level <= TopLevel() ? Level(level).EffectValue : 0; }
    };

    using Infos = Dictionary<std::string, InfoModel>;
    using Levels = Dictionary<std::string, std::vector<CollectionDataModel>>;

    CollectionController(Slot<std::string>& slot, const Infos& infos, const Levels& levels) : slot(slot)
    {
        auto saved = slot.GetJson<Records>();
        for (const auto& [id, info] : infos)
            saved[id].Id = id;
        for (auto& [id, record] : saved)
        {
            if (const auto info = infos.find(id); info == infos.end())
                strangers[id] = record;
            else
                members.push_back({info->second, levels.at(id), record});
        }
        constexpr int mostCards = 1'000'000; // only a damaged save has more
        for (auto& member : members)
        {
            member.Saved.Level = std::clamp(member.Saved.Level, 0, member.TopLevel());
            member.Saved.Num = std::clamp(member.Saved.Num, 0, mostCards);
        }
    }

    void Save() const
    {
        Records records;
        for (const auto& member : members)
            records[member.Saved.Id] = member.Saved;
        for (const auto& [id, record] : strangers)
            records[id] = record;
        slot.SetJson(records);
    }

    Member* Find(std::string_view id) { return Find(members, id); }
    // For questions: where there is none, the answers are those of nobody, whom the player never has and who can't
    // rise.
    const Member& Of(std::string_view id) const
    {
        const auto* member = Find(members, id);
        return member ? *member : Nobody();
    }
    static const Member& Nobody()
    {
        static const auto& nobody = *new Member;
        return nobody;
    }

    auto begin() { return members.begin(); }
    auto end() { return members.end(); }
    auto begin() const { return members.begin(); }
    auto end() const { return members.end(); }

private:
    using Records = Dictionary<std::string, SaveModel>;

    template <class Members> static auto* Find(Members& members, std::string_view id)
    {
        const auto found = std::ranges::find_if(members, [id](const auto& member) { return member.Saved.Id == id; });
        return found == members.end() ? nullptr : &*found;
    }

    Slot<std::string>& slot;
    std::vector<Member> members;
    Records strangers; // the tables know them no longer, or not yet
};

} // namespace game
