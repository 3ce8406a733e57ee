#pragma once

#include "screens/settings/ISettingsPopupTab.h"

/// Where to read more, and what the player has agreed to.
class SettingsPopupInfoTab : public ISettingsPopupTab
{
    SCREEN(SettingsPopupInfoTab)
    WIDGET(community) ///< the heading of the links below
    WIDGET(discord)
    WIDGET(reddit)
    WIDGET(twitter)
    WIDGET(instagram)
    WIDGET(facebook)
    WIDGET(agreement)
    WIDGET(dataDeletion)
    WIDGET(signInFirst) ///< why the button beside it does nothing

public:
    explicit SettingsPopupInfoTab(Screen *parent);

    void Setup() override;
    void OnClickDeleteDataButton();
};
