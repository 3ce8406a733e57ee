#pragma once

#include "ui/popups/BaseHardPopup.h"

/// The menu behind the header's last button: the ways to what has no page of its own, and out of the game.
/// An entry is a widget here, a handler, and a line in the view.
class SidebarMenuPopup : public BaseHardPopup
{
    SCREEN(SidebarMenuPopup)
    WIDGET(registerAccount) ///< for guests
    WIDGET(chat)
    WIDGET(chatMark) ///< something in it waits to be read
    WIDGET(boost)
    WIDGET(achievements)
    WIDGET(leaderboards)
    WIDGET(clanCup)
    WIDGET(community)
    WIDGET(twoFactorAuthentication)
    WIDGET(settings)
    WIDGET(debugTools) ///< never in production
    WIDGET(logOut)

public:
    SidebarMenuPopup();

    void OnTwoFactorAuthenticationButtonPressed();
    void OnLogoutPressed();

protected:
    void OnShown() override;
};
