#include "server/leaderboards/Board.h"

#include <algorithm>

#include "base/Utf8.h"
#include "data/leaderboards/LeaderboardFields.h"

namespace
{
bool IsAbove(const BoardEntry &entry, const BoardEntry &other, const std::string &category)
{
    const double score = entry.Scores.At(category).Score, otherScore = other.Scores.At(category).Score;
    return score != otherScore ? score > otherScore : entry.Name < other.Name;
}
} // namespace

std::vector<PlayerTopScore> Board::Top(const std::string &category, int start, int count) const
{
    std::vector<const BoardEntry *> ranked;
    for (const auto &entry : Entries)
        if (entry.Scores.Contains(category))
            ranked.push_back(&entry);
    std::ranges::sort(ranked, [&](auto *entry, auto *other) { return IsAbove(*entry, *other, category); });

    std::vector<PlayerTopScore> top;
    for (size_t i = size_t(std::max(start, 1)) - 1; i < ranked.size() && std::ssize(top) < count; ++i) {
        const auto &[score, level, maxExperienceDate] = ranked[i]->Scores.At(category);
        top.push_back({ranked[i]->Name, level, score, maxExperienceDate});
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
    for (const auto &[category, score] : found->Scores) {
        const int rank = GetRank(*found, category);
        if (category == LeaderboardFields::TotalExperience)
            profile.TotalLevelResult = {score.Level, score.Score, rank};
        else
            profile.Fields.Add(category, {score.Score, rank, score.ExpCapDate});
    }
    return profile;
}

int Board::GetRank(const BoardEntry &entry, const std::string &category) const
{
    return 1 + int(std::ranges::count_if(Entries, [&](const BoardEntry &other) {
               return other.Scores.Contains(category) && IsAbove(other, entry, category);
           }));
}
