#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"
#include "ui/widgets/Toggle.h"

/// The two settings of a chat channel. They can only be changed while connected to the chat server, which
/// stores them.
class ChannelSettingsEntry : public Screen
{
    SCREEN(ChannelSettingsEntry)
    WIDGET(name)
    CONTROL(Toggle, enabled)
    CONTROL(Toggle, notifications)

public:
    explicit ChannelSettingsEntry(Screen *parent);

    void Setup(ChannelId channel);

private:
    bool Store(bool isEnabled, bool notifies) const;

    ChannelId channel{};
};
