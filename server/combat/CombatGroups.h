#pragma once

#include "messages/PayloadRecords.h"
#include "server/raids/RaidLobbies.h"

/// The players in the lobby of a group fight, and then in the fight. Exists until the fight has ended and
/// every client has left.
struct CombatGroup : Party {
    static constexpr size_t GroupSize = 3;

    const JobTask &Monster;

    explicit CombatGroup(const JobTask &monster) : Party(GroupSize), Monster(monster) {}
};

/// The lobbies of group fights: players create and join them, mark themselves as ready, and leave. The leader
/// starts the fight, which `Fights` runs.
class CombatGroups
{
public:
    CombatGroups(GameServer &gameServer, Parties &parties, Players &players, Fights &fights, Quests &quests,
                 ClanEvents &events, ClanBosses &bosses, RaidLobbies &raids);

    /// Notifies all members of the group. `except` is not notified.
    void Notify(const CombatGroup &group, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto &member : group.Members)
            if (member.Player != except)
                gameServer.Notify(*member.Player, message);
    }
    bool IsFighting(const CombatGroup &group) const { return fights.IsInGroup(group.Leader()); }
    /// Returns whether there are other members in the player's party. A player who is alone in a party can
    /// join another one.
    bool HasPartyMembers(const Player &player) const;
    /// Returns the reason why the player cannot join the lobby, or `success`.
    GroupInvitationResponse FindJoinError(const CombatGroup &group, const Player &player) const;
    /// Sends the player an invitation. Returns `success`, or the reason why it was not sent.
    GroupInvitationResponse Invite(Player &leader, const std::string &username);
    /// Moves the player into the lobby, and out of any other group or fight.
    void Join(CombatGroup &group, Player &player);

private:
    void Create(GameServer::Session &session, const CreateCombatTeamMessage &request);
    GroupInvitationResponse Accept(Player &invited, const std::string &leaderName);
    void ToggleReady(Player &player);
    void Kick(GameServer::Session &session, const std::string &username, bool preventRejoining);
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
    /// Set while a leader kicks a member. The leader gets a response instead of the notification.
    const Player *kicker = nullptr;
    Subscriptions subscriptions;
};
