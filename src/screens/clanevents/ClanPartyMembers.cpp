/*
 * Numbers the clan's members and shows each with name and localized rank, for example `1. Anna -
 * Leader`. The mark depends on whether the exact name is in `participants`. Without a clan, the
 * list is filled with no members.
 */
#include "screens/clanevents/ClanPartyMembers.h"

#include "engine/LocalizationManager.h"
#include "state/clan/GuildManager.h"

void ClanPartyMembers::Fill(const std::set<std::string> &participants)
{
    const auto *guild = GuildManager::FindOurGuild();
    int number = 0;
    members.Fill(guild ? guild->AllMembers : Guild::Members(), [&](MemberRow &row, const auto &entry) {
        const auto &[name, member] = entry;
        row.SetName(std::to_string(++number) + ". " + name + " - " +
                    LocalizationManager::GetLocalizedValue(EnumName(member.Rank)));
        row.SetMark(participants.contains(name) ? MemberRow::Mark::InParty : MemberRow::Mark::NotInParty);
    });
}
