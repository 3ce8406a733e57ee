#pragma once

#include <optional>

#include "data/PlayerFacts.h"

/// The enchantments of a player's items. Shared by client and server.
///
/// An enchantment boosts a skill. It belongs to an item type, not to a single item, and cosmetic variants
/// share the enchantments of the original item. All functions throw for unknown item ids.
struct ItemEnchantments {
    /// The boosted skills of each item id, oldest enchantment first. A skill can occur twice.
    OrderedMap<int, std::vector<Skill>> SkillsByItem;

    /// True if `SkillsByItem` contains the item, even with an empty list of skills.
    bool ItemIsEnchanted(int itemId) const;
    std::optional<std::vector<Skill>> GetItemEnchantments(int itemId) const;

    void AddEnchantment(int itemId, Skill skill);
    /// Replaces the target's enchantments by those of the source item. Does nothing if the source item has
    /// none.
    void CopyEnchantmentsFromOneItemToAnother(int sourceItemId, int targetItemId, bool clearSource);
    void ClearEnchantments(int itemId);

    bool operator==(const ItemEnchantments &) const = default;

    /// True if the item has an enchantment for the skill, or if the player owns the item's enchanted version.
    /// In both cases, a scroll for the skill cannot be used on the item.
    static bool ItemHasSkillEnchantment(int itemId, Skill skill,
                                        const PlayerFacts &player = PlayerFacts::Local());
    /// Removes the item's enchantments if the player no longer owns such an item. Call this after a sale.
    void ClearIfNotOwned(int itemId, const PlayerFacts &player = PlayerFacts::Local());
    /// True if the player owns the enchanted version of a plain item, in the inventory or equipped. Cosmetic
    /// variants count, too.
    static bool EnchantedVersionIsAlreadyOwned(const Item &plain,
                                               const PlayerFacts &player = PlayerFacts::Local());
};
