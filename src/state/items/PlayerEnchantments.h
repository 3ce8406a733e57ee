#pragma once

#include "base/Event.h"
#include "data/items/ItemEnchantments.h"

class PlayerEquipment;
class PlayerInventory;
class PlayerSkills;
struct EnchantItemMessage;
struct JobTask;
struct ReadMultipleEnchantmentScrollsMessage;

/// The enchantments of the player's items, as confirmed by the server. Also sends the requests to enchant
/// items.
class PlayerEnchantments
{
public:
    /// Raised after every change of enchantments, which can also change the player's boosts.
    static inline Event<> OnEnchantmentsChanged;
    /// Raised after a scroll has enchanted an item. Passes the scroll and the enchanted item, which is
    /// already in the inventory.
    static inline Event<const Item &, const Item &> OnItemEnchanted;

    PlayerEnchantments(PlayerInventory &inventory, PlayerSkills &skills, PlayerEquipment &equipment)
        : inventory(inventory), skills(skills), equipment(equipment)
    {
    }

    /// Loads the enchantments from the login data. Does nothing for an empty text, and throws for an invalid
    /// one. Logs unknown items and leaves them out.
    void DeserializeItemEnchantments(std::string_view json);

    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const { return enchantments.SkillsByItem; }
    bool ItemIsEnchanted(int itemId) const { return enchantments.ItemIsEnchanted(itemId); }
    auto GetItemEnchantments(int itemId) const { return enchantments.GetItemEnchantments(itemId); }

    void AddEnchantment(int itemId, Skill skill);
    void CopyEnchantmentsFromOneItemToAnother(int baseItemId, int targetItemId,
                                              bool clearEnchantmentsFromOriginItem);
    void ClearEnchantments(int itemId);
    /// Removes the enchantments of an item that the player has just sold, unless the player owns another item
    /// of the same kind.
    void ClearIfNotOwned(int itemId);

    /// Requests to enchant `itemToEnchant` with a scroll. If `itemToEnchant` is `nullptr`, the scroll is only
    /// used up for experience. Shows an error if the player cannot use the scroll. `targetIsEquipped` is true
    /// if the player has dragged the scroll onto an equipped item.
    void SendEnchantmentRequestToServer(const JobTask &task, const Item &scrollItem,
                                        const Item *itemToEnchant, bool targetIsEquipped);
    void SendReadScrollRequestToServer(const JobTask &task, const Item &scrollItem);

    // Handlers for the server's messages
    void ApplyEnchantmentScrollToItem(const EnchantItemMessage &response);
    void ReadScrolls(const ReadMultipleEnchantmentScrollsMessage &response);

private:
    struct Request {
        const JobTask *Task;
        const Item *Scroll;
        const Item *Target; ///< `nullptr` if the scroll is only used up for experience.
    };

    void Send(const Request &request, bool targetIsEquipped);
    void ReadScroll(const Request &request);
    void Enchant(const Request &request, bool targetIsEquipped);

    ItemEnchantments enchantments;
    PlayerInventory &inventory;
    PlayerSkills &skills;
    PlayerEquipment &equipment;
};
