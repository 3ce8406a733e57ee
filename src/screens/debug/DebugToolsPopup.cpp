#include "screens/debug/DebugToolsPopup.h"

DebugToolsPopup::DebugToolsPopup() : BaseHardPopup(HardPopup::DebugToolsPopup)
{
    for (auto *panel : Below())
        panel->SetActive(panel == &tabs);
}

void DebugToolsPopup::OnShown()
{
    if (tabs.GetTabCount() == 0)
        ShowTabs();
    Start(SetupPanels());
}

void DebugToolsPopup::ShowTabs()
{
    tabs.SetupRuntimeContent({{"debug_log", &logs},
                              {"debug_items", &items},
                              {"debug_skills", &skills},
                              {"debug_upgrades", &upgrades},
                              {"debug_account", &account},
                              {"debug_quests", &quests}});
}

/// Anew at each showing. When it is closed within the second, the next one waits anew.
Routine<> DebugToolsPopup::SetupPanels()
{
    skills.skills.Clear();
    upgrades.upgrades.Clear();
    co_await Clock::Seconds(1);
    skills.Setup();
    upgrades.Setup();
}
