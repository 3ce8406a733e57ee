#pragma once

#include "screens/lobby/LobbyProfile.h"
#include "ui/Screen.h"

/// A saved account. A click signs in with it.
class LobbyProfileEntry : public Screen
{
    SCREEN(LobbyProfileEntry)
    WIDGET(button)
    WIDGET(lastLogin)

public:
    using LoginAction = std::function<void(const LobbyProfile &)>;

    explicit LobbyProfileEntry(Screen *parent);

    void Setup(LobbyProfile profile, LoginAction loginAction);

private:
    LobbyProfile profile;
    LoginAction loginAction;
};
