#pragma once

#include "screens/lobby/LobbyProfile.h"
#include "ui/ViewModel.h"

/// A saved account. A click signs in with it.
class LobbyProfileEntry : public ViewModel
{
    VIEW_MODEL(LobbyProfileEntry)
    WIDGET(button)
    WIDGET(lastLogin)

public:
    using LoginAction = std::function<void(const LobbyProfile &)>;

    explicit LobbyProfileEntry(ViewModel *parent);

    void Setup(LobbyProfile profile, LoginAction loginAction);

private:
    LobbyProfile profile;
    LoginAction loginAction;
};
