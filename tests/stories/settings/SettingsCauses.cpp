/*
 * Declares causes for four tabs of the settings popup; each signs in as Ann and opens
 * SettingsPopup directly at its tab, without the clicks a player would need to get there.
 */
#include "screens/settings/SettingsPopup.h"
#include "tests/stories/Cause.h"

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

CAUSE(SettingsStory, SettingsPopupGeneralTab, SettingsPopup)
{
    OpenAt(SettingsTab::General);
}

CAUSE(SettingsStory, SettingsPopupNotificationsTab, GameNotificationSettingEntry)
{
    OpenAt(SettingsTab::Notifications);
}

CAUSE(SettingsStory, SettingsPopupInfoTab)
{
    OpenAt(SettingsTab::Info);
}

CAUSE(SettingsStory, SettingsPopupPopupsTab)
{
    OpenAt(SettingsTab::Popups);
}
