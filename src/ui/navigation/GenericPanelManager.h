#pragma once

#include "ui/Rows.h"
#include "ui/text/LocalizationText.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// One tab of a strip.
class PanelTab : public Screen
{
    SCREEN(PanelTab)
    CONTROL(GenericHoverEdgeButton, button)
    CONTROL(LocalizationText, name)

public:
    PanelTab(Screen *parent, std::string_view nameKey);
};

/// A strip of tabs inside a page or popup, each of which shows one panel of it. The panels belong to
/// that page; the strip switches them on and off.
class GenericPanelManager : public Screen
{
    SCREEN(GenericPanelManager)
    ROWS(PanelTab, tabs)
    Q_PROPERTY(int tabCount READ GetTabCount NOTIFY tabCountChanged)

public:
    struct Tab {
        std::string NameKey; ///< or the name itself, where it is no key
        Screen *Panel;
    };

    /// Raised last: by then the tab is the only selected one and its panel the only one shown.
    Event<int> OnTabSelected;

    explicit GenericPanelManager(Screen *parent) : Screen(parent) {}

    /// Replaces all tabs. Two of them may share a panel.
    void SetupRuntimeContent(const std::vector<Tab> &content, bool selectFirst = true);
    /// Forgets all tabs. Do this before their panels go.
    void ResetRuntimeContent();

    /// Does nothing when there is no such tab.
    void SelectPanel(int index);

    // Each of these is -1 when there is none.
    int GetIndexOfActiveTab() const;
    int GetPanelIndex(const Screen &panel) const;

    Screen &GetPanelByIndex(int index) const { return *panels.at(size_t(index)); }
    int GetTabCount() const { return int(tabs.Size()); }

    // Without a caller in the game.
    bool AnyPanelIsActive() const { return GetIndexOfActiveTab() >= 0; }
    int GetButtonIndex(const GenericHoverEdgeButton &button) const;
    int GetIndexOfActivePanel() const;
    /// Whether the tab's panel is the one shown, also while the whole page is hidden.
    bool PanelByIndexIsActive(int index) const { return &GetPanelByIndex(index) == shown; }

Q_SIGNALS:
    void tabCountChanged();

private:
    void Show(int index);

    std::vector<Screen *> panels;
    Screen *shown = nullptr;
};
