/*
 * Creates all settings tabs once, then decides on each opening which of them to offer and which to
 * select. `Setup` has `SetupTabs` fill `offered` and the tab strip, selects a panel and lets the
 * offered tabs load their saved values. An index in the strip is also used as an index in
 * `offered`, so the two have to be filled together and in the same order.
 */
#include "screens/settings/SettingsPopup.h"

#include "base/Enum.h"
#include "screens/chat/SettingsPopupBlocksTab.h"
#include "screens/chat/SettingsPopupChatTab.h"
#include "screens/settings/SettingsPopupAudioTab.h"
#include "screens/settings/SettingsPopupGeneralTab.h"
#include "screens/settings/SettingsPopupInfoTab.h"
#include "screens/settings/SettingsPopupNotificationsTab.h"
#include "screens/settings/SettingsPopupPopupsTab.h"

ENUM_MEMBERS(SettingsTab, General, Chat, Notifications, Audio, Info, Blocks, Popups)

namespace
{
std::string NameKeyOf(SettingsTab tab)
{
    switch (tab) {
    case SettingsTab::General:
        return "settings_general";
    case SettingsTab::Chat:
        return "chat";
    case SettingsTab::Notifications:
        return "notifications";
    case SettingsTab::Audio:
        return "audio";
    case SettingsTab::Info:
        return "information";
    case SettingsTab::Blocks:
        return "blocked_players";
    case SettingsTab::Popups:
        return "popups";
    }
    return {};
}
} // namespace

SettingsPopup::SettingsPopup()
{
    panels.Add<SettingsPopupGeneralTab>();
    panels.Add<SettingsPopupChatTab>();
    panels.Add<SettingsPopupNotificationsTab>();
    panels.Add<SettingsPopupAudioTab>();
    panels.Add<SettingsPopupInfoTab>();
    panels.Add<SettingsPopupBlocksTab>();
    panels.Add<SettingsPopupPopupsTab>();
}

void SettingsPopup::Setup()
{
    // The index belongs to the strip of the previous opening, so it is translated into a tab
    // before `SetupTabs` rebuilds the list. Passing on the tab instead of the index keeps the
    // choice right if a different set of tabs is offered this time.
    const int open = tabs.GetIndexOfActiveTab();
    Setup(open < 0 ? SettingsTab::General : offered[size_t(open)]->Tab);
}

void SettingsPopup::Setup(SettingsTab startingTab)
{
    Log::Info("Starting tab: " + EnumName(startingTab) + " - " + std::to_string(int(startingTab)));
    SetupTabs();
    const auto *requestedTab = ISettingsPopupTab::IsInGame() ? GetTab(startingTab) : nullptr;
    // Index 0 exists in every state, because the general tab does not require a connection and is
    // therefore always offered.
    const int index = requestedTab ? tabs.GetTabIndex(*requestedTab) : 0;
    Log::Info("Got tab: " + EnumName(offered[size_t(index)]->Tab));
    Log::Info("Tab index: " + std::to_string(index));
    tabs.SelectPanel(index);
    for (auto *tab : offered)
        tab->Setup();
    Show();
}

void SettingsPopup::SetupTabs()
{
    const bool inGame = ISettingsPopupTab::IsInGame();
    offered.clear();
    std::vector<GenericPanelManager::Tab> strip;
    for (ISettingsPopupTab &panel : panels) {
        // Comes before the check, so that a tab which is left out this time does not stay active
        // from an earlier opening.
        panel.SetActive(false);
        if (panel.RequireConnection && !inGame)
            continue;
        offered.push_back(&panel);
        strip.push_back({NameKeyOf(panel.Tab), &panel});
    }
    tabs.SetupRuntimeContent(strip, false);
}

ISettingsPopupTab *SettingsPopup::GetTab(SettingsTab tab) const
{
    const auto found = std::ranges::find(offered, tab, &ISettingsPopupTab::Tab);
    return found == offered.end() ? nullptr : *found;
}

void SettingsPopup::ResetState()
{
    // Goes through all panels instead of `offered`, so that tabs which are not offered at the
    // moment are reset as well.
    for (ISettingsPopupTab &panel : panels)
        if (auto *state = dynamic_cast<IResetPopupStateOnLogout *>(&panel))
            state->ResetState();
}
