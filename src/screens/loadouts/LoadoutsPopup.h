#pragma once

#include "data/inventory/WornItems.h"
#include "screens/inventory/EquipmentFigure.h"
#include "screens/loadouts/LoadoutDropdown.h"
#include "screens/loadouts/WearableTile.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

struct LoadoutSave;
struct SendLoadoutMessage;

/// The editor for loadouts. The player edits a copy of one loadout at a time; saving sends it to the server.
/// Editing does not change the equipped items.
class LoadoutsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(LoadoutsPopup)
    CONTROL(LoadoutDropdown, dropdown)
    CONTROL(TextField, name)
    CHILD(EquipmentFigure, figure, false)
    ROWS(WearableTile, items) ///< All items in the inventory and equipment that can be part of a loadout.
    WIDGET(save)
    WIDGET(discard)
    WIDGET(equip)
    WIDGET(useEquipped)
    WIDGET(configure)

public:
    LoadoutsPopup();

    void Setup();
    /// Asks for confirmation if there are unsaved changes.
    void Hide() override;
    /// Stays open below a message, so that unsaved changes are not lost.
    void OnReplaced() override {}
    void ResetState() override;

    bool UnsavedChangesExistInCurrentLoadout() const;

private:
    void ResetEditor();
    void OnNewLoadoutReceived(const SendLoadoutMessage &message);
    void OnLoadoutSaveSuccessful(const LoadoutSave &save);
    void OnDropdownItemClicked(int index);
    void Request(int index);

    void AddItem(const Item &item);
    void RemoveItem(const UIEquipmentSlot &slotTile);
    void ReplaceWithEquippedItems();
    void Change(WornItems changed);

    void OnSaveButtonPressed();
    void OnDiscardButtonPressed();
    void EquipCurrentLoadout();

    const std::string &SavedName() const;
    void ShowItems();
    void Refresh();

    int activeIndex = 0;
    bool isLoaded = false;      ///< Until a loadout has arrived, the player can only close the popup.
    bool awaitsLoadout = false; ///< True while a response is expected that replaces the edited loadout.
    WornItems saved;
    WornItems edited;
};
