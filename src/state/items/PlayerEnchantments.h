#pragma once

#include "base/Event.h"
#include "data/items/ItemEnchantments.h"

class PlayerEquipment;
class PlayerInventory;
class PlayerSkills;
struct EnchantItemMessage;
struct JobTask;
struct ReadMultipleEnchantmentScrollsMessage;

/// The enchantments of the player's items, as confirmed by the server. Also sends requests for new ones.
class PlayerEnchantments
{
public:
    /// Raised after every change. A second enchantment on an equipped item changes its boost without raising
    /// an equipment event.
    static inline Event<> OnEnchantmentsChanged;
    /// Raised after a scroll has enchanted an item. Passes the scroll and the resulting item, which is
    /// already in the inventory.
    static inline Event<const Item &, const Item &> OnItemEnchanted;

    PlayerEnchantments(PlayerInventory &inventory, PlayerSkills &skills, PlayerEquipment &equipment)
        : inventory(inventory), skills(skills), equipment(equipment)
    {
    }

    /// Does nothing for an empty text, and throws for an invalid one. Unknown items are logged and left out.
    void DeserializeItemEnchantments(std::string_view json);

    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const { return enchantments.SkillsByItem; }
    bool ItemIsEnchanted(int itemId) const { return enchantments.ItemIsEnchanted(itemId); }
    auto GetItemEnchantments(int itemId) const { return enchantments.GetItemEnchantments(itemId); }

    void AddEnchantment(int itemId, Skill skill);
    void CopyEnchantmentsFromOneItemToAnother(int baseItemId, int targetItemId,
                                              bool clearEnchantmentsFromOriginItem);
    void ClearEnchantments(int itemId);
    /// Removes the enchantments of a sold item, unless the player has another one of the same type.
    void ClearIfNotOwned(int itemId);

    /// Enchants an item or, if `itemToEnchant` is `nullptr`, reads the scroll for experience. Shows an error
    /// if the player cannot do that. `inventoryAction`: the scroll was dragged onto an equipped item.
    void SendEnchantmentRequestToServer(const JobTask &task, const Item &scrollItem,
                                        const Item *itemToEnchant, bool inventoryAction);
    void SendReadScrollRequestToServer(const JobTask &task, const Item &scrollItem);

    // Changes confirmed by the server
    void ApplyEnchantmentScrollToItem(const EnchantItemMessage &response);
    void ReadScrolls(const ReadMultipleEnchantmentScrollsMessage &response);

private:
    struct Request {
        const JobTask *Task;
        const Item *Scroll;
        const Item *Target; ///< `nullptr` if the scroll is only read.
    };

    void Send(const Request &request, bool targetIsWorn);
    void ReadScroll(const Request &request);
    void Enchant(const Request &request, bool targetIsWorn);

    ItemEnchantments enchantments;
    PlayerInventory &inventory;
    PlayerSkills &skills;
    PlayerEquipment &equipment;
};
