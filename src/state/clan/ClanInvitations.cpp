#include "state/clan/ClanInvitations.h"

#include <algorithm>

#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"

ClanInvitations::ClanInvitations()
{
    const auto &snapshot = NetworkClient::SessionLoginData;
    if (snapshot && !GuildManager::FindOurGuild()) // Members of a clan cannot accept invitations.
        for (const auto &invitation : snapshot->GuildInvitations)
            clanNames.push_back(invitation.GuildName);
    Subscribe(NetworkEvents::OnGuildInviteReceived, [this](const ReceiveGuildInviteMessage &message) {
        clanNames.push_back(message.GuildName);
        OnChanged();
    });
    Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { Clear(); }); // The server has removed them too.
}

void ClanInvitations::Remove(const std::string &clanName)
{
    if (const auto found = std::ranges::find(clanNames, clanName); found != clanNames.end())
        clanNames.erase(found);
    OnChanged();
}

void ClanInvitations::Clear()
{
    clanNames.clear();
    OnChanged();
}
