#pragma once

#include "ui/ViewModel.h"
#include "ui/navigation/Content.h"
#include "ui/navigation/NavigatonButtonAnimation.h"
#include "ui/text/LocalizationText.h"

/// A button that opens a page. Used by the navigation and by the popup that lists all activities.
class NavigationTab : public ViewModel
{
    VIEW_MODEL(NavigationTab)
    CONTROL(NavigatonButtonAnimation, button)
    CONTROL(LocalizationText, name)
    WIDGET(running) ///< visible while the page's activity is running

public:
    Event<NavigationTab &, Content> OnSelectTab;

    NavigationTab(ViewModel *parent, Content contentType);

    Content ContentType() const { return contentType; }
    /// Whether the tab's page is open.
    bool IsSelected() const { return selected; }
    bool IsDisabled() const { return disabled; }
    bool IsHovered() const { return button.IsHovered(); }

    /// Called when the player clicks the tab. Only raises `OnSelectTab`; its subscriber opens the page and
    /// calls `Activate`.
    void SelectTab() { OnSelectTab(*this, contentType); }

    /// Marks the tab as selected. Returns false if the tab is disabled.
    bool Activate();
    void Deactivate();
    void Disable();
    void Enable();

private:
    const Content contentType;
    bool selected = false;
    bool disabled = false;
    Subscription clicks;
};
