/*
 * Shows one invitation and sends the player's answer to the server. Either answer changes the
 * local list at once, without waiting for a response.
 */
#include "screens/clan/ClanInvitationEntry.h"

#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/account/AccountLimits.h"
#include "state/clan/ClanInvitations.h"
#include "ui/popups/Popups.h"

ClanInvitationEntry::ClanInvitationEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(accept.OnClick, [this] { OnAcceptButtonPressed(); });
    WhileActive(decline.OnClick, [this] { OnDeclineButtonPressed(); });
}

void ClanInvitationEntry::Setup(const std::string &clanName)
{
    this->clanName = clanName;
    text.SetMarkup(Markup::Localized("guild_invitation_text", {clanName}));
}

void ClanInvitationEntry::OnAcceptButtonPressed()
{
    // Guests are turned away first. The second check keeps a repeated click from sending another
    // acceptance while one is unanswered.
    if (AccountLimits::RejectIfGuest() || Requests::ShowLoadingIfUnanswered<AcceptGuildInviteMessage>())
        return;
    NetworkClient::SendData(AcceptGuildInviteMessage{.GuildName = clanName});
    // Accepting one invitation drops those of the other clans too, whereas declining removes just
    // this one.
    ClanInvitations::Instance().Clear();
}

void ClanInvitationEntry::OnDeclineButtonPressed()
{
    NetworkClient::SendData(DeclineGuildInviteMessage{.GuildName = clanName});
    ClanInvitations::Instance().Remove(clanName);
}
