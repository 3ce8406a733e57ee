#include "server/leaderboards/FakePlayers.h"

#include <array>

#include "data/pets/PetDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"

namespace
{
constexpr std::array NamePrefixes = {"Alf",  "Bjar", "Cael", "Dag", "Ebb", "Fenn", "Gunn",
                                     "Hjal", "Isk",  "Jor",  "Kol", "Lun", "Mard", "Njal"};
constexpr std::array NameSuffixes = {"dis", "frid", "gard", "mund", "nar",  "rik", "sten",
                                     "ven", "wyn",  "ulf",  "hild", "bert", "ia"};
constexpr int DefaultPlayers = 130;
constexpr int Ironmen = 42;
static_assert(DefaultPlayers + Ironmen <= NamePrefixes.size() * NameSuffixes.size());

std::string NameOf(int number)
{
    return std::string(NamePrefixes[size_t(number) % NamePrefixes.size()]) +
           NameSuffixes[size_t(number) / NamePrefixes.size()];
}

/// Returns a player's experience in a skill. It decreases from the first to the last player, and varies
/// between skills.
double ExperienceOf(int index, int count, Skill skill)
{
    const int averageLevel = 105 - 95 * index / count;
    const int level = std::max(2, averageLevel - (index * 7 + int(skill) * 5) % 17);
    return SkillManager::GetExperienceForLevel(level) + (index * 13 + int(skill) * 31) % 20;
}

Player MakePlayer(int number, GameMode mode, int index, int count)
{
    auto player = NewPlayer(NameOf(number));
    player.GameMode = mode;
    for (const auto &[skill, experience] : SkillManager::GetStartingExperiences())
        player.Experiences.Set(skill, std::max(experience, ExperienceOf(index, count, skill)));
    player.Kills = {{PvmStatType::Griffin, 2 * (count - index)}, {PvmStatType::Devil, 1 + index % 9}};
    return player;
}

/// Gives the player pets for some skills. Some pets are rarer than others, so that a real player who owns a
/// rare pet has few rivals on its leaderboard.
void GivePets(Player &player, int index, int count)
{
    for (const auto &[skill, itemId] : PetDatabase::PetItemIds)
        if (index % (int(skill) + 1) == 0)
            player.Pets.Add(skill, ExperienceOf(index, count, skill) / 2);
}
} // namespace

std::deque<FakePlayer> CreateFakePlayers()
{
    std::deque<FakePlayer> players;
    for (int i = 0; i < DefaultPlayers; ++i) {
        players.push_back({MakePlayer(i, GameMode::Default, i, DefaultPlayers)});
        if (i % 3 == 0)
            GivePets(players.back().Player, i, DefaultPlayers);
    }
    for (int i = 0; i < Ironmen; ++i)
        players.push_back({MakePlayer(DefaultPlayers + i, GameMode::Ironman, i, Ironmen)});

    auto &best = players.front();
    best.Player.Experiences.Set(Skill::Mining, SettingsDatabase::SharedSettings().MaxPlayerSkillExperience);
    best.ExpCapDate = DateTime(2024, 12, 31, 16, 40).Ticks();
    return players;
}
