#pragma once

#include "ui/ViewModel.h"

/// A filter button beside the clan log. There is one for each clan member, which shows only the messages
/// about that member, and one that shows all messages.
class GuildLogPlayerEntry : public ViewModel
{
    VIEW_MODEL(GuildLogPlayerEntry)
    WIDGET(button) ///< its `value` is 1 while the entry is selected

public:
    using Callback = std::function<void(const std::string &username)>;

    explicit GuildLogPlayerEntry(ViewModel *parent);

    /// An empty name stands for all members.
    void Setup(const std::string &username, bool isSelected, Callback onClick);

private:
    std::string username;
    Callback onClick;
};
