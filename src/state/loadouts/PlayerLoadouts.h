#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/Subscriptions.h"

struct Item;

/// What a loadout is to become.
struct LoadoutSave {
    int Index = 0;
    std::vector<int> ItemIds;
    std::string Name;
};

/// The player's loadouts, as far as the client knows them: their names, and the save that is on its way.
/// What is in them is asked for when somebody wants to see it.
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

    /// Sends it behind the loading popup. While an earlier save is unanswered it only waits for that one:
    /// the answers do not say what they confirm.
    void Save(LoadoutSave save);

    /// Tells the player which items of a loadout he no longer has.
    static void ShowLostItems(const std::vector<const Item *> &items);

private:
    void OnSaveSucceeded();
    void FillIn();

    std::vector<std::string> ownNames; ///< empty where the player has given none
    std::optional<LoadoutSave> onItsWay;
    double awaitedUntil = 0;
    Subscriptions subscriptions;
};
