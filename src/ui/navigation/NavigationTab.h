#pragma once

#include "ui/Screen.h"
#include "ui/navigation/Content.h"
#include "ui/navigation/NavigatonButtonAnimation.h"
#include "ui/text/LocalizationText.h"

/// A button that opens a page: one of the navigation's, or of a popup that offers pages as well.
class NavigationTab : public Screen
{
    SCREEN(NavigationTab)
    CONTROL(NavigatonButtonAnimation, button)
    CONTROL(LocalizationText, name)
    WIDGET(atWork) ///< what its page offers is going on

public:
    Event<NavigationTab &, Content> OnSelectTab;

    NavigationTab(Screen *parent, Content contentType);

    Content ContentType() const { return contentType; }
    /// Its page is the open one.
    bool IsSelected() const { return selected; }
    bool IsDisabled() const { return disabled; }
    bool IsHovered() const { return button.IsHovered(); }

    /// What a press does: asks whoever owns the tab to open its page.
    void SelectTab() { OnSelectTab(*this, contentType); }

    /// Marks it as the open one; a disabled tab refuses.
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
