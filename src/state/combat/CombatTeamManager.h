#pragma once

#include <set>

#include "state/SceneSingleton.h"
#include "state/combat/CombatTeam.h"
#include "state/party/LobbyOpening.h"

struct InformExistingMembersOfNewGroupMemberMessage;
struct InformNewMemberOfExistinGroupMembersMessage;

/// The player's combat group, from its lobby to the end of its fight. `FightManager` stores the monster.
///
/// The first member is the leader, who always counts as ready.
class CombatTeamManager : public SceneSingleton<CombatTeamManager>
{
public:
    static constexpr size_t MAX_MEMBERS = 3;

    /// Raised when a member joins, leaves or changes between ready and not ready, and when the group is
    /// created or dissolved.
    static inline Event<> OnTeamChanged;
    /// Raised when the player has joined another player's group and entered its lobby.
    static inline Event<> OnJoined;
    /// Raised after the leader has removed the player from the group. The lobby or fight has already ended
    /// for the player.
    static inline Event<> OnKicked;

    CombatTeamManager();

    /// The player's group, or `nullptr`. The object can be kept after the group is dissolved, for example to
    /// show the results.
    const std::shared_ptr<CombatTeam> &Team() const { return team; }
    /// The weakness that the server has rolled for the monster in this fight. `None` if the monster has its
    /// default weakness.
    AttackStyle NpcAttackStyleWeakness() const { return npcAttackStyleWeakness; }
    bool LocalPlayerIsTeamLeader() const { return team && team->LocalPlayerIsTeamLeader(); }
    /// Whether all members except the leader are ready. Also true if the leader is alone.
    bool TeamIsReadyForCombat() const;
    /// Whether the player is marked as ready. A player who is ready cannot leave the lobby.
    bool LocalPlayerIsMarkedReady() const;
    /// Whether the player has accepted an invitation that the server has not confirmed yet.
    static bool IsJoiningAnotherTeam();
    // Returns false if the player has no group or the group has no such member.
    bool PlayerIsDead(std::string_view username) const;
    bool PlayerIsDead(std::uint8_t memberIndex) const;
    bool IsLocalPlayer(std::uint8_t memberIndex) const;

    /// Creates a group for the monster in whose lobby the player is. Shows an error if that is not possible.
    void CreateTeam();
    /// Asks the server to change the player from not ready to ready, or back.
    void ToggleReady();

    // Ways for the leader to find new members
    void InvitePlayer(const std::string &username);
    /// Invites all clan members who are online and not in the group yet.
    void InviteClan();
    /// Returns true and removes the invitation if `InviteClan` has invited this player.
    bool TakeClanInvitation(const std::string &username) { return clanInvitations.erase(username) > 0; }
    void OpenLobby();
    const LobbyOpening &Opening() const { return opening; }

    /// Leaves the group and notifies the server. The caller has to update `CombatStateManager`.
    void CancelLobby();
    /// Removes a member from the lobby or the fight. For the local player, ends the lobby or the fight.
    void RemoveTeamMember(const std::string &username);

private:
    void SetTeam(const std::vector<CombatTeamPlayer> &members, const JobTask &monster, AttackStyle weakness);
    void ClearTeam();
    void OnJoinedExistingGroup(const InformNewMemberOfExistinGroupMembersMessage &message);
    void OnPlayerJoined(const InformExistingMembersOfNewGroupMemberMessage &message);
    void OnPlayerIsReady(const std::string &username);
    void OnPlayerKicked(const std::string &username);

    std::shared_ptr<CombatTeam> team;
    AttackStyle npcAttackStyleWeakness = {};
    LobbyOpening opening;
    std::set<std::string> clanInvitations; ///< Unanswered invitations by `InviteClan`.
};
