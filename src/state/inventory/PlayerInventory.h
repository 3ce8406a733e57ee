#pragma once

#include "base/Event.h"
#include "session/MessageHandlers.h"
#include "state/inventory/PredictedBelongings.h"

struct LoginDataMessage;

/// The player's items and gold. `AddItem` and `RemoveItem` also accept gold as an item, but gold takes no
/// slot.
class PlayerInventory
{
public:
    /// Raised when items or gold were added. Passes the item, the amount, and whether to animate the gain.
    static inline Event<const Item &, std::int64_t, bool> OnItemReceived;
    /// Raised when items were removed, but not for gold. Passes the item and the amount.
    static inline Event<const Item &, std::int64_t> OnItemRemoved;
    /// Raised after each change of items or gold. Not raised when items are sorted or slots are unlocked.
    static inline Event<> OnInventoryUpdated;
    /// Raised when two slots were swapped. Passes the previous items of the first and the second slot.
    /// `nullptr` means that the slot was empty.
    static inline Event<const Item *, const Item *> OnItemSlotsSwapped;
    static inline Event<const Item &> OnNewItemAddedToInventory;
    static inline Event<> OnInventoryAutoSorted;

    /// Loads the items and gold from the login data, and adds the results of offline progress.
    void Setup(const LoginDataMessage &snapshot);
    bool IsInitialized() const { return initialized; }

    // Slots
    const ItemSlots &Slots() const { return Prediction.Current().Inventory; }
    /// The number of slots, including locked ones.
    static int GetSlotCount();
    InventoryItem GetSlot(int slot) const { return Slots().At(slot, GetUnlockedInventorySpace()); }
    static int GetUnlockedInventorySpace();
    /// The number of free slots. Can be negative, because the server can put items into locked slots.
    int GetFreeInventorySpace() const { return GetUnlockedInventorySpace() - GetTakenSlotCountCached(); }
    int GetTakenSlotCountCached() const { return Slots().OccupiedSlotCount(); }
    bool IsFull() const { return Slots().IsFull(GetUnlockedInventorySpace()); }

    // Items and gold
    std::int64_t Gold() const { return Prediction.Current().Gold; }
    /// `ContainsItem`, `GetItemSlot` and `GetInventoryItems` ignore gold.
    bool ContainsItem(int itemId) const { return Slots().Contains(itemId); }
    bool ContainsItem(const Item &item) const { return ContainsItem(item.ItemId); }
    /// The index of the item's slot. -1 if the inventory does not contain the item.
    int GetItemSlot(const Item &item) const { return Slots().SlotOf(item.ItemId); }
    std::vector<const Item *> GetInventoryItems() const { return Slots().Items(); }
    /// The amount of exactly this item, without its enchanted and cosmetic variants.
    std::int64_t GetItemAmount(int itemId) const { return Prediction.Current().AmountOf(itemId); }
    /// The amount of the item, optionally with its variants. Of several cosmetic variants, only the first one
    /// in the inventory is counted.
    std::int64_t GetItemAmount(const Item &item, bool includeEnchantedVariants = false,
                               bool includeCosmeticVariants = false) const;
    bool HasEnoughOfItem(const Item &item, std::int64_t amount, bool acceptEnchantedVariant = false,
                         bool acceptCosmeticVariant = false) const;
    bool HasEnoughOfItemOrItsCosmeticVariant(const Item &item, std::int64_t amount,
                                             bool acceptEnchantedVariant) const;

    std::optional<ConsumableBoost> TryGetBoostFromInventoryConsumable(Skill skill) const
    {
        return ConsumableBoost::Find(Slots(), skill);
    }

    /// The id of the first cosmetic variant of which the player has at least `requiredAmount`. `std::nullopt`
    /// if there is none.
    std::optional<int> TryToGetCosmeticVariant(int itemId, int requiredAmount) const;

    // Changes to the inventory. If a stack does not fit completely, nothing of it is added.
    bool CanAddItem(const Item &item, std::int64_t amount, bool showFailureReasonPopup = false) const;
    /// Adds items that the player has received. Returns false if they do not fit.
    bool AddItem(const Item &item, std::int64_t amount, bool animate);
    void RemoveItem(const Item &item, std::int64_t amount);
    void AddGold(std::int64_t amount, bool animate);
    /// Removes gold. If the player has less than `amount`, the player's gold becomes negative.
    void RemoveGold(std::int64_t amount);
    void ResetGold();
    /// Applies several changes that the server has made, and raises the events afterwards.
    void Apply(const ItemExchange &exchange);
    /// Applies a change that the server has made, and then raises the events for `change`. The function
    /// `makeChange` makes this change to the player's items. If it returns false, no event is raised.
    bool ApplyChange(const ItemChange &change, const std::function<bool(Belongings &)> &makeChange,
                     bool animate = true);
    void TriggerInventoryUpdate();

    /// The items, gold and loot bag, with client-side prediction. Use it for actions that the server does not
    /// confirm, such as eating.
    PredictedBelongings Prediction{[this](const ItemChange &change) { RaiseEvents(change, true); }};

    // Handlers for the server's messages
    void HandleItemSlotSwap(int fromSlot, int toSlot);
    void AutoSortInventory(const std::vector<ItemCategory> &orderedCategories);

    // These functions are currently unused.
    bool CanAddItems(const std::vector<const Item *> &items) const;
    bool ContainsAnyOfItems(const std::vector<int> &itemIds) const;
    std::vector<const Item *> GetOwnedCosmeticVariantsOfItem(const Item &item) const;
    std::optional<int> TryToGetEnchantedCosmeticVariant(int itemId, int requiredAmount) const;
    std::optional<int> TryToGetEnchantedVariant(int itemId, int requiredAmount) const;
    int UpdateCount() const { return updateCount; }

private:
    void LoadStacks(const std::string &inventoryJson);
    void LoadGold(std::int64_t amount);
    void RaiseEvents(const ItemChange &change, bool animate);
    void RaiseGoldEvents(std::int64_t amount, bool animate);
    void RaiseItemEvents(const Item &item, std::int64_t amount, bool animate);
    void RaiseUpdateEvent();

    bool isUpdateDue = false;
    /// Raises `OnInventoryUpdated` after each server message. Must be declared after `Prediction`, which has
    /// to update the items first.
    Subscription updateAfterMessage =
        MessageHandlers::OnHandlerFinished.Subscribe([this] { RaiseUpdateEvent(); });
    int updateCount = 0;
    bool initialized = false;
};
