#pragma once

#include <string>
#include <vector>

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Keeps the list of members of the player's clan in sync with the server, and shows toasts about changes.
class GuildListener : public SceneSingleton<GuildListener>
{
public:
    /// Raised when a member has joined or left, or when a member's rank, vault access or online status has
    /// changed.
    static inline Event<> OnMembersChanged;

    GuildListener();

    /// The usernames in the order in which the members joined. `Guild::AllMembers` is sorted by rank instead.
    const std::vector<std::string> &MemberNames() const { return memberNames; }
    void RenameMember(const std::string &oldName, const std::string &newName);

private:
    void UpdateMemberNames();
    static void UnlockAchievements();

    // Members who join the clan
    static void OnGuildCreated(const CreateGuildMessage &message);
    /// Calls `OnLocalPlayerJoined` if the local player has joined, and `AddMember` for other players.
    void OnJoinedGuild(const PlayerJoinedGuildMessage &message);
    static void OnLocalPlayerJoined(const PlayerJoinedGuildMessage &message);
    void AddMember(const PlayerJoinedGuildMessage &message);

    // Members who leave the clan
    void OnPlayerLeft(const std::string &name);
    void OnMemberKicked(const std::string &name);
    void OnLeaderLeft(const GuildLeaderLeftGuildMessage &message);
    void RemoveMember(const std::string &name);

    // Changes to existing members
    void OnPresenceChanged(const std::string &name, bool isOnline);
    void OnPromoted(const GuildMemberPromotedMessage &message);
    void OnDemoted(const std::string &name);
    void OnLeadershipClaimed(const ClaimGuildLeadershipMessage &message);
    void OnVaultAccessToggled(const UpdateGuildVaultAccessMessage &message);

    std::vector<std::string> memberNames;
};
