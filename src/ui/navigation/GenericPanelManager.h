#pragma once

#include "ui/Rows.h"
#include "ui/text/LocalizationText.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// One tab of a GenericPanelManager.
class PanelTab : public ViewModel
{
    VIEW_MODEL(PanelTab)
    CONTROL(GenericHoverEdgeButton, button)
    CONTROL(LocalizationText, name)

public:
    PanelTab(ViewModel *parent, std::string_view nameKey);
};

/// Manages the panels of a page or popup, with a strip of tabs. Each tab shows one panel and hides the
/// others. The panels are owned by the page or popup.
class GenericPanelManager : public ViewModel
{
    VIEW_MODEL(GenericPanelManager)
    ROWS(PanelTab, tabs)
    Q_PROPERTY(int tabCount READ GetTabCount NOTIFY tabCountChanged)

public:
    struct Tab {
        std::string NameKey; ///< text key, or the name itself
        ViewModel *Panel;
    };

    /// Raised after the tab was selected and its panel shown.
    Event<int> OnTabSelected;

    explicit GenericPanelManager(ViewModel *parent) : ViewModel(parent) {}

    /// Sets the content: replaces all tabs. Several tabs may use the same panel.
    void SetupRuntimeContent(const std::vector<Tab> &content, bool selectFirst = true);
    /// Clears the content: removes all tabs. Call it before their panels are destroyed.
    void ResetRuntimeContent();

    /// Selects a tab and shows its panel. Does nothing if there is no tab with this index.
    void SelectPanel(int index);

    /// Returns the index of the selected tab, or -1 if there is none.
    int GetIndexOfActiveTab() const;
    /// Returns the index of the first tab that shows this panel, or -1.
    int GetTabIndex(const ViewModel &panel) const;

    ViewModel &GetPanelByIndex(int index) const { return *panels.at(size_t(index)); }
    int GetTabCount() const { return int(tabs.Size()); }

    // The following functions are currently unused. A GenericHoverEdgeButton is the button of a tab.
    bool AnyPanelIsActive() const { return GetIndexOfActiveTab() >= 0; }
    int GetButtonIndex(const GenericHoverEdgeButton &button) const;
    int GetIndexOfActivePanel() const;
    /// Whether the tab's panel is the selected one, even if the whole page is hidden.
    bool PanelByIndexIsActive(int index) const { return &GetPanelByIndex(index) == shownPanel; }

Q_SIGNALS:
    void tabCountChanged();

private:
    void Show(int index);

    std::vector<ViewModel *> panels;
    ViewModel *shownPanel = nullptr;
};
