#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/Subscriptions.h"

/// What a loadout is to become.
struct LoadoutSave {
    int Index = 0;
    std::vector<int> ItemIds;
    std::string Name;
};

/// The player's loadouts, as far as the client knows them: their names. What is in them is asked for when
/// somebody wants to see it.
class PlayerLoadouts
{
public:
    /// The server has taken a save over.
    static inline Event<const LoadoutSave &> OnSaved;

    /// By index. Empty until the server has sent them; from then on all have one.
    std::vector<std::string> LoadoutNames;

    PlayerLoadouts();

    static int GetUnlockedLoadouts();
    /// What a loadout without a name is called.
    static std::string GetDefaultName(int index);

    /// Replaces all names. An empty list leaves the known ones as they are.
    void SetNames(const std::vector<std::string> &names);

    /// Sends it behind the loading popup. While an earlier save is unanswered it only waits for that one.
    static void Save(const LoadoutSave &save);
    /// The server has taken over the save that it answers.
    void OnSaveSucceeded();

    /// Tells the player which items of a loadout he no longer has.
    static void ShowLostItems(const std::vector<int> &itemIds);

private:
    void FillIn();

    std::vector<std::string> ownNames; ///< empty where the player has given none
    Subscriptions subscriptions;
};
