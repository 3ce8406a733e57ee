#pragma once

#include "ui/navigation/Content.h"
#include "ui/navigation/GenericPanelManager.h"

/// A page that the navigation opens. Features derive theirs from it; `NavigationManager::AddPage` makes
/// them.
class ContentPage : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    CONTROL(LocalizationText, title)
    WIDGET(icon)
    WIDGET(backdrop)
    Q_PROPERTY(GenericPanelManager *panels READ Panels CONSTANT)
    Q_PROPERTY(bool showsSidePanel MEMBER ShowSidePanel CONSTANT)

public:
    /// False: the page takes the whole window.
    bool ShowNavigationPanelAndHeader = true;
    /// False: the page takes the place of the inventory beside it as well.
    bool ShowSidePanel = true;

    ContentPage(Screen *parent, Content contentType);

    Content ContentType() const { return contentType; }

    /// The tabs inside the page. Without any, no strip is shown.
    GenericPanelManager *Panels() { return &panels; }

private:
    const Content contentType;
    GenericPanelManager panels{this};
};
