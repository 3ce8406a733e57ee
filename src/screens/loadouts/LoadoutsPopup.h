#pragma once

#include "data/inventory/WornItems.h"
#include "screens/inventory/EquipmentFigure.h"
#include "screens/loadouts/LoadoutDropdown.h"
#include "screens/loadouts/WearableTile.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

struct LoadoutSave;
struct SendLoadoutMessage;

/// Where the player composes, names, saves and puts on his loadouts. He changes a copy of one at a time. It
/// becomes the loadout when the server has taken it over, and nothing is worn meanwhile.
class LoadoutsPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(LoadoutsPopup)
    CONTROL(LoadoutDropdown, dropdown)
    CONTROL(TextField, name)
    CHILD(EquipmentFigure, figure, false)
    ROWS(WearableTile, items) ///< all that he carries or wears and could wear
    WIDGET(save)
    WIDGET(discard)
    WIDGET(equip)
    WIDGET(useWorn)
    WIDGET(configure)

public:
    LoadoutsPopup();

    void Setup();
    /// Asks first when something would be lost.
    void Hide() override;
    /// A message comes on top, and the player goes on with his changes afterwards.
    void OnReplaced() override {}
    void ResetState() override;

    bool UnsavedChangesExistInCurrentLoadout() const;

private:
    void BeginAnew();
    void OnNewLoadoutReceived(const SendLoadoutMessage &message);
    void OnLoadoutSaveSuccessful(const LoadoutSave &save);
    void OnDropdownItemClicked(int index);
    void Request(int index);

    void Put(const Item &item);
    void TakeOut(const UIEquipmentSlot &place);
    void ReplaceWithWornItems();
    void Change(WornItems changed);

    void OnSaveButtonPressed();
    void OnDiscardButtonPressed();
    void EquipCurrentLoadout();

    const std::string &SavedName() const;
    void FollowItems();
    void ShowItems();
    void Refresh();

    int activeIndex = 0;
    bool isLoaded = false;      ///< until then only closing works
    bool awaitsLoadout = false; ///< which may replace what is edited
    WornItems saved;
    WornItems edited;
};
