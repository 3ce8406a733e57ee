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

    /// Adds a message to the top of the list. `message` is markup, so text from players must be escaped.
    /// `colorRole` is the name of a theme colour. Currently called only by tests.
    void AddMessage(std::string_view message, std::string_view colorRole);

protected:
    void OnShown() override { messages.Clear(); }
};
