#pragma once

#include "screens/lobby/LobbyProfileEntry.h"
#include "ui/Rows.h"

class LoginUI;
struct BackendLoginResult;

/// Shows the accounts that are saved on this device, and saves each account that signs in.
class LobbyProfileManager : public ViewModel
{
    VIEW_MODEL(LobbyProfileManager)
    WIDGET(panel) ///< hidden if there are no saved accounts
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
