#pragma once

#include <functional>

#include "ui/ViewModel.h"
#include "ui/text/Markup.h"

/// A lobby that accepts applications from all players.
struct OpenLobby {
    Markup::TrustedText Text{""};
    std::string Picture; ///< The name of an icon, or empty.
    /// Sends an application. Shows an error and returns false if the player cannot apply.
    std::function<bool()> Apply;
};

/// An entry in the list of public lobbies. The player can apply once.
class OpenLobbyEntry : public ViewModel
{
    VIEW_MODEL(OpenLobbyEntry)
    WIDGET(text) ///< Text and picture of the lobby.
    WIDGET(apply)

public:
    explicit OpenLobbyEntry(ViewModel *parent);

    void Setup(const OpenLobby &lobby);

private:
    OpenLobby lobby;
};
