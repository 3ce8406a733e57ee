#pragma once

#include <vector>

#include "data/Enums.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

struct Item;

/// The vault of the player's clan: what he asks of it, and what its members put in and take out. Nothing
/// changes until the server has said so to all of them.
class ClanVault : public SceneSingleton<ClanVault>
{
public:
    /// What lies in it has changed, or has become known.
    static inline Event<> OnVaultUpdated;

    ClanVault();

    /// The login tells only its gold: whoever shows or counts its items calls this first. The server is asked
    /// once for each clan, and `OnVaultUpdated` follows.
    void RequestItems() const;

    /// Whether so many of the player's can go into it. Says why not, unless it is about gold or about what he
    /// does not have.
    static bool CanAddItem(const Item &item, int amount);
    /// Ask `CanAddItem` first.
    static void AddItem(const Item &item, int amount);
    /// Says why not when he has no right to it or no room.
    static void TryWithdrawItem(const Item &item, int amount);
    /// Throws, and changes nothing, when the category of an item is not listed.
    static void Sort(const std::vector<ItemCategory> &orderedCategories);

private:
    static void OnItemAdded(const SendItemToGuildMessage &message);
    static void OnItemWithdrawn(const WithdrawItemFromGuildMessage &message);

    bool itemsAreKnown = false;
};
