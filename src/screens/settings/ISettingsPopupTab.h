#pragma once

#include "ui/ViewModel.h"

/// The tabs of the settings, in the order in which they are shown.
enum class SettingsTab { General, Chat, Notifications, Audio, Info, Blocks, Popups };

/// Base of all tabs in the settings.
class ISettingsPopupTab : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")

public:
    const SettingsTab Tab;
    /// If true, the tab is only available after the player has signed in.
    const bool RequireConnection;

    /// Shows the saved settings. Called each time the settings open.
    virtual void Setup() {}

    /// Returns true if the player has signed in and left the start screens (the lobby).
    static bool IsInGame();

protected:
    ISettingsPopupTab(ViewModel *parent, SettingsTab tab, bool requireConnection = false)
        : ViewModel(parent), Tab(tab), RequireConnection(requireConnection)
    {
    }
};
