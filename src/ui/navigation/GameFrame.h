#pragma once

#include "ui/navigation/NavigationManager.h"

/// The frame of the game: a header, the navigation, the open page and a panel beside it. Features fill
/// the places: `frame.sidePanel.Add<InventoryPanel>()`, `frame.navigation.AddPage<MiningPage>()`.
class GameFrame : public Screen
{
    SCREEN(GameFrame)
    ROWS(Screen, status)   ///< takes the room in the header that its buttons leave
    ROWS(Screen, activity) ///< what the player does, one at a time: a task or rest, a fight, an event
    ROWS(Screen, header)   ///< the buttons from left to right; a phone has room for six
    ROWS(Screen, sidePanel)
    CHILD(NavigationManager, navigation)

public:
    explicit GameFrame(Screen *parent) : Screen(parent) {}
};
