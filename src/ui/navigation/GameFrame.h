#pragma once

#include "ui/navigation/NavigationManager.h"

/// The frame of the game: a header, the navigation, the open page and a panel beside it. Features fill
/// the places: `frame.sidePanel.Add<InventoryPanel>()`, `frame.navigation.AddPage<MiningPage>()`.
class GameFrame : public Screen
{
    SCREEN(GameFrame)
    ROWS(Screen, header) ///< from left to right; the first takes the room that the others leave
    ROWS(Screen, sidePanel)
    CHILD(NavigationManager, navigation)

public:
    explicit GameFrame(Screen *above) : Screen(above) {}
};
