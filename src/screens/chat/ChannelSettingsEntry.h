#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"
#include "ui/widgets/Toggle.h"

/// The two switches of one chat channel. They hold only while there is a link to the chat, which keeps them.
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
