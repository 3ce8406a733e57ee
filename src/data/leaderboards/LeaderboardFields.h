#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Enums.h"

enum class LeaderboardEntityType { None, Player, Clan, Pet };

/// A value by which leaderboards rank: total experience, the experience in a skill, or the number of boss
/// kills.
struct LeaderboardField {
    std::string Field;      ///< name on the server
    std::string NameKey;    ///< text key of the name
    ::Skill Skill = {};     ///< `None` if the field is not a skill
    bool IsLevel = true;    ///< the value is experience and is also shown as a level
    bool IsForPets = false; ///< pets are ranked by this field, too
};

/// The names of fields and leaderboards on the server.
namespace LeaderboardFields
{
inline constexpr std::string_view TotalExperience = "total_experience";
inline constexpr std::string_view BossKills = "boss_kills";

/// In display order. Pets are ranked by fewer fields than players and clans.
std::vector<const LeaderboardField *> Of(LeaderboardEntityType type);
/// Returns `nullptr` if that type is not ranked by the field.
const LeaderboardField *Find(std::string_view field, LeaderboardEntityType type);

/// Clans have a single leaderboard, players and pets have one for each game mode.
std::string BoardOf(LeaderboardEntityType type, GameMode mode);
} // namespace LeaderboardFields
