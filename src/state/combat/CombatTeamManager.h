#pragma once

#include <set>

#include "state/SceneSingleton.h"
#include "state/combat/CombatTeam.h"
#include "state/party/LobbyOpening.h"

struct InformExistingMembersOfNewGroupMemberMessage;
struct InformNewMemberOfExistinGroupMembersMessage;

/// The player's combat group, from its lobby to the end of its fight. The monster is stored in
/// `FightManager`.
///
/// The first member is the leader, who always counts as ready.
class CombatTeamManager : public SceneSingleton<CombatTeamManager>
{
public:
    static constexpr size_t MAX_MEMBERS = 3;

    /// Raised when a member joins, leaves or changes the ready mark, and when the group is created or
    /// dissolved.
    static inline Event<> OnTeamChanged;
    /// Raised when the player has joined another player's group and is in its lobby.
    static inline Event<> OnJoined;
    /// Raised after the player was kicked and has left the lobby or fight.
    static inline Event<> OnKicked;

    CombatTeamManager();

    /// The player's group, or `nullptr`. The object can be kept after the group is dissolved.
    const std::shared_ptr<CombatTeam> &Team() const { return team; }
    /// The monster's weakness that the server rolled for the leader. `None` if the monster's default applies.
    AttackStyle NpcAttackStyleWeakness() const { return npcAttackStyleWeakness; }
    bool LocalPlayerIsTeamLeader() const { return team && team->LocalPlayerIsTeamLeader(); }
    /// Whether all members except the leader are marked ready. True if the leader is alone.
    bool TeamIsReadyForCombat() const;
    /// A member who is marked ready has to stay in the lobby.
    bool LocalPlayerIsMarkedReady() const;
    /// Whether the player has accepted an invitation and the server has not confirmed it yet.
    static bool IsJoiningAnotherTeam();
    // The next three functions return false if the player has no group.
    bool PlayerIsDead(std::string_view username) const;
    bool PlayerIsDead(std::uint8_t memberIndex) const;
    bool IsLocalPlayer(std::uint8_t memberIndex) const;

    /// Turns the player's current lobby into a group's lobby, or shows why that is not possible.
    void CreateTeam();
    /// Sends a request that toggles the player's ready mark.
    void MarkReady();

    // Ways for the leader to find members
    void InvitePlayer(const std::string &username);
    /// Invites all members of the clan who are online and not in the group yet.
    void InviteClan();
    /// Whether the player was invited by `InviteClan`. Returns true only once for each invitation.
    bool TakeClanInvitation(const std::string &username) { return clanInvitations.erase(username) > 0; }
    void OpenLobby();
    const LobbyOpening &Opening() const { return opening; }

    /// Leaves the group and notifies the server. The caller ends the lobby or the fight and updates
    /// `CombatStateManager`.
    void CancelLobby();
    /// Removes a member from the lobby or the fight. If it is the local player, ends the lobby or fight.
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
    std::set<std::string> clanInvitations; ///< Invited players for whom the server has not responded yet.
};
