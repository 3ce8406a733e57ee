#pragma once

#include "screens/settings/ISettingsPopupTab.h"

/// Says that the game has no sound.
class SettingsPopupAudioTab : public ISettingsPopupTab
{
    VIEW_MODEL(SettingsPopupAudioTab)

public:
    explicit SettingsPopupAudioTab(ViewModel *parent) : ISettingsPopupTab(parent, SettingsTab::Audio) {}
};
