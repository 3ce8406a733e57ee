#pragma once

#include "screens/settings/ISettingsPopupTab.h"

/// Says that the game has no sound yet.
class SettingsPopupAudioTab : public ISettingsPopupTab
{
    SCREEN(SettingsPopupAudioTab)

public:
    explicit SettingsPopupAudioTab(Screen *above) : ISettingsPopupTab(above, SettingsTab::Audio) {}
};
