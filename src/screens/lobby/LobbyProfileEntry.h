#pragma once

#include "screens/lobby/LobbyProfile.h"
#include "ui/Screen.h"

/// A saved account, which one press signs in.
class LobbyProfileEntry : public Screen
{
    SCREEN(LobbyProfileEntry)
    WIDGET(button) ///< with the account's name
    WIDGET(lastLogin)

public:
    using LoginAction = std::function<void(const LobbyProfile &)>;

    explicit LobbyProfileEntry(Screen *parent);

    void Setup(LobbyProfile profile, LoginAction loginAction);

private:
    LobbyProfile profile;
    LoginAction loginAction;
};
