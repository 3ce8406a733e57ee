#pragma once

#include "data/raids/RaidsDatabases.h"
#include "messages/PayloadRecords.h"
#include "state/SceneSingleton.h"
#include "state/party/LobbyOpening.h"

struct AcceptRaidInvitationMessage;
struct LeaveRaidLobbyMessage;
struct StartRaidMessage;

/// The player's raid party. It is formed in a lobby and returns there after the raid. Requests change nothing
/// until the server responds.
class RaidsLobbyManager : public SceneSingleton<RaidsLobbyManager>
{
public:
    using Member = RaidPlayerInfoToRelayToJoiningPlayer;
    struct Party {
        const RaidsLevelInfo *Level;
        std::vector<Member> Members; ///< Messages identify members by their index.
        std::string Leader;

        bool EveryoneIsReady() const;
        bool IsFull() const { return Members.size() >= MAX_MEMBERS; }
        /// Returns `nullptr` if the player is not a member.
        Member *Find(std::string_view username);
    };

    static constexpr size_t MAX_MEMBERS = 6;

    /// Raised when a member joins, leaves or changes the ready mark, and when the party is created or
    /// dissolved.
    static inline Event<> OnPartyChanged;
    /// Raised when the player has joined another player's lobby.
    static inline Event<> OnJoined;
    /// Raised when the player has left the party or was removed from it.
    static inline Event<> OnLeft;

    RaidsLobbyManager();

    /// Returns `nullptr` if the player has no party.
    const Party *CurrentParty() const { return party ? &*party : nullptr; }
    /// Whether the player is in a raid lobby or a raid. Other features use this to reject actions that would
    /// leave the party.
    static bool IsInRaidParty() { return Exists() && Instance().party; }
    bool LocalPlayerIsRaidLeader() const;
    const LobbyOpening &Opening() const { return opening; }

    void MarkReady();
    void StartRaid();
    /// Asks for confirmation first.
    void Leave();

    // Ways for the leader to find members
    void InvitePlayer(const std::string &username);
    /// Invites all members of the clan who are online.
    void InviteClan();
    void OpenLobby();

private:
    void SetParty(RaidType type, std::vector<Member> members);
    void OnLocalPlayerJoined(const AcceptRaidInvitationMessage &message);
    void OnRemotePlayerJoined(const std::string &username, int maxHealth);
    void OnPlayerLeft(const LeaveRaidLobbyMessage &message);
    void OnMemberReadyStatusChanged(const std::string &username, bool ready);
    void OnRaidStarted(const StartRaidMessage &message);
    void NotifyOfChange();

    std::optional<Party> party;
    LobbyOpening opening;
};
