#pragma once

#include "ui/ViewModel.h"

/// Developer tools for the daily quests.
class DebugQuestsPanel : public ViewModel
{
    VIEW_MODEL(DebugQuestsPanel)
    WIDGET(regenerateDailies)
    WIDGET(resetRerolls)

public:
    explicit DebugQuestsPanel(ViewModel *parent);
};
