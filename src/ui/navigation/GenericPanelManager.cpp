#include "ui/navigation/GenericPanelManager.h"

namespace
{
template<class List, class Test>
int IndexOf(const List &list, Test test)
{
    int index = 0;
    for (auto &entry : list) {
        if (test(entry))
            return index;
        ++index;
    }
    return -1;
}
} // namespace

PanelTab::PanelTab(ViewModel *parent, std::string_view nameKey) : ViewModel(parent)
{
    name.SetKeyRuntime(nameKey);
    name.UpdateLocalization();
}

void GenericPanelManager::SetupRuntimeContent(const std::vector<Tab> &content, bool selectFirst)
{
    ResetRuntimeContent();
    for (const auto &[nameKey, panel] : content) {
        const int index = GetTabCount();
        tabs.Add(nameKey).button.SetOnSelectAction([this, index](auto &) {
            Show(index);
            OnTabSelected(index);
        });
        panels.push_back(panel);
        panel->SetActive(false);
    }
    Q_EMIT tabCountChanged();
    if (selectFirst)
        SelectPanel(0);
}

void GenericPanelManager::ResetRuntimeContent()
{
    tabs.Clear();
    panels.clear();
    shownPanel = nullptr;
    Q_EMIT tabCountChanged();
}

void GenericPanelManager::SelectPanel(int index)
{
    if (index < 0 || index >= GetTabCount())
        return;
    Show(index); // needed if the button does not react to Select()
    tabs[size_t(index)].button.Select();
}

void GenericPanelManager::Show(int index)
{
    for (int i = 0; i < GetTabCount(); ++i)
        if (i != index)
            tabs[size_t(i)].button.Deselect();
    shownPanel = panels[size_t(index)];
    for (auto *panel : panels)
        if (panel != shownPanel)
            panel->SetActive(false);
    shownPanel->SetActive(true);
}

int GenericPanelManager::GetIndexOfActivePanel() const
{
    return IndexOf(panels, [](const ViewModel *panel) { return panel->IsActive(); });
}

int GenericPanelManager::GetIndexOfActiveTab() const
{
    return IndexOf(tabs, [](const PanelTab &tab) { return tab.button.IsSelected(); });
}

int GenericPanelManager::GetButtonIndex(const GenericHoverEdgeButton &button) const
{
    return IndexOf(tabs, [&](const PanelTab &tab) { return &tab.button == &button; });
}

int GenericPanelManager::GetTabIndex(const ViewModel &panel) const
{
    return IndexOf(panels, [&](const ViewModel *other) { return other == &panel; });
}
