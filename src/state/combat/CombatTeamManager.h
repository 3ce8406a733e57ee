#pragma once

#include <set>

#include "state/SceneSingleton.h"
#include "state/combat/CombatTeam.h"
#include "state/party/LobbyOpening.h"

struct InformExistingMembersOfNewGroupMemberMessage;
struct InformNewMemberOfExistinGroupMembersMessage;

/// The player's group, from its lobby to the end of its fight. The lobby and the fight look at its members;
/// the monster is the `FightManager`'s.
///
/// The first member leads. He has no ready mark and counts as ready.
class CombatTeamManager : public SceneSingleton<CombatTeamManager>
{
public:
    static constexpr size_t MAX_MEMBERS = 3;

    /// Somebody has come, gone or changed his ready mark, or the group has begun or ended.
    static inline Event<> OnTeamChanged;
    /// The player stands in the lobby of a group that he has joined.
    static inline Event<> OnJoined;
    /// He is out of the lobby or the fight already.
    static inline Event<> OnKicked;

    CombatTeamManager();

    /// Null without a group. It may be kept for longer.
    const std::shared_ptr<CombatTeam> &Team() const { return team; }
    /// As the leader's server has drawn it; `None` leaves it to the monster.
    AttackStyle NpcAttackStyleWeakness() const { return npcAttackStyleWeakness; }
    bool LocalPlayerIsTeamLeader() const { return team && team->LocalPlayerIsTeamLeader(); }
    /// True for a leader alone.
    bool TeamIsReadyForCombat() const;
    /// As a member he then has to stay in the lobby.
    bool LocalPlayerIsMarkedReady() const;
    /// He has accepted an invitation, and the server has still to let him in.
    static bool IsJoiningAnotherTeam();
    // All three are false without a group.
    bool PlayerIsDead(std::string_view username) const;
    bool PlayerIsDead(std::uint8_t memberIndex) const;
    bool IsLocalPlayer(std::uint8_t memberIndex) const;

    /// Turns the lobby in which the player stands into that of a group, or tells him why not.
    void CreateTeam();
    /// Asks for the ready mark, or for it to be taken away again.
    void MarkReady();

    // The leader's ways to fill the group
    void InvitePlayer(const std::string &username);
    /// Invites all members of the clan who are online and not in the group yet.
    void InviteClan();
    /// Whether the player was invited by `InviteClan`. Returns true only once for each invitation.
    bool TakeClanInvitation(const std::string &username) { return clanInvitations.erase(username) > 0; }
    void OpenLobby();
    const LobbyOpening &Opening() const { return opening; }

    /// For whoever ends the lobby or the fight, and writes the state himself.
    void CancelLobby();
    /// Out of the lobby or the fight. When it is the player himself, that ends here too.
    void RemoveTeamMember(const std::string &username);

private:
    void Form(const std::vector<CombatTeamPlayer> &members, const JobTask &monster, AttackStyle weakness);
    void Forget();
    void OnJoinedExistingGroup(const InformNewMemberOfExistinGroupMembersMessage &message);
    void OnPlayerJoined(const InformExistingMembersOfNewGroupMemberMessage &message);
    void OnPlayerIsReady(const std::string &username);
    void OnPlayerKicked(const std::string &username);

    std::shared_ptr<CombatTeam> team;
    AttackStyle npcAttackStyleWeakness = {};
    LobbyOpening opening;
    std::set<std::string> clanInvitations; ///< not yet answered by the server
};
