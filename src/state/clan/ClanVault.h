#pragma once

#include <vector>

#include "data/Enums.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

struct Item;

/// The vault of the player's clan, which stores items for all members. Sends requests and applies the changes
/// of all members. Nothing changes until the server has confirmed a request.
class ClanVault : public SceneSingleton<ClanVault>
{
public:
    /// Raised when the vault's items have changed or have arrived from the server.
    static inline Event<> OnVaultUpdated;

    ClanVault();

    /// Requests the items in the vault, once per clan. `OnVaultUpdated` is raised when they arrive. Call it
    /// before showing or counting the items, because the login data contains only the vault's gold.
    void RequestItems() const;

    /// Whether the player can put this amount into the vault. Shows an error if the vault is full or the item
    /// cannot be given away.
    static bool CanAddItem(const Item &item, int amount);
    /// Sends the request without any check. Call `CanAddItem` first.
    static void AddItem(const Item &item, int amount);
    /// Requests the item from the vault. Shows an error if the player has no access to the vault or no space
    /// in the inventory.
    static void TryWithdrawItem(const Item &item, int amount);
    /// Sorts the vault's items in the order of their categories. Throws, and changes nothing, if the category
    /// of an item is not listed.
    static void Sort(const std::vector<ItemCategory> &orderedCategories);

private:
    static void OnItemAdded(const SendItemToGuildMessage &message);
    static void OnItemWithdrawn(const WithdrawItemFromGuildMessage &message);

    bool itemsAreKnown = false;
};
