#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"
#include "ui/widgets/Toggle.h"

/// The two settings of a chat channel. They can only be changed while connected to the chat server, which
/// stores them.
class ChannelSettingsEntry : public ViewModel
{
    VIEW_MODEL(ChannelSettingsEntry)
    WIDGET(name)
    CONTROL(Toggle, enabled)
    CONTROL(Toggle, notifications)

public:
    explicit ChannelSettingsEntry(ViewModel *parent);

    void Setup(ChannelId channel);

private:
    bool Store(bool isEnabled, bool notifies) const;

    ChannelId channel{};
};
