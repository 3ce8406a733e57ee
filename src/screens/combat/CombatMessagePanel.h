#pragma once

#include "ui/Rows.h"

class CombatMessage : public ViewModel
{
    VIEW_MODEL(CombatMessage)
    WIDGET(text)

public:
    using ViewModel::ViewModel;
};

/// The latest messages of a fight, newest first. The list is cleared each time that the panel is shown.
class CombatMessagePanel : public ViewModel
{
    VIEW_MODEL(CombatMessagePanel)
    ROWS(CombatMessage, messages)

public:
    using ViewModel::ViewModel;

    /// Adds a message to the top of the list. Currently called only by tests. `message` is markup without
    /// text from players, `colorRole` the name of a theme colour.
    void AddMessage(std::string_view message, std::string_view colorRole);

protected:
    void OnShown() override { messages.Clear(); }
};
