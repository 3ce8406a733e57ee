#pragma once

#include "data/raids/RaidsDatabases.h"
#include "messages/PayloadRecords.h"
#include "state/SceneSingleton.h"
#include "state/party/LobbyOpening.h"

struct AcceptRaidInvitationMessage;
struct LeaveRaidLobbyMessage;
struct StartRaidMessage;

/// The player's party for a raid. It comes together in a lobby, and is there again after the raid. The server
/// decides: what the player asks for here changes nothing until its answer comes.
class RaidsLobbyManager : public SceneSingleton<RaidsLobbyManager>
{
public:
    using Member = RaidPlayerInfoToRelayToJoiningPlayer;
    struct Party {
        const RaidsLevelInfo *Level;
        std::vector<Member> Members; ///< in the order of their places
        std::string Leader;

        bool EveryoneIsReady() const;
        bool IsFull() const { return Members.size() >= MAX_MEMBERS; }
        /// Null for somebody else.
        Member *Find(std::string_view username);
    };

    static constexpr size_t MAX_MEMBERS = 6;

    /// Somebody has come, gone or changed his ready mark, or the party has begun or ended.
    static inline Event<> OnPartyChanged;
    /// The player has come into somebody else's lobby.
    static inline Event<> OnJoined;
    /// He is out of his party.
    static inline Event<> OnLeft;

    RaidsLobbyManager();

    /// Null without one.
    const Party *CurrentParty() const { return party ? &*party : nullptr; }
    /// In a lobby or a raid, which other features refuse to leave for theirs.
    static bool IsInRaidParty() { return Exists() && Instance().party; }
    bool LocalPlayerIsRaidLeader() const;
    const LobbyOpening &Opening() const { return opening; }

    void MarkReady();
    void StartRaid();
    /// Asks whether he means it.
    void Leave();

    // The leader's ways to fill the party
    void InvitePlayer(const std::string &username);
    /// All of its members who are online.
    void InviteClan();
    void OpenLobby();

private:
    void Enter(RaidType type, std::vector<Member> members);
    void OnLocalPlayerJoined(const AcceptRaidInvitationMessage &message);
    void OnRemotePlayerJoined(const std::string &username, int maxHealth);
    void OnPlayerLeft(const LeaveRaidLobbyMessage &message);
    void OnMemberReadyStatusChanged(const std::string &username, bool ready);
    void OnRaidStarted(const StartRaidMessage &message);
    void RaiseChange();

    std::optional<Party> party;
    LobbyOpening opening;
};
