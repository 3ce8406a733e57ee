#pragma once

#include "ui/Rows.h"

class CombatMessage : public Screen
{
    SCREEN(CombatMessage)
    WIDGET(text)

public:
    using Screen::Screen;
};

/// The latest messages of a fight, newest first. The list is cleared each time that the panel is shown.
class CombatMessagePanel : public Screen
{
    SCREEN(CombatMessagePanel)
    ROWS(CombatMessage, messages)

public:
    using Screen::Screen;

    /// `message` is markup without text from players, `colorRole` the name of a theme colour. Currently
    /// unused.
    void AddMessage(std::string_view message, std::string_view colorRole);

protected:
    void OnShown() override { messages.Clear(); }
};
