#pragma once

#include "ui/navigation/Content.h"
#include "ui/navigation/GenericPanelManager.h"

/// The base class of the pages that the navigation opens. `NavigationManager::AddPage` creates them.
class ContentPage : public ViewModel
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
    /// If false, the page fills the whole window.
    bool ShowNavigationPanelAndHeader = true;
    /// If false, the page also covers the side panel with the inventory.
    bool ShowSidePanel = true;

    ContentPage(ViewModel *parent, Content contentType);

    Content ContentType() const { return contentType; }

    /// The tabs inside the page. If there are none, the tab strip is hidden.
    GenericPanelManager *Panels() { return &panels; }

private:
    const Content contentType;
    GenericPanelManager panels{this};
};
