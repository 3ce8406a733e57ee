#include "data/leaderboards/LeaderboardFields.h"

#include <algorithm>

#include "base/Enum.h"
#include "base/Utf8.h"
#include "data/pets/PetDatabase.h"

ENUM_MEMBERS(LeaderboardEntityType, None, Player, Clan, Pet)

namespace
{
std::vector<LeaderboardField> MakeFields()
{
    const std::string total(LeaderboardFields::TotalExperience);
    std::vector<LeaderboardField> fields{{.Field = total, .NameKey = total, .IsForPets = true}};
    for (const auto &[name, value] : MembersOf<Skill>().All())
        if (const auto skill = Skill(value); skill != Skill::None) {
            const auto key = Utf8::Lowercase(name);
            fields.push_back({.Field = key,
                              .NameKey = key,
                              .Skill = skill,
                              .IsForPets = PetDatabase::PetItemIds.Contains(skill)});
        }
    fields.push_back(
        {.Field = std::string(LeaderboardFields::BossKills),
         .NameKey = "bosses_killed", // the text `boss_kills` is another one, with a placeholder for a number
         .IsLevel = false});
    return fields;
}
} // namespace

std::vector<const LeaderboardField *> LeaderboardFields::Of(LeaderboardEntityType type)
{
    static const auto fields = MakeFields();
    std::vector<const LeaderboardField *> fitting;
    for (const auto &field : fields)
        if (type != LeaderboardEntityType::Pet || field.IsForPets)
            fitting.push_back(&field);
    return fitting;
}

const LeaderboardField *LeaderboardFields::Find(std::string_view name, LeaderboardEntityType type)
{
    const auto fields = Of(type);
    const auto found = std::ranges::find(fields, name, &LeaderboardField::Field);
    return found == fields.end() ? nullptr : *found;
}

std::string LeaderboardFields::GetLeaderboardName(LeaderboardEntityType type, GameMode mode)
{
    if (type == LeaderboardEntityType::Clan)
        return "clans:default";
    const std::string kind = type == LeaderboardEntityType::Pet ? "pets" : "players";
    return kind + (mode == GameMode::Ironman ? ":ironman" : ":default");
}
