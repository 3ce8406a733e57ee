#pragma once

#include "ui/navigation/GenericPanelManager.h"

enum class EquipmentTab { Equipment, Pets };

/// The tabs beside the inventory: what the player wears, and what else belongs there. The panels are the
/// page's.
class EquipmentPanelManager : public GenericPanelManager
{
public:
    using GenericPanelManager::GenericPanelManager;

    /// Tabs stand in the order in which they are added. The first one is opened.
    void AddTab(EquipmentTab type, std::string_view nameKey, Screen &panel);
    /// For a tab that does not exist it logs an error and closes the open one.
    void OpenTabByType(EquipmentTab type);

private:
    void ClearHighlight();

    std::vector<EquipmentTab> types;
    std::vector<Tab> content;
};
