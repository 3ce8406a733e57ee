#pragma once

#include "ui/Screen.h"

/// A player in the list of blocked players.
class BlockedPlayerEntry : public Screen
{
    SCREEN(BlockedPlayerEntry)
    WIDGET(name)
    WIDGET(unblock)

public:
    explicit BlockedPlayerEntry(Screen *parent);

    void Setup(const std::string &username) { name.SetText(username); }

private:
    void ConfirmUnblocking() const;
};
