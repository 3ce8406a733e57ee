#include "state/clan/InviteClan.h"

#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void InviteClanMembers(const std::function<void(const std::string &name)> &invite)
{
    const auto *clan = GuildManager::FindOurGuild();
    if (!clan)
        return Popups::ShowError("player_not_in_a_guild");
    bool wasAnyoneInvited = false;
    for (const auto &[name, member] : clan->AllMembers)
        if (member.IsOnline && !PlayerData::IsOwnName(name)) {
            invite(name);
            wasAnyoneInvited = true;
        }
    if (wasAnyoneInvited)
        Popups::ShowLocalized("invited_guild_members_count", {}, {.Kind = MessageKind::Invitation});
    else
        Popups::ShowError("no_online_guild_members");
}
