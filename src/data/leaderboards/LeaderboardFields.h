#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Enums.h"

/// Whom a leaderboard ranks.
enum class LeaderboardEntityType { None, Player, Clan, Pet };

/// One of the things in which a leaderboard ranks: total experience, a skill, or the number of bosses killed.
struct LeaderboardField {
    std::string Field;      ///< as the server calls it
    std::string NameKey;    ///< of its text
    ::Skill Skill = {};     ///< None for the others
    bool IsLevel = true;    ///< it counts experience, which makes a level
    bool IsForPets = false; ///< players and clans are ranked in all of them
};

/// The fields and boards that client and server agree on.
namespace LeaderboardFields
{
inline constexpr std::string_view TotalExperience = "total_experience";
inline constexpr std::string_view BossKills = "boss_kills";

/// In the order in which they are shown. All for `None`.
std::vector<const LeaderboardField *> Of(LeaderboardEntityType type);
/// Null when nobody of that type is ranked in it.
const LeaderboardField *Find(std::string_view field, LeaderboardEntityType type);

/// Clans have one board, the others one for each game mode.
std::string BoardOf(LeaderboardEntityType type, GameMode mode);
} // namespace LeaderboardFields
