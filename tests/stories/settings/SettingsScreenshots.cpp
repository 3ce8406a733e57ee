/*
 * Sets up the settings popup for pictures of five of its tabs: each body signs in as Ann and opens
 * the popup at one tab, and leaves the capture to the SCREENSHOT macro, since no body takes a
 * picture itself.
 */
#include "screens/settings/SettingsPopup.h"
#include "tests/stories/Screenshot.h"

namespace
{
class SettingsStory : public Story
{
protected:
    void OpenAt(SettingsTab tab)
    {
        Play(AddPlayer("Ann"));
        Popups::Open<SettingsPopup>(tab);
    }
};
} // namespace

SCREENSHOT(SettingsStory, SettingsPopupGeneralTab, SettingsPopup)
{
    OpenAt(SettingsTab::General);
}

SCREENSHOT(SettingsStory, SettingsPopupNotificationsTab, GameNotificationSettingEntry)
{
    OpenAt(SettingsTab::Notifications);
}

SCREENSHOT(SettingsStory, SettingsPopupAudioTab)
{
    OpenAt(SettingsTab::Audio);
}

SCREENSHOT(SettingsStory, SettingsPopupInfoTab)
{
    OpenAt(SettingsTab::Info);
}

SCREENSHOT(SettingsStory, SettingsPopupPopupsTab)
{
    OpenAt(SettingsTab::Popups);
}
