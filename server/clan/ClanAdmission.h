#pragma once

#include "messages/MessageNames.h"
#include "server/clan/Clans.h"

/// Handles requests to create a clan, and to join one by application or invitation.
class ClanAdmission
{
public:
    ClanAdmission(Clans &clans, Players &players, GameServer &gameServer);

private:
    void CreateClan(Player &founder, const CreateGuildMessage &request);
    void Apply(Player &applicant, const SendGuildApplicationMessage &request);
    void Invite(Clan &clan, const Player &inviter, const SendGuildInviteMessage &request);
    void AcceptInvitation(Player &invited, const AcceptGuildInviteMessage &request);
    void AcceptApplication(Clan &clan, const Player &, const AcceptGuildApplicationMessage &request);
    void DeclineApplication(Clan &clan, const Player &admin, const DeclineGuildApplicationMessage &request);

    Clans &clans;
    Players &players;
    GameServer &gameServer;
};
