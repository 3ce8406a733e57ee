#pragma once

#include "screens/chat/ChannelSettingsEntry.h"
#include "screens/settings/ISettingsPopupTab.h"
#include "ui/Rows.h"

/// What the player wants to read in the chat.
class SettingsPopupChatTab : public ISettingsPopupTab
{
    SCREEN(SettingsPopupChatTab)
    CONTROL(Toggle, profanityFilter)
    ROWS(ChannelSettingsEntry, channels)

public:
    explicit SettingsPopupChatTab(Screen *parent);

private:
    void Refresh();
};
