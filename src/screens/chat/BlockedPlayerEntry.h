#pragma once

#include "ui/ViewModel.h"

/// A player in the list of blocked players.
class BlockedPlayerEntry : public ViewModel
{
    VIEW_MODEL(BlockedPlayerEntry)
    WIDGET(name)
    WIDGET(unblock)

public:
    explicit BlockedPlayerEntry(ViewModel *parent);

    void Setup(const std::string &username) { name.SetText(username); }

private:
    void ConfirmUnblocking() const;
};
