#pragma once

#include "ui/Screen.h"

/// The tabs of the settings window, in the order of its strip.
enum class SettingsTab { General, Chat, Notifications, Audio, Info, Blocks, Popups };

/// One panel of the settings window.
class ISettingsPopupTab : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")

public:
    const SettingsTab Tab;
    /// Only offered to a player who is in the game.
    const bool RequireConnection;

    /// Shows what is stored. Called whenever the window opens.
    virtual void Setup() {}

    /// Signed in, connected and past the lobby.
    static bool IsInGame();

protected:
    ISettingsPopupTab(Screen *parent, SettingsTab tab, bool requireConnection = false)
        : Screen(parent), Tab(tab), RequireConnection(requireConnection)
    {
    }
};
