#include "server/leaderboards/Board.h"

#include <algorithm>

#include "base/Utf8.h"
#include "data/leaderboards/LeaderboardFields.h"

namespace
{
bool IsAbove(const BoardEntry &entry, const BoardEntry &other, const std::string &field)
{
    const double score = entry.Scores.At(field).Score, otherScore = other.Scores.At(field).Score;
    return score != otherScore ? score > otherScore : entry.Name < other.Name;
}
} // namespace

std::vector<PlayerTopScore> Board::Top(const std::string &field, int start, int count) const
{
    std::vector<const BoardEntry *> ranked;
    for (const auto &entry : Entries)
        if (entry.Scores.Contains(field))
            ranked.push_back(&entry);
    std::ranges::sort(ranked, [&](auto *entry, auto *other) { return IsAbove(*entry, *other, field); });

    std::vector<PlayerTopScore> top;
    for (size_t i = size_t(std::max(start, 1)) - 1; i < ranked.size() && std::ssize(top) < count; ++i) {
        const auto &[score, level, capDate] = ranked[i]->Scores.At(field);
        top.push_back({ranked[i]->Name, level, score, capDate});
    }
    return top;
}

std::optional<PlayerProfile> Board::ProfileOf(std::string_view name) const
{
    const auto found = std::ranges::find_if(
        Entries, [name](const BoardEntry &entry) { return Utf8::IsSameName(entry.Name, name); });
    if (found == Entries.end())
        return std::nullopt;
    PlayerProfile profile{.Username = found->Name};
    for (const auto &[field, score] : found->Scores) {
        const int rank = RankOf(*found, field);
        if (field == LeaderboardFields::TotalExperience)
            profile.TotalLevelResult = {score.Level, score.Score, rank};
        else
            profile.Fields.Add(field, {score.Score, rank, score.ExpCapDate});
    }
    return profile;
}

int Board::RankOf(const BoardEntry &entry, const std::string &field) const
{
    return 1 + int(std::ranges::count_if(Entries, [&](const BoardEntry &other) {
               return other.Scores.Contains(field) && IsAbove(other, entry, field);
           }));
}
