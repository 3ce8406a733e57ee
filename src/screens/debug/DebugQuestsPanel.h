#pragma once

#include "ui/Screen.h"

/// Developer tools for the daily quests.
class DebugQuestsPanel : public Screen
{
    SCREEN(DebugQuestsPanel)
    WIDGET(regenerateDailies)
    WIDGET(resetRerolls)

public:
    explicit DebugQuestsPanel(Screen *parent);
};
