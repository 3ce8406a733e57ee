#pragma once

#include "ui/Screen.h"

/// Gives the player other daily quests.
class DebugQuestsPanel : public Screen
{
    SCREEN(DebugQuestsPanel)
    WIDGET(regenerateDailies)
    WIDGET(resetRerolls)

public:
    explicit DebugQuestsPanel(Screen *parent);
};
