#pragma once

#include "data/raids/RaidsDatabases.h"
#include "server/chat/Conversations.h"
#include "server/clanevents/ClanBosses.h"
#include "server/combat/Fights.h"
#include "server/party/Parties.h"
#include "server/raids/RaidRuns.h"

/// Who is going to raid together, or does. They stay together after the raid, until each has left.
struct RaidParty : Party {
    const RaidsLevelInfo &Level;
    const Player *KnownLeader = nullptr; ///< as its members were told

    explicit RaidParty(const RaidsLevelInfo &level) : Party(level.GroupSizeMax), Level(level) {}
};

/// The lobbies of the raids: who founds one, comes in, gets ready, and goes again. Their leader starts the
/// raid, which is the `RaidRuns`' own.
class RaidLobbies
{
public:
    RaidLobbies(GameServer &gameServer, Parties &parties, Players &players, Fights &fights,
                ClanEvents &events, ClanBosses &bosses, RaidRuns &runs);

    /// To the party's members, except for one.
    void Notify(const RaidParty &party, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto &member : party.Members)
            if (member.Player != except)
                gameServer.Notify(*member.Player, message);
    }
    /// Null unless he leads a party that is in its lobby.
    RaidParty *FindLobbyLedBy(const Player &leader);
    /// Whether joining takes him out of anything but a task.
    bool IsBusy(const Player &player);
    /// Passes the invitation on. Else the answer says why not. Whoever has applied to the leader wants to
    /// hear of him, also when he has blocked him.
    std::optional<ErrorType> Invite(Player &leader, const std::string &username, bool hasApplied = false);
    /// Out of every other party and fight. Else the answer says why not.
    std::optional<ErrorType> Join(RaidParty &party, Player &player);
    bool IsInRun(const RaidParty &party) const { return IsInRun(party.Leader()); }
    bool IsInRun(const Player &player) const { return runs.IsInRun(player); }
    /// In a lobby or a raid, and so kept from fights and clan events.
    bool IsRaiding(const Player &player);

private:
    void AddMembersHandlers();
    void AddLeadersHandlers();
    void Create(GameServer::Session &session, RaidType type);
    std::optional<ErrorType> Accept(Player &invited, const std::string &inviter);
    void MarkReady(Player &player);
    void Kick(GameServer::Session &session, const std::string &username, bool keepOut);
    void Start(GameServer::Session &session);
    void OnLeft(Party &left, Player &player);

    GameServer &gameServer;
    Parties &parties;
    Players &players;
    Fights &fights;
    ClanEvents &events;
    ClanBosses &bosses;
    RaidRuns &runs;
    Subscriptions subscriptions;
};

/// Only its members hear what is said in a party.
void OpenRaidChat(Conversations &conversations, Parties &parties);
