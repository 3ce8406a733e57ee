#pragma once

#include "messages/ClanWebRecords.h"
#include "messages/MessageNames.h"
#include "screens/player/RemotePlayerPanel.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/PopupQuery.h"

struct GuildMember;

enum class GuildMemberInteraction { Message, Vault, Demote, Kick, Promote };

/// The profile of another clan member, with the actions that the player's rank allows. Profiles of online
/// members come from the game server, those of offline members from the web API.
class GuildMemberPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(GuildMemberPopup)
    WIDGET(name)
    CHILD(RemotePlayerPanel, player)

    // Shown for online members
    WIDGET(rank)
    WIDGET(vaultAccess)
    WIDGET(joinDate)
    WIDGET(credits)
    WIDGET(currentTask)
    // Shown for offline members
    WIDGET(lastOnline)
    WIDGET(taskAtLogout)

    WIDGET(message)
    WIDGET(toggleVaultAccess)
    WIDGET(promote)
    WIDGET(demote)
    WIDGET(kick)

public:
    GuildMemberPopup();

    /// Requests a member's profile and opens the popup when it has arrived. A new request cancels the
    /// previous one.
    static void LoadAndOpen(const std::string &username);
    void ResetState() override;

protected:
    void OnHidden() override { StopLoading(); }

private:
    void RequestProfile(const std::string &username);
    void StopLoading();
    void OnMemberProfileReceived(const ReceiveMemberProfileMessage &profile);
    Routine<> ShowOfflineMemberInfo();
    void Open(bool isOnline);
    void ShowRankAndButtons();
    void OnPromoteButtonPressed();
    void OnKickButtonPressed();

    std::string username;
    bool awaitsProfile = false; ///< true while a request to the game server is pending
    PopupQuery query;
    Subscriptions subscriptions; ///< for responses that arrive while the popup is closed
};
