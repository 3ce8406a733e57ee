#pragma once

#include "messages/PayloadRecords.h"
#include "server/raids/RaidLobbies.h"

/// Who is going to fight together, or does. It lasts until its fight has ended and each client has left it.
struct CombatGroup : Party {
    static constexpr size_t GroupSize = 3;

    const JobTask &Monster;

    explicit CombatGroup(const JobTask &monster) : Party(GroupSize), Monster(monster) {}
};

/// The lobbies of group fights: who founds one, comes in, gets ready, and goes again. Their leader starts the
/// fight, which is the `Fights`' own.
class CombatGroups
{
public:
    CombatGroups(GameServer &gameServer, Parties &parties, Players &players, Fights &fights, Quests &quests,
                 ClanEvents &events, ClanBosses &bosses, RaidLobbies &raids);

    /// To the group's members, except for one.
    void Notify(const CombatGroup &group, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto &member : group.Members)
            if (member.Player != except)
                gameServer.Notify(*member.Player, message);
    }
    bool IsFighting(const CombatGroup &group) const { return fights.IsInGroup(group.Leader()); }
    /// Somebody alone in his party is free for another.
    bool HasPartyMembers(const Player &player) const;
    /// Why he cannot come into that lobby, or `success`.
    GroupInvitationResponse Refuse(const CombatGroup &group, const Player &player) const;
    /// Passes the invitation on, or answers why not.
    GroupInvitationResponse Invite(Player &leader, const std::string &username);
    /// Into the lobby, out of whatever group or fight he is in.
    void Join(CombatGroup &group, Player &player);

private:
    void Create(GameServer::Session &session, const CreateCombatTeamMessage &request);
    GroupInvitationResponse Accept(Player &invited, const std::string &leaderName);
    void MarkReady(Player &player);
    void Kick(GameServer::Session &session, const std::string &username, bool keepOut);
    void Start(GameServer::Session &session, const StartCombatMessage &request);
    void OnLeft(Party &party, Player &player);

    GameServer &gameServer;
    Parties &parties;
    Players &players;
    Fights &fights;
    Quests &quests;
    ClanEvents &events;
    ClanBosses &bosses;
    RaidLobbies &raids;
    const Player *kicker = nullptr; ///< he has an answer of his own
    Subscriptions subscriptions;
};
