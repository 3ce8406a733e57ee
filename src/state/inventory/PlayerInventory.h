#pragma once

#include "base/Event.h"
#include "session/MessageHandlers.h"
#include "state/inventory/PredictedBelongings.h"

struct LoginDataMessage;

/// The player's items and gold. `AddItem`, `RemoveItem` and the functions for amounts treat gold as an item,
/// but it takes no slot.
class PlayerInventory
{
public:
    /// Passes the item, its amount, and whether to animate it. Also raised for gold.
    static inline Event<const Item &, std::int64_t, bool> OnItemReceived;
    /// Passes the item and the requested amount. Not raised for gold.
    static inline Event<const Item &, std::int64_t> OnItemRemoved;
    /// Raised after any change except sorting and unlocking slots.
    static inline Event<> OnInventoryUpdated;
    /// Passes the items that were in the first and the second slot before, or `nullptr` for an empty slot.
    static inline Event<const Item *, const Item *> OnItemSlotsSwapped;
    static inline Event<const Item &> OnNewItemAddedToInventory;
    static inline Event<> OnInventoryAutoSorted;

    /// Loads the items and gold from the login data, and applies the offline progress.
    void Setup(const LoginDataMessage &snapshot);
    bool IsInitialized() const { return initialized; }

    // Slots
    const ItemSlots &Slots() const { return Prediction.Now().Inventory; }
    /// Includes locked slots.
    static int GetSlotCount();
    InventoryItem GetSlot(int slot) const { return Slots().At(slot, GetUnlockedInventorySpace()); }
    static int GetUnlockedInventorySpace();
    /// Negative if the server has put items into locked slots.
    int GetFreeInventorySpace() const { return GetUnlockedInventorySpace() - GetTakenSlotCountCached(); }
    int GetTakenSlotCountCached() const { return Slots().TakenCount(); }
    bool IsFull() const { return Slots().IsFull(GetUnlockedInventorySpace()); }

    // Items and gold
    std::int64_t Gold() const { return Prediction.Now().Gold; }
    /// `ContainsItem`, `GetItemSlot` and `GetInventoryItems` do not include gold.
    bool ContainsItem(int itemId) const { return Slots().Contains(itemId); }
    bool ContainsItem(const Item &item) const { return ContainsItem(item.ItemId); }
    /// Returns -1 if the inventory does not contain the item.
    int GetItemSlot(const Item &item) const { return Slots().SlotOf(item.ItemId); }
    std::vector<const Item *> GetInventoryItems() const { return Slots().Items(); }
    /// Does not include enchanted or cosmetic variants.
    std::int64_t GetItemAmount(int itemId) const { return Prediction.Now().AmountOf(itemId); }
    /// Can include variants of the item. Only the first cosmetic variant in the inventory is counted.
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

    /// The id of the first cosmetic variant of which the player has at least `requiredAmount`.
    std::optional<int> TryToGetCosmeticVariant(int itemId, int requiredAmount) const;

    // Changes. A stack that does not fit completely is not added at all.
    bool CanAddItem(const Item &item, std::int64_t amount, bool showFailureReasonPopup = false) const;
    /// Returns false if the inventory has no space. The server may send items without checking that.
    bool AddItem(const Item &item, std::int64_t amount, bool animate);
    void RemoveItem(const Item &item, std::int64_t amount);
    void AddGold(std::int64_t amount, bool animate);
    /// The amount of gold can become negative.
    void RemoveGold(std::int64_t amount);
    void ResetGold();
    /// Applies several changes that the server has made. Events are raised after all of them are applied.
    void Apply(const ItemExchange &exchange);
    /// Applies any other change that the server has made. `makeChange` makes the change and returns whether
    /// it was possible; events are raised only if so.
    bool ApplyChange(const ItemChange &change, const std::function<bool(Belongings &)> &makeChange,
                     bool animate = true);
    void TriggerInventoryUpdate();

    /// The items, gold and loot bag, with client-side prediction. Use it for actions to which the server
    /// sends no response.
    PredictedBelongings Prediction{[this](const ItemChange &change) { RaiseEvents(change, true); }};

    // Changes confirmed by the server
    void HandleItemSlotSwap(int fromSlot, int toSlot);
    void AutoSortInventory(const std::vector<ItemCategory> &orderedCategories);

    // The game does not use the functions below.

    /// Whether the inventory has space for one of each item together.
    bool CanAddItems(const std::vector<const Item *> &items) const;
    bool ContainsAnyOfItems(const std::vector<int> &itemIds) const;
    std::vector<const Item *> GetOwnedCosmeticVariantsOfItem(const Item &item) const;
    std::optional<int> TryToGetEnchantedCosmeticVariant(int itemId, int requiredAmount) const;
    std::optional<int> TryToGetEnchantedVariant(int itemId, int requiredAmount) const;
    /// How often `OnInventoryUpdated` was raised.
    int UpdateCount() const { return updateCount; }

private:
    void LoadStacks(const std::string &inventoryJson);
    void LoadGold(std::int64_t amount);
    void RaiseEvents(const ItemChange &change, bool animate);
    void RaiseGoldEvents(std::int64_t amount, bool animate);
    void RaiseItemEvents(const Item &item, std::int64_t amount, bool animate);
    void RaiseUpdateEvent();

    bool isUpdateDue = false;
    /// Declared after `Prediction`, so that the pending actions are replayed before `OnInventoryUpdated` is
    /// raised.
    Subscription handlerFinished = MessageHandlers::OnEnd.Subscribe([this] { RaiseUpdateEvent(); });
    int updateCount = 0;
    bool initialized = false;
};
