#pragma once

#include <functional>

#include "ui/Screen.h"
#include "ui/text/Markup.h"

/// Somebody's lobby that is open to everybody.
struct OpenLobby {
    Markup::Own Text{""};
    std::string Picture; ///< an icon; may be empty
    /// Asks to be let in. False when the player cannot even ask, which he has been told.
    std::function<bool()> Apply;
};

/// He can ask once.
class OpenLobbyEntry : public Screen
{
    SCREEN(OpenLobbyEntry)
    WIDGET(text) ///< with the picture
    WIDGET(apply)

public:
    explicit OpenLobbyEntry(Screen *parent);

    void Setup(const OpenLobby &lobby);

private:
    OpenLobby lobby;
};
