#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Enums.h"

enum class LeaderboardEntityType { None, Player, Clan, Pet };

/// A category of the leaderboards, which the web API calls a field: total experience, the experience in a
/// skill, or the number of boss kills.
struct LeaderboardField {
    std::string Field;      ///< the category's name on the server
    std::string NameKey;    ///< translation key of the name
    ::Skill Skill = {};     ///< `None` if the category is not a skill
    bool IsLevel = true;    ///< the leaderboard also shows the level that belongs to the score
    bool IsForPets = false; ///< pets have a leaderboard for this category, too
};

/// The categories of the leaderboards, and their names on the server.
namespace LeaderboardFields
{
inline constexpr std::string_view TotalExperience = "total_experience";
inline constexpr std::string_view BossKills = "boss_kills";

/// The categories for players, clans or pets, in display order. Pets have fewer categories.
std::vector<const LeaderboardField *> Of(LeaderboardEntityType type);
/// Finds a category by the name that the web API uses, such as `boss_kills`. Returns `nullptr` if the type
/// has no leaderboard for this category.
const LeaderboardField *Find(std::string_view name, LeaderboardEntityType type);

/// The server's name of a leaderboard. Clans have a single leaderboard, players and pets have one for each
/// game mode.
std::string GetLeaderboardName(LeaderboardEntityType type, GameMode mode);
} // namespace LeaderboardFields
