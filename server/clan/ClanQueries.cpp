#include "server/clan/ClanQueries.h"

#include <algorithm>

#include "data/settings/SettingsDatabase.h"
#include "messages/ClanWebRecords.h"

namespace
{
using Lines = std::vector<ClanLogLine>;

std::string CategoryOf(const Guild &guild)
{
    return std::to_string(int(guild.Status));
}

ClanRecruitmentPageEntry PageOf(const Clan &clan)
{
    const auto &guild = clan.Guild;
    ClanRecruitmentPageEntry page{.ClanName = guild.Name,
                                  .ActivityScore = float(clan.ActivityScore()),
                                  .MinimumTotalLevelRequired = guild.MinimumTotalLevelRequired,
                                  .IsRecruiting = guild.IsRecruiting,
                                  .Language = guild.PrimaryLanguage,
                                  .Category = CategoryOf(guild),
                                  .SerializedSkills = WriteRecord(guild.SkillExperiences),
                                  .SerializedUpgrades = WriteRecord(std::vector(
                                      guild.UnlockedUpgrades.begin(), guild.UnlockedUpgrades.end())),
                                  .RecruitmentMessage = guild.RecruitmentMessage,
                                  .HouseId = guild.HouseId.value_or(Guild::NoHouse)};
    for (const auto &[name, member] : guild.AllMembers)
        page.Memberlist.push_back({name, int(member.Rank)});
    return page;
}

bool MatchesFilter(const Clan &clan, const ClanQueryInfo &filter)
{
    const auto &guild = clan.Guild;
    const int level = guild.MinimumTotalLevelRequired;
    return clan.ActivityScore() >= filter.MinimumActivityScore && level >= filter.MinimumTotalLevel &&
           (filter.MaximumTotalLevel == 0 || level <= filter.MaximumTotalLevel) &&
           (!filter.Language || filter.Language == guild.PrimaryLanguage) &&
           (!filter.IsRecruiting || guild.IsRecruiting) &&
           (filter.Category == ClanCategory::None || filter.Category == guild.Status);
}

/// Returns the matching clans, most active first.
std::vector<MostActiveClanResult> Search(std::deque<Clan> &clans, const ClanQueryInfo &filter)
{
    std::vector<MostActiveClanResult> found;
    for (const auto &clan : clans)
        if (const auto &guild = clan.Guild; MatchesFilter(clan, filter))
            found.push_back({.Name = guild.Name,
                             .ActivityScore = float(clan.ActivityScore()),
                             .MinimumTotalLevel = guild.MinimumTotalLevelRequired,
                             .MemberCount = int(guild.AllMembers.Size()),
                             .IsRecruiting = guild.IsRecruiting,
                             .Language = guild.PrimaryLanguage,
                             .Category = CategoryOf(guild)});
    std::ranges::stable_sort(found, std::greater(), &MostActiveClanResult::ActivityScore);
    return found;
}

Lines LogOf(const Clan &clan)
{
    Lines lines;
    for (const auto &entry : clan.Log)
        lines.push_back({entry.Message, entry.Timestamp});
    return lines;
}

Lines LogOf(const Clan &clan, const Player &member)
{
    const auto limit = size_t(SettingsDatabase::SharedSettings().GuildAmountOfPlayerLogsStored);
    Lines lines;
    for (const auto &entry : clan.Log)
        if (entry.Username == member.Username && lines.size() < limit)
            lines.push_back({entry.Message, entry.Timestamp});
    return lines;
}
} // namespace

void AddClanQueries(WebApi &api, Clans &clans, Players &players)
{
    api.AddQuery("/Clan/recruitment/{clan}",
                 [&](const WebQuery &query) -> std::optional<ClanRecruitmentPageEntry> {
                     const auto *clan = clans.Find(query.Get("clan"));
                     return clan ? std::optional(PageOf(*clan)) : std::nullopt;
                 });
    api.AddQuery("/Clan/most-active", [&](const WebQuery &query) {
        return Search(clans.All(),
                      ReadRecord<ClanQueryInfo>(ParseJson(query.Get("clanQueryInfoJson")), JsonFormat::Web));
    });
    api.AddQuery("/Clan/logs/clan/{clan}", [&](const WebQuery &query) {
        const auto *clan = clans.Find(query.Get("clan"));
        return clan ? std::optional(LogOf(*clan)) : std::nullopt;
    });
    api.AddQuery("/Clan/logs/clan/{clan}/{member}", [&](const WebQuery &query) {
        const auto *clan = clans.Find(query.Get("clan"));
        const auto *member = players.Find(query.Get("member"));
        return clan && member ? std::optional(LogOf(*clan, *member)) : std::nullopt;
    });
}
