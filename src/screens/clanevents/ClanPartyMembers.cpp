#include "screens/clanevents/ClanPartyMembers.h"

#include "engine/LocalizationManager.h"
#include "state/clan/GuildManager.h"

void ClanPartyMembers::Fill(const std::set<std::string> &participants)
{
    const auto *guild = GuildManager::FindOurGuild();
    int number = 0;
    members.Fill(guild ? guild->AllMembers : OrderedMap<std::string, GuildMember>(), [&](MemberRow &row,
                                                                                         const auto &member) {
        const auto &[name, facts] = member;
        row.SetName(std::to_string(++number) + ". " + name + " - " +
                    LocalizationManager::GetLocalizedValue(EnumName(facts.Rank)));
        row.SetMark(participants.contains(name) ? MemberRow::Mark::InParty : MemberRow::Mark::NotInParty);
    });
}
