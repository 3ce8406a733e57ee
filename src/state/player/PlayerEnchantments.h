#pragma once

#include "base/Event.h"
#include "data/items/ItemEnchantments.h"

/// The player's `ItemEnchantments`, as the server has them.
class PlayerEnchantments
{
public:
    /// A second skill on a worn item changes a boost, and nothing else tells of it.
    static inline Event<> OnEnchantmentsChanged;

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

private:
    ItemEnchantments owned;
};
