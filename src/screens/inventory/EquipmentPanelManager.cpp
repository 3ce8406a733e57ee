#include "screens/inventory/EquipmentPanelManager.h"

void EquipmentPanelManager::AddTab(EquipmentTab type, std::string_view nameKey, ViewModel &panel)
{
    types.push_back(type);
    content.push_back({std::string(nameKey), &panel});
    SetupRuntimeContent(content);
}

void EquipmentPanelManager::OpenTabByType(EquipmentTab type)
{
    const auto found = std::ranges::find(types, type);
    if (found != types.end())
        return SelectPanel(int(found - types.begin()));
    Log::Error("Panel not found for type: " + std::to_string(int(type)));
    ClearHighlight();
}

void EquipmentPanelManager::ClearHighlight()
{
    for (PanelTab &tab : tabs)
        tab.button.Deselect();
    for (const auto &tab : content)
        tab.Panel->SetActive(false);
}
