#pragma once

#include <string>
#include <vector>

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Keeps the members of the player's clan in step with the server, and tells him what happens among them.
/// Each message changes the clan first, also while its page is hidden; screens only look.
class GuildListener : public SceneSingleton<GuildListener>
{
public:
    /// Somebody came or went, or the rank, the rights or the presence of somebody changed.
    static inline Event<> OnMembersChanged;

    GuildListener();

    /// In the order in which they became known. A new rank moves nobody here, only in `AllMembers`.
    const std::vector<std::string> &MemberNames() const { return memberNames; }
    void RenameMember(const std::string &oldName, const std::string &newName);

private:
    void NoteMembers();
    static void UnlockAchievements();

    // Coming
    static void OnGuildCreated(const CreateGuildMessage &message);
    void OnJoinedGuild(const PlayerJoinedGuildMessage &message);
    static void Enter(const PlayerJoinedGuildMessage &message);
    void AddMember(const PlayerJoinedGuildMessage &message);

    // Going
    void OnPlayerLeft(const std::string &name);
    void OnMemberKicked(const std::string &name);
    void OnLeaderLeft(const GuildLeaderLeftGuildMessage &message);
    void RemoveMember(const std::string &name);

    // What changes about those who stay
    void OnPresenceChanged(const std::string &name, bool isOnline);
    void OnPromoted(const GuildMemberPromotedMessage &message);
    void OnDemoted(const std::string &name);
    void OnLeadershipClaimed(const ClaimGuildLeadershipMessage &message);
    void OnVaultAccessToggled(const UpdateGuildVaultAccessMessage &message);

    std::vector<std::string> memberNames;
};
