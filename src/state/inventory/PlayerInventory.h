#pragma once

#include "base/Event.h"
#include "session/MessageHandlers.h"
#include "state/inventory/PredictedBelongings.h"

struct LoginDataMessage;

/// The player's items and gold, as the server has them. Gold is an item like any other to `AddItem`,
/// `RemoveItem` and the questions for amounts, but it takes no slot.
class PlayerInventory
{
public:
    /// The item, its amount, and whether to show it arriving. Also for gold.
    static inline Event<const Item &, std::int64_t, bool> OnItemReceived;
    /// With the amount that was asked for. Not for gold.
    static inline Event<const Item &, std::int64_t> OnItemRemoved;
    /// Any change but sorting and newly bought slots.
    static inline Event<> OnInventoryUpdated;
    /// What was in the first slot and what in the second; null for an empty one.
    static inline Event<const Item *, const Item *> OnItemSlotsSwapped;
    static inline Event<const Item &> OnNewItemAddedToInventory;
    static inline Event<> OnInventoryAutoSorted;

    /// Takes the stacks of the snapshot, adds its gold, and applies what happened while the player was away.
    void Setup(const LoginDataMessage &snapshot);
    bool IsInitialized() const { return initialized; }

    // Slots
    const ItemSlots &Slots() const { return Prediction.Now().Inventory; }
    /// Locked or not.
    static int GetSlotCount();
    InventoryItem GetSlot(int slot) const { return Slots().At(slot, GetUnlockedInventorySpace()); }
    static int GetUnlockedInventorySpace();
    /// Below 0 when the server has filled locked slots.
    int GetFreeInventorySpace() const { return GetUnlockedInventorySpace() - GetTakenSlotCountCached(); }
    int GetTakenSlotCountCached() const { return Slots().TakenCount(); }
    bool IsFull() const { return Slots().IsFull(GetUnlockedInventorySpace()); }

    // What the player holds
    std::int64_t Gold() const { return Prediction.Now().Gold; }
    /// Like the next two, it never finds gold.
    bool ContainsItem(int itemId) const { return Slots().Contains(itemId); }
    bool ContainsItem(const Item &item) const { return ContainsItem(item.ItemId); }
    /// -1 for an item that is not held.
    int GetItemSlot(const Item &item) const { return Slots().SlotOf(item.ItemId); }
    std::vector<const Item *> GetInventoryItems() const { return Slots().Items(); }
    /// Of the item's own stack.
    std::int64_t GetItemAmount(int itemId) const { return Prediction.Now().AmountOf(itemId); }
    /// Of the cosmetic variants only the first one that is held counts.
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

    /// The id of the first variant of which the player holds enough.
    std::optional<int> TryToGetCosmeticVariant(int itemId, int requiredAmount) const;

    // Changes. What does not fit is left out as a whole.
    bool CanAddItem(const Item &item, std::int64_t amount, bool showFailureReasonPopup = false) const;
    /// False without room. The server does not always say whether there was.
    bool AddItem(const Item &item, std::int64_t amount, bool animate);
    void RemoveItem(const Item &item, std::int64_t amount);
    void AddGold(std::int64_t amount, bool animate);
    /// May leave a debt.
    void RemoveGold(std::int64_t amount);
    void ResetGold();
    /// What the server has done with his items. Whoever hears of it finds all of it done.
    void Apply(const ItemExchange &exchange);
    /// Anything else that it has done, which answers whether this change came of it.
    bool ApplyChange(const ItemChange &change, const std::function<bool(Belongings &)> &deed,
                     bool animate = true);
    void TriggerInventoryUpdate();

    /// With the bag of his fight. What he does with them, and gets no answer, he does through this.
    PredictedBelongings Prediction{[this](const ItemChange &change) { Notify(change, true); }};

    // The server's answers
    void HandleItemSlotSwap(int fromSlot, int toSlot);
    void AutoSortInventory(const std::vector<ItemCategory> &orderedCategories);

    // Without a caller in the game.
    /// One of each, together.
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
    void Notify(const ItemChange &change, bool animate);
    void NotifyOfGold(std::int64_t amount, bool animate);
    void NotifyOfItem(const Item &item, std::int64_t amount, bool animate);
    void NotifyOfUpdate();

    bool isUpdateDue = false;
    /// After `Prediction`, which does his own deeds again first.
    Subscription handlerFinished = MessageHandlers::OnEnd.Subscribe([this] { NotifyOfUpdate(); });
    int updateCount = 0;
    bool initialized = false;
};
