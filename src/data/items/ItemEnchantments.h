#pragma once

#include <optional>

#include "data/PlayerFacts.h"

/// The skills that a player has enchanted on items. Shared by client and server.
///
/// Enchantments belong to an item type, not to a single item, and cosmetic variants share those of the
/// original item. Unknown item ids throw.
struct ItemEnchantments {
    /// In the order in which they were added. A skill can occur twice.
    OrderedMap<int, std::vector<Skill>> SkillsByItem;

    /// Also true if the item's list of skills is empty.
    bool ItemIsEnchanted(int itemId) const;
    std::optional<std::vector<Skill>> GetItemEnchantments(int itemId) const;

    void AddEnchantment(int itemId, Skill skill);
    /// Replaces the enchantments of the target. Does nothing if the base item has none.
    void CopyEnchantmentsFromOneItemToAnother(int baseItemId, int targetItemId,
                                              bool clearEnchantmentsFromOriginItem);
    void ClearEnchantments(int itemId);

    bool operator==(const ItemEnchantments &) const = default;

    /// True if the item cannot take a scroll of that skill. An item takes no scroll at all while the player
    /// owns its enchanted version.
    static bool ItemHasSkillEnchantment(int itemId, Skill skill,
                                        const PlayerFacts &player = PlayerFacts::Local());
    /// Call this after the player has sold the item. The enchantments stay if the player owns another one.
    void ClearIfNotOwned(int itemId, const PlayerFacts &player = PlayerFacts::Local());
    /// Checks the inventory and the equipment, including cosmetic variants.
    static bool EnchantedVersionIsAlreadyOwned(const Item &plain,
                                               const PlayerFacts &player = PlayerFacts::Local());
};
