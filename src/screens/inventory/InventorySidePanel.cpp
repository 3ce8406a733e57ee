#include "screens/inventory/InventorySidePanel.h"

#include "ui/navigation/NavigationManager.h"

InventorySidePanel::InventorySidePanel(ViewModel *parent) : ViewModel(parent)
{
    // Hides the grid while a page covers the side panel, so that it is not updated.
    WhileActive(NavigationManager::OnTabChanged, [this] {
        const auto *page = NavigationManager::Instance().ActivePage();
        grid.SetActive(!page || page->ShowSidePanel);
    });
}
