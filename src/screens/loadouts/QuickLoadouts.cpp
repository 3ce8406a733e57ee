/*
 * Equips a loadout straight from the inventory through a list that opens only when there are names
 * to show. If a click finds no names, it sets `hasRequestedNames` and requests them, and the next
 * loadout message opens the list. Hiding the view clears the flag, so a late reply opens nothing.
 */
#include "screens/loadouts/QuickLoadouts.h"

#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/loadouts/LoadoutsPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"

QuickLoadouts::QuickLoadouts(ViewModel *parent) : ViewModel(parent)
{
    dropdown.OpensOnClick = false;
    WhileActive(dropdown.OnClick, [this] { OnDropdownClicked(); });
    WhileActive(dropdown.OnSelect, InventoryRequests::EquipLoadout);
    WhileActive(NetworkClient::OnLoadoutMessageReceived, [this] {
        // The exchange clears the flag whether or not the list opens, so one click opens the list
        // at most once. Loadout messages that no click here asked for are ignored.
        if (std::exchange(hasRequestedNames, false) &&
            !PopupManager::Instance().PopupIsActive(HardPopup::LoadoutsPopup))
            Open();
    });
    WhileActive(edit.OnClick, [] { Popups::Open<LoadoutsPopup>(); });
    KeepFresh([this] { dropdown.SetText(LocalizationManager::GetLocalizedValue("select_loadout")); });
}

void QuickLoadouts::OnDropdownClicked()
{
    if (dropdown.IsOpen())
        return dropdown.SetOpen(false);
    if (!PlayerData::Instance().Loadouts.LoadoutNames.empty())
        return Open();
    hasRequestedNames = true;
    NetworkClient::SendAndWait(RequestLoadoutMessage{.InitialRequest = true});
}

void QuickLoadouts::Open()
{
    dropdown.SetupDropdown();
    dropdown.SetOpen(true);
}
