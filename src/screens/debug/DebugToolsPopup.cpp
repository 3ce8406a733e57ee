/*
 * Presents the developer panels as tabs and adapts them to whether player data exists. Each time
 * it is shown, it rebuilds the tabs if that state has changed and refills the panels that depend
 * on the player.
 */
#include "screens/debug/DebugToolsPopup.h"

#include "state/player/PlayerData.h"

DebugToolsPopup::DebugToolsPopup()
{
    for (auto *panel : ChildViewModels())
        panel->SetActive(panel == &tabs);
}

void DebugToolsPopup::OnShown()
{
    // Stores the new state and returns the old one, to notice a login or logout since the last
    // time.
    const bool hadPlayer = std::exchange(hasPlayer, PlayerData::LoginDataInitialized);
    if (tabs.GetTabCount() == 0 || hadPlayer != hasPlayer)
        ShowTabs();
    if (hasPlayer)
        Start(SetupPanels());
}

void DebugToolsPopup::ShowTabs()
{
    std::vector<GenericPanelManager::Tab> content{{"debug_log", &logs},        {"debug_items", &items},
                                                  {"debug_skills", &skills},   {"debug_upgrades", &upgrades},
                                                  {"debug_account", &account}, {"debug_quests", &quests}};
    // Covers all panels before the list is shortened, so that none stays active without a tab.
    for (const auto &tab : content)
        tab.Panel->SetActive(false);
    // Keeps only the first tab, so the log has to remain first in the list.
    if (!hasPlayer)
        content.resize(1);
    tabs.SetupRuntimeContent(content);
}

/// Fills the panels one second after the popup is shown. Starts again if the popup is closed and reopened.
Routine<> DebugToolsPopup::SetupPanels()
{
    skills.skills.Clear();
    upgrades.upgrades.Clear();
    co_await Clock::Seconds(1);
    skills.Setup();
    upgrades.Setup();
}
