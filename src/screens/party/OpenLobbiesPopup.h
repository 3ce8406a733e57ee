#pragma once

#include "screens/party/OpenLobbyEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists public lobbies that the player can apply to.
class OpenLobbiesPopup : public BaseHardPopup
{
    VIEW_MODEL(OpenLobbiesPopup)
    WIDGET(title)
    ROWS(OpenLobbyEntry, lobbies)
    WIDGET(noOpenLobbies)

public:
    OpenLobbiesPopup();

    void Setup(const Markup::TrustedText &title, const std::vector<OpenLobby> &lobbies);
};
