#pragma once

#include "screens/settings/ISettingsPopupTab.h"
#include "ui/widgets/Toggle.h"

/// The settings for popups that open automatically after a fight.
class SettingsPopupPopupsTab : public ISettingsPopupTab
{
    VIEW_MODEL(SettingsPopupPopupsTab)
    CONTROL(Toggle, bossLootPopup)
    CONTROL(Toggle, clanBossLootPopup)

public:
    explicit SettingsPopupPopupsTab(ViewModel *parent);

    void Setup() override;
};
