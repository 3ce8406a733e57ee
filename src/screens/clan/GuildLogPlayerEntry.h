#pragma once

#include "ui/Screen.h"

/// Whose lines of the clan's log are shown: everybody's, or one member's.
class GuildLogPlayerEntry : public Screen
{
    SCREEN(GuildLogPlayerEntry)
    WIDGET(button) ///< its value is 1 while it is the chosen one

public:
    using Callback = std::function<void(const std::string &username)>;

    explicit GuildLogPlayerEntry(Screen *parent);

    /// An empty name stands for everybody.
    void Setup(const std::string &username, bool isChosen, Callback onClick);

private:
    std::string username;
    Callback onClick;
};
