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

/// The names of the player's loadouts. Their items are requested from the server only when the player opens a
/// loadout.
class PlayerLoadouts
{
public:
    /// Raised when the server has confirmed that a loadout was saved.
    static inline Event<const LoadoutSave &> OnSaved;

    /// The name for each index. Empty until the server has sent the names; then every loadout has one.
    std::vector<std::string> LoadoutNames;

    PlayerLoadouts();

    static int GetUnlockedLoadouts();
    /// The name of a loadout that the player has not named.
    static std::string GetDefaultName(int index);

    /// Replaces all names. An empty list changes nothing if names are already known.
    void SetNames(const std::vector<std::string> &names);

    /// Sends the request and shows the loading popup until the server responds. If another save is still
    /// unanswered, waits for that one and ignores the new one.
    static void Save(const LoadoutSave &save);
    /// Applies the save that the server has just confirmed.
    void OnSaveSucceeded();

    /// Shows which items of a loadout the player no longer has.
    static void ShowLostItems(const std::vector<int> &itemIds);

private:
    void UpdateLoadoutNames();

    std::vector<std::string> ownNames; ///< Empty for loadouts that the player has not named.
    Subscriptions subscriptions;
};
