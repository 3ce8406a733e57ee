#pragma once

#include "ui/navigation/NavigationManager.h"

/// The main layout of the game: a header, the navigation, the open page and a side panel. Features add their
/// parts: `frame.sidePanel.Add<InventoryPanel>()`, `frame.navigation.AddPage<MiningPage>()`.
class GameFrame : public ViewModel
{
    VIEW_MODEL(GameFrame)
    ROWS(ViewModel, status)   ///< fills the space in the header beside the buttons
    ROWS(ViewModel, activity) ///< the player's current activity: a task, a fight, an event or idle
    ROWS(ViewModel, header)   ///< buttons from left to right; a phone has space for six
    ROWS(ViewModel, sidePanel)
    CHILD(NavigationManager, navigation)

public:
    explicit GameFrame(ViewModel *parent) : ViewModel(parent) {}
};
