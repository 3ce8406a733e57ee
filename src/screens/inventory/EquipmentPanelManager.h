#pragma once

#include "ui/navigation/GenericPanelManager.h"

enum class EquipmentTab { Equipment, Pets };

/// The tabs on the inventory page, for equipment and for pets. The page owns the panels.
class EquipmentPanelManager : public GenericPanelManager
{
public:
    using GenericPanelManager::GenericPanelManager;

    /// Appends a tab. The first tab that is added is open at the start.
    void AddTab(EquipmentTab type, std::string_view nameKey, ViewModel &panel);
    /// Logs an error and closes the open tab if there is no tab of this type.
    void OpenTabByType(EquipmentTab type);

private:
    void ClearHighlight();

    std::vector<EquipmentTab> types;
    std::vector<Tab> content;
};
