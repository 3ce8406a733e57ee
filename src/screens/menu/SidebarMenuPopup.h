#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The game's main menu, with features that have no page of their own, and the logout. To add an entry, add a
/// widget here, a click handler, and an `Entry` in the view.
class SidebarMenuPopup : public BaseHardPopup
{
    VIEW_MODEL(SidebarMenuPopup)
    WIDGET(registerAccount) ///< Only visible to guests.
    WIDGET(chat)
    WIDGET(chatMark) ///< Visible if there are unread messages.
    WIDGET(boost)
    WIDGET(achievements)
    WIDGET(leaderboards)
    WIDGET(clanCup)
    WIDGET(community)
    WIDGET(twoFactorAuthentication)
    WIDGET(settings)
    WIDGET(debugTools) ///< Hidden in production.
    WIDGET(logOut)

public:
    SidebarMenuPopup();

    void OnTwoFactorAuthenticationButtonPressed();
    void OnLogoutPressed();

protected:
    void OnShown() override;
};
