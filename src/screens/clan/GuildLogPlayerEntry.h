#pragma once

#include "ui/ViewModel.h"

/// A filter of the clan log: all members, or one of them.
class GuildLogPlayerEntry : public ViewModel
{
    VIEW_MODEL(GuildLogPlayerEntry)
    WIDGET(button) ///< value 1 while the log shows only this entry's messages

public:
    using Callback = std::function<void(const std::string &username)>;

    explicit GuildLogPlayerEntry(ViewModel *parent);

    /// An empty name selects all members.
    void Setup(const std::string &username, bool isSelected, Callback onClick);

private:
    std::string username;
    Callback onClick;
};
