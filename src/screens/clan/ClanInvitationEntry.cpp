#include "screens/clan/ClanInvitationEntry.h"

#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/account/AccountLimits.h"
#include "state/clan/ClanInvitations.h"
#include "ui/popups/Popups.h"

ClanInvitationEntry::ClanInvitationEntry(Screen *above) : Screen(above)
{
    WhileActive(accept.OnClick, [this] { OnAcceptButtonPressed(); });
    WhileActive(decline.OnClick, [this] { OnDeclineButtonPressed(); });
}

void ClanInvitationEntry::Setup(const std::string &clanName)
{
    this->clanName = clanName;
    text.SetMarkup(Markup::Localized("guild_invitation_text", {clanName}));
}

/// Nobody joins two clans: the others' invitations go with it.
void ClanInvitationEntry::OnAcceptButtonPressed()
{
    if (AccountLimits::KeepGuestsFromThis())
        return;
    NetworkClient::SendData(AcceptGuildInviteMessage{.GuildName = clanName});
    ClanInvitations::Instance().Clear();
}

void ClanInvitationEntry::OnDeclineButtonPressed()
{
    NetworkClient::SendData(DeclineGuildInviteMessage{.GuildName = clanName});
    ClanInvitations::Instance().Remove(clanName);
}
