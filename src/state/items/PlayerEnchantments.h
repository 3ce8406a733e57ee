#pragma once

#include "base/Event.h"
#include "data/items/ItemEnchantments.h"

class PlayerEquipment;
class PlayerInventory;
class PlayerSkills;
struct EnchantItemMessage;
struct JobTask;
struct ReadMultipleEnchantmentScrollsMessage;

/// The player's `ItemEnchantments`, as the server has them, and his requests for more.
class PlayerEnchantments
{
public:
    /// A second skill on a worn item changes a boost, and nothing else tells of it.
    static inline Event<> OnEnchantmentsChanged;
    /// A scroll has enchanted an item: the scroll, and what the item is now. All is booked by then.
    static inline Event<const Item &, const Item &> OnItemEnchanted;

    PlayerEnchantments(PlayerInventory &inventory, PlayerSkills &skills, PlayerEquipment &equipment)
        : inventory(inventory), skills(skills), equipment(equipment)
    {
    }

    /// An empty text changes nothing, and one that cannot be read throws. Unknown items are logged and left
    /// out.
    void DeserializeItemEnchantments(std::string_view json);

    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const { return owned.SkillsByItem; }
    bool ItemIsEnchanted(int itemId) const { return owned.ItemIsEnchanted(itemId); }
    auto GetItemEnchantments(int itemId) const { return owned.GetItemEnchantments(itemId); }

    void AddEnchantment(int itemId, Skill skill);
    void CopyEnchantmentsFromOneItemToAnother(int baseItemId, int targetItemId,
                                              bool clearEnchantmentsFromOriginItem);
    void ClearEnchantments(int itemId);
    /// Of an item that he has sold, unless he has another piece of it.
    void ClearIfNotOwned(int itemId);

    /// Tells the player when he cannot do that. Without an item the scroll is read. `inventoryAction`: the
    /// scroll was dragged onto an item that he wears.
    void SendEnchantmentRequestToServer(const JobTask &task, const Item &scrollItem,
                                        const Item *itemToEnchant, bool inventoryAction);
    void SendReadScrollRequestToServer(const JobTask &task, const Item &scrollItem);

    // The server's answers
    void ApplyEnchantmentScrollToItem(const EnchantItemMessage &answer);
    void ReadScrolls(const ReadMultipleEnchantmentScrollsMessage &answer);

private:
    struct Request {
        const JobTask *Task;
        const Item *Scroll;
        const Item *Target; ///< null for a scroll that is read
    };

    void Send(const Request &request, bool targetIsWorn);
    void ReadScroll(const Request &request);
    void Enchant(const Request &request, bool targetIsWorn);

    ItemEnchantments owned;
    PlayerInventory &inventory;
    PlayerSkills &skills;
    PlayerEquipment &equipment;
};
