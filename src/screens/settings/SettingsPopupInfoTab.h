#pragma once

#include "screens/settings/ISettingsPopupTab.h"

/// Links to the game's communities, and to the user agreement.
class SettingsPopupInfoTab : public ISettingsPopupTab
{
    VIEW_MODEL(SettingsPopupInfoTab)
    WIDGET(community) ///< Heading of the links below.
    WIDGET(discord)
    WIDGET(reddit)
    WIDGET(twitter)
    WIDGET(instagram)
    WIDGET(facebook)
    WIDGET(agreement)
    WIDGET(dataDeletion)
    WIDGET(signInFirst) ///< Explains why the button beside it is disabled.

public:
    explicit SettingsPopupInfoTab(ViewModel *parent);

    void Setup() override;
    void OnClickDeleteDataButton();
};
