/*
 * Brings the entries in line with the player's loadout names and the number of unlocked loadouts.
 */
#include "screens/loadouts/LoadoutDropdown.h"

#include "data/loadouts/LoadoutRules.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

void LoadoutDropdown::SetupDropdown()
{
    const auto &names = PlayerData::Instance().Loadouts.LoadoutNames;
    const int unlocked = PlayerLoadouts::GetUnlockedLoadouts();
    for (int index = 0; index < LoadoutRules::Count; ++index) {
        // Reuses entries from earlier calls, so a repeated setup adds no duplicates.
        auto &entry = size_t(index) < Size() ? (*this)[size_t(index)] : Add(std::to_string(index), "");
        // Unless the list of names is empty, it must hold a name for each index.
        entry.SetText(names.empty() ? PlayerLoadouts::GetDefaultName(index) : names[size_t(index)]);
        // With 3 unlocked loadouts, indexes 0 to 2 can be chosen and the rest are locked.
        entry.SetInteractable(index < unlocked);
        entry.SetLockedText(LocalizationManager::GetLocalizedValue("locked_buy_from_local_market"));
    }
}
