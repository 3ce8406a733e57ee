#include "screens/clanevents/ClanPartyMembers.h"

#include <algorithm>

#include "engine/LocalizationManager.h"
#include "state/clan/GuildManager.h"

void ClanPartyMembers::Fill(const std::set<std::string> &participants)
{
    std::erase_if(newestFirst, [&](const std::string &name) { return !participants.contains(name); });
    for (const auto &name : participants)
        if (std::ranges::count(newestFirst, name) == 0)
            newestFirst.insert(newestFirst.begin(), name);

    const auto *guild = GuildManager::FindOurGuild();
    std::vector<std::string> names;
    if (guild)
        for (const auto &[name, member] : guild->AllMembers)
            names.push_back(name);
    std::ranges::stable_sort(names, {},
                             [this](const auto &name) { return std::ranges::find(newestFirst, name); });
    int number = 0;
    members.Fill(names, [&](MemberRow &row, const std::string &name) {
        row.SetName(std::to_string(++number) + ". " + name + " - " +
                    LocalizationManager::GetLocalizedValue(EnumName(guild->AllMembers.At(name).Rank)));
        row.SetMark(participants.contains(name) ? MemberRow::Mark::InParty : MemberRow::Mark::NotInParty);
    });
}
