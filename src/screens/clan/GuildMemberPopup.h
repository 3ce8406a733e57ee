#pragma once

#include "messages/ClanWebRecords.h"
#include "messages/MessageNames.h"
#include "screens/player/RemotePlayerPanel.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/popups/PopupQuery.h"

struct GuildMember;

/// What one member can do about another.
enum class GuildMemberInteraction { Message, Vault, Demote, Kick, Promote };

/// Another member's profile, and what the player may do about him. The game server tells of those who are
/// here, the web API of those who are away.
class GuildMemberPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(GuildMemberPopup)
    WIDGET(name)
    CHILD(RemotePlayerPanel, player)

    // While he is here
    WIDGET(rank)
    WIDGET(vaultAccess)
    WIDGET(joinDate)
    WIDGET(credits)
    WIDGET(currentTask)
    // While he is away
    WIDGET(lastOnline)
    WIDGET(taskAtLogout)

    WIDGET(message)
    WIDGET(toggleVaultAccess)
    WIDGET(promote)
    WIDGET(demote)
    WIDGET(kick)

public:
    GuildMemberPopup();

    /// Asks for the member's profile and opens it. Only the last one that was asked for opens.
    static void Load(const std::string &username);
    void ResetState() override;

protected:
    void OnHidden() override { StopLoading(); }

private:
    void Ask(const std::string &username);
    void StopLoading();
    void OnMemberProfileReceived(const ReceiveMemberProfileMessage &profile);
    Routine<> ShowOfflineMemberInfo();
    void Open(bool isOnline);
    void ShowStanding();
    void OnPromoteButtonPressed();
    void OnKickButtonPressed();

    std::string username;
    bool awaitsProfile = false; ///< from the game server
    PopupQuery query;
    Subscriptions always; ///< it is not open yet when they come
};
