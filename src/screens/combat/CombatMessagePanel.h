#pragma once

#include "ui/Rows.h"

class CombatMessage : public Screen
{
    SCREEN(CombatMessage)
    WIDGET(text)

public:
    using Screen::Screen;
};

/// What happened last in a fight, the newest line on top. It begins empty each time that it is shown.
class CombatMessagePanel : public Screen
{
    SCREEN(CombatMessagePanel)
    ROWS(CombatMessage, messages)

public:
    using Screen::Screen;

    // Without a caller in the game.
    /// One of the game's own texts, in the colour of that role.
    void AddMessage(std::string_view message, std::string_view colorRole);

protected:
    void OnShown() override { messages.Clear(); }
};
