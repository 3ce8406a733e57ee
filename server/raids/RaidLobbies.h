#pragma once

#include "data/raids/RaidsDatabases.h"
#include "server/chat/Conversations.h"
#include "server/clanevents/ClanBosses.h"
#include "server/combat/Fights.h"
#include "server/party/Parties.h"
#include "server/raids/RaidRuns.h"

/// The players in a raid lobby, and then in the raid. They remain a party after the raid, until each of them
/// has left.
struct RaidParty : Party {
    const RaidsLevelInfo &Level;
    const Player *AnnouncedLeader = nullptr; ///< the leader whose name the members have received

    explicit RaidParty(const RaidsLevelInfo &level) : Party(level.GroupSizeMax), Level(level) {}
};

/// The lobbies of raids: players create and join them, mark themselves as ready, and leave. The leader starts
/// the raid, which `RaidRuns` runs.
class RaidLobbies
{
public:
    RaidLobbies(GameServer &gameServer, Parties &parties, Players &players, Fights &fights,
                ClanEvents &events, ClanBosses &bosses, RaidRuns &runs);

    /// Notifies all members of the party. `except` is not notified.
    void Notify(const RaidParty &party, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (const auto &member : party.Members)
            if (member.Player != except)
                gameServer.Notify(*member.Player, message);
    }
    /// Returns the party that the player leads. Returns `nullptr` if there is none, or if it is already in a
    /// raid.
    RaidParty *FindLobbyLedBy(const Player &leader);
    /// Returns whether the player is in a fight, clan event or raid. Tasks and lobbies do not count.
    bool IsInNonTaskActivity(const Player &player);
    /// Returns whether joining a party would end any activity of the player except for a task.
    bool IsBusy(const Player &player);
    /// Invites a player to the leader's party. Returns the reason if no invitation was sent. A player who has
    /// applied to the party (`hasApplied`) is invited even after blocking the leader in the chat.
    std::optional<ErrorType> Invite(Player &leader, const std::string &username, bool hasApplied = false);
    /// Moves the player into the party, and ends the player's fight. Returns the reason if that is not
    /// possible.
    std::optional<ErrorType> Join(RaidParty &party, Player &player);
    bool IsInRun(const RaidParty &party) const { return IsInRun(party.Leader()); }
    bool IsInRun(const Player &player) const { return runs.IsInRun(player); }
    /// Returns whether the player is in a raid or in its lobby, and so cannot join fights and clan events.
    bool IsRaiding(const Player &player);

private:
    void AddMemberHandlers();
    void AddLeaderHandlers();
    void Create(GameServer::Session &session, RaidType type);
    std::optional<ErrorType> Accept(Player &invited, const std::string &inviter);
    void ToggleReady(Player &player);
    void Kick(GameServer::Session &session, const std::string &username, bool preventRejoining);
    void Start(GameServer::Session &session);
    void OnLeft(Party &leftParty, Player &player);

    GameServer &gameServer;
    Parties &parties;
    Players &players;
    Fights &fights;
    ClanEvents &events;
    ClanBosses &bosses;
    RaidRuns &runs;
    Subscriptions subscriptions;
};

/// Restricts the raid's chat channel to the members of the party.
void RestrictRaidChat(Conversations &conversations, Parties &parties);
