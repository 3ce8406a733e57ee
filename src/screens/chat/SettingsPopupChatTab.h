#pragma once

#include "screens/chat/ChannelSettingsEntry.h"
#include "screens/settings/ISettingsPopupTab.h"
#include "ui/Rows.h"

/// The settings tab for the chat channels and the profanity filter.
class SettingsPopupChatTab : public ISettingsPopupTab
{
    VIEW_MODEL(SettingsPopupChatTab)
    CONTROL(Toggle, profanityFilter)
    ROWS(ChannelSettingsEntry, channels)

public:
    explicit SettingsPopupChatTab(ViewModel *parent);

private:
    void Refresh();
};
