#pragma once

#include "screens/lobby/LobbyProfileEntry.h"
#include "ui/Rows.h"

class LoginUI;
struct BackendLoginResult;

/// Lists the accounts that were played on this device beside the sign-in form, and adds each that signs in.
class LobbyProfileManager : public Screen
{
    SCREEN(LobbyProfileManager)
    WIDGET(panel) ///< hidden while there is no profile
    ROWS(LobbyProfileEntry, entries)

public:
    explicit LobbyProfileManager(LoginUI *form);

    void LoadAccountProfiles();
    void SaveAccountProfile(const BackendLoginResult &result);
    void OnProfileLoginButtonPressed(const LobbyProfile &profile);

private:
    void RefreshButtons();

    LoginUI &form;
    Subscription logins;
};
