#pragma once

#include "data/raids/RaidsDatabases.h"
#include "messages/PayloadRecords.h"
#include "state/SceneSingleton.h"
#include "state/party/LobbyOpening.h"

struct AcceptRaidInvitationMessage;
struct LeaveRaidLobbyMessage;
struct StartRaidMessage;

/// The player's raid party. It forms in a lobby, and returns to the lobby after the raid. Nothing changes
/// until the server has confirmed a request.
class RaidsLobbyManager : public SceneSingleton<RaidsLobbyManager>
{
public:
    using Member = RaidPlayerInfoToRelayToJoiningPlayer;
    struct Party {
        const RaidsLevelInfo *Level;
        std::vector<Member> Members; ///< Messages identify a member by the index in this list.
        std::string Leader;

        bool EveryoneIsReady() const;
        bool IsFull() const { return Members.size() >= MAX_MEMBERS; }
        /// Returns `nullptr` if the player is not a member.
        Member *Find(std::string_view username);
    };

    static constexpr size_t MAX_MEMBERS = 6;

    /// Raised when a member joins, leaves or changes between ready and not ready, and when the party is
    /// created or dissolved.
    static inline Event<> OnPartyChanged;
    /// Raised when the player has joined another player's lobby.
    static inline Event<> OnJoined;
    /// Raised when the player has left the party or the leader has removed the player.
    static inline Event<> OnLeft;

    RaidsLobbyManager();

    /// The player's party. `nullptr` if the player has none.
    const Party *CurrentParty() const { return party ? &*party : nullptr; }
    /// Whether the player is in a raid lobby or a raid. Such a player cannot start some other activities.
    static bool IsInRaidParty() { return Exists() && Instance().party; }
    bool LocalPlayerIsRaidLeader() const;
    const LobbyOpening &Opening() const { return opening; }

    void ToggleReady();
    void StartRaid();
    /// Leaves the party, after asking for confirmation.
    void Leave();

    // Ways for the leader to find new members
    void InvitePlayer(const std::string &username);
    /// Invites all clan members who are online.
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
