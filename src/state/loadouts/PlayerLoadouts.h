#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/Subscriptions.h"

/// A request to save a loadout.
struct LoadoutSave {
    int Index = 0;
    std::vector<int> ItemIds;
    std::string Name;
};

/// The names of the player's loadouts, which are saved sets of equipment. The items of a loadout are
/// requested from the server only when the player opens it.
class PlayerLoadouts
{
public:
    /// Raised when the server has confirmed that a loadout was saved.
    static inline Event<const LoadoutSave &> OnSaved;

    /// The name of each loadout, by its index. Empty until the server has sent the names.
    std::vector<std::string> LoadoutNames;

    PlayerLoadouts();

    /// The number of loadouts that the player can use.
    static int GetUnlockedLoadouts();
    /// The name that a loadout has until the player renames it.
    static std::string GetDefaultName(int index);

    /// Replaces all names. Ignores an empty list if names are already known.
    void SetNames(const std::vector<std::string> &names);

    /// Requests to save a loadout, and shows the loading popup until the server responds. Ignored if another
    /// request to save is still unanswered.
    static void Save(const LoadoutSave &save);
    /// Updates the name of the loadout that the server has just saved, and raises `OnSaved`.
    void OnSaveSucceeded();

    /// Shows an error that lists the items of a loadout that the player no longer owns.
    static void ShowLostItems(const std::vector<int> &itemIds);

private:
    void UpdateLoadoutNames();

    std::vector<std::string> customNames; ///< Empty for a loadout with the default name.
    Subscriptions subscriptions;
};
