#include "screens/inventory/InventorySidePanel.h"

#include "ui/navigation/NavigationManager.h"

InventorySidePanel::InventorySidePanel(Screen *parent) : Screen(parent)
{
    // It rests while a page takes its place.
    WhileActive(NavigationManager::OnTabChanged, [this] {
        const auto *page = NavigationManager::Instance().ActivePage();
        grid.SetActive(!page || page->ShowSidePanel);
    });
}
