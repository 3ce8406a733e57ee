#pragma once

#include <vector>

#include "data/Enums.h"
#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

struct Item;

/// The vault of the player's clan: sends requests and applies the changes that members make. Nothing changes
/// until the server has confirmed it to all members.
class ClanVault : public SceneSingleton<ClanVault>
{
public:
    /// Raised when the contents have changed or have arrived from the server.
    static inline Event<> OnVaultUpdated;

    ClanVault();

    /// Requests the items in the vault. Call it before showing or counting them, because the login data
    /// contains only the vault's gold. Sent only once per clan; `OnVaultUpdated` is raised when the items
    /// arrive.
    void RequestItems() const;

    /// Whether the player can put this amount into the vault. Shows an error if the vault is full or the item
    /// may not be given away.
    static bool CanAddItem(const Item &item, int amount);
    /// Sends the request. Check `CanAddItem` first.
    static void AddItem(const Item &item, int amount);
    /// Sends the request. Shows an error if the player has no access to the vault or no space in the
    /// inventory.
    static void TryWithdrawItem(const Item &item, int amount);
    /// Throws before any change if the category of an item is not listed.
    static void Sort(const std::vector<ItemCategory> &orderedCategories);

private:
    static void OnItemAdded(const SendItemToGuildMessage &message);
    static void OnItemWithdrawn(const WithdrawItemFromGuildMessage &message);

    bool itemsAreKnown = false;
};
