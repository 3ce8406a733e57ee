#include "server/leaderboards/Leaderboards.h"

#include <cmath>

#include "data/leaderboards/LeaderboardFields.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "server/combat/PvmStats.h"

namespace
{
void Add(BoardEntry &entry, std::string_view field, const BoardScore &score)
{
    if (score.Score > 0)
        entry.Scores.Add(std::string(field), score);
}

/// Returns the entry of a player, a clan or a player's pets. `experiences` maps skills to experience.
template<class Experiences>
BoardEntry MakeEntry(const std::string &name, const Experiences &experiences, LeaderboardEntityType type,
                     std::int64_t maxExperienceDate = 0)
{
    const double maxExperience = SettingsDatabase::SharedSettings().MaxPlayerSkillExperience;
    BoardEntry entry{name, {}};
    BoardScore total;
    for (const auto *field : LeaderboardFields::Of(type))
        if (const auto *experience = experiences.Find(field->Skill)) {
            const int level = SkillManager::GetLevelForExperience(*experience);
            Add(entry, field->Field,
                {std::floor(*experience), level, *experience >= maxExperience ? maxExperienceDate : 0});
            total.Score += *experience;
            total.Level += level;
        }
    Add(entry, LeaderboardFields::TotalExperience, total);
    return entry;
}

/// Adds the number of killed bosses. Leaves out raids, which have their own leaderboards.
void AddBossKills(BoardEntry &entry, const PvmStats::Counts &counts)
{
    int kills = 0;
    for (const auto &[boss, count] : counts)
        if (boss != PvmStatType::ReckoningOfTheGods && boss != PvmStatType::GuardiansOfTheCitadel)
            kills += count;
    Add(entry, LeaderboardFields::BossKills, {.Score = double(kills)});
}

/// Adds the player or, on a leaderboard of pets, the player's pets under the player's name.
void AddTo(Board &board, const Player &player, LeaderboardEntityType type, std::int64_t maxExperienceDate = 0)
{
    if (type == LeaderboardEntityType::Player) {
        board.Entries.push_back(MakeEntry(player.Username, player.Experiences, type, maxExperienceDate));
        AddBossKills(board.Entries.back(), PvmStats::Of(player));
    } else if (auto pets = MakeEntry(player.Username, player.Pets.BySkill, type); pets.Scores.Size() > 0) {
        board.Entries.push_back(std::move(pets));
    }
}
} // namespace

Leaderboards::Leaderboards(WebApi &api, Players &players, Clans &clans) : players(players), clans(clans)
{
    api.AddQuery("/Leaderboard/profile/{board}/{name}",
                 [this](const WebQuery &query) { return GetProfile(query); });
    api.AddQuery("/Leaderboard/top/{board}/{field}", [this](const WebQuery &query) { return GetTop(query); });
}

std::optional<PlayerProfile> Leaderboards::GetProfile(const WebQuery &query)
{
    const auto boardType = FindBoardType(query.Get("board"));
    return boardType ? CreateBoard(*boardType).ProfileOf(query.Get("name")) : std::nullopt;
}

std::optional<std::vector<PlayerTopScore>> Leaderboards::GetTop(const WebQuery &query)
{
    const auto boardType = FindBoardType(query.Get("board"));
    const auto field = query.Get("field");
    if (!boardType || !LeaderboardFields::Find(field, boardType->Type))
        return std::nullopt;
    return CreateBoard(*boardType).Top(field, query.GetOr("startCount", 1), query.GetOr("maxCount", 100));
}

std::optional<Leaderboards::BoardType> Leaderboards::FindBoardType(const std::string &name)
{
    for (const auto type :
         {LeaderboardEntityType::Player, LeaderboardEntityType::Clan, LeaderboardEntityType::Pet})
        for (const auto mode : {GameMode::Default, GameMode::Ironman})
            if (LeaderboardFields::GetLeaderboardName(type, mode) == name)
                return BoardType{type, mode};
    return std::nullopt;
}

Board Leaderboards::CreateBoard(BoardType boardType)
{
    if (boardType.Type == LeaderboardEntityType::Clan)
        return CreateClanBoard();
    if (fakePlayers.empty())
        fakePlayers = CreateFakePlayers();
    Board board;
    for (const auto &player : players.All())
        if (player.GameMode == boardType.Mode)
            AddTo(board, player, boardType.Type);
    for (const auto &[player, maxExperienceDate] : fakePlayers)
        if (player.GameMode == boardType.Mode && !players.Find(player.Username))
            AddTo(board, player, boardType.Type, maxExperienceDate);
    return board;
}

Board Leaderboards::CreateClanBoard()
{
    Board board;
    for (const auto &clan : clans.All()) {
        board.Entries.push_back(
            MakeEntry(clan.Name(), clan.Guild.SkillExperiences, LeaderboardEntityType::Clan));
        AddBossKills(board.Entries.back(), PvmStats::Of(clan, players));
    }
    return board;
}
