#pragma once

#include <string>
#include <vector>

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Keeps the members of the player's clan in sync with the server and shows toasts about them. The clan is
/// updated even while its page is closed.
class GuildListener : public SceneSingleton<GuildListener>
{
public:
    /// Raised when a member has joined or left, or when a member's rank, vault access or online status has
    /// changed.
    static inline Event<> OnMembersChanged;

    GuildListener();

    /// In the order in which the members joined. Unlike `Guild::AllMembers`, the order does not depend on
    /// ranks.
    const std::vector<std::string> &MemberNames() const { return memberNames; }
    void RenameMember(const std::string &oldName, const std::string &newName);

private:
    void UpdateMemberNames();
    static void UnlockAchievements();

    // Members who join
    static void OnGuildCreated(const CreateGuildMessage &message);
    void OnJoinedGuild(const PlayerJoinedGuildMessage &message);
    static void JoinNewClan(const PlayerJoinedGuildMessage &message);
    void AddMember(const PlayerJoinedGuildMessage &message);

    // Members who leave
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
