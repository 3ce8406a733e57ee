#pragma once

#include <optional>

#include "data/PlayerFacts.h"

/// The skills that one player has enchanted on his items. Client and server both keep them in this.
///
/// They belong to a kind of item, not to a piece of it, and a cosmetic variant shares those of its original.
/// An id that no item has throws.
struct ItemEnchantments {
    /// In the order in which they were added. A skill may stand twice.
    OrderedMap<int, std::vector<Skill>> SkillsByItem;

    /// Also with an empty list.
    bool ItemIsEnchanted(int itemId) const;
    std::optional<std::vector<Skill>> GetItemEnchantments(int itemId) const;

    void AddEnchantment(int itemId, Skill skill);
    /// They replace the target's own. Nothing happens when the origin has none.
    void CopyEnchantmentsFromOneItemToAnother(int baseItemId, int targetItemId,
                                              bool clearEnchantmentsFromOriginItem);
    void ClearEnchantments(int itemId);

    bool operator==(const ItemEnchantments &) const = default;

    /// Whether the item cannot take that skill's scroll. A plain one takes none while the player owns its
    /// enchanted version.
    static bool ItemHasSkillEnchantment(int itemId, Skill skill,
                                        const PlayerFacts &player = PlayerFacts::Local());
    /// Once the player has sold such an item: they stay while he has another piece of it.
    void ClearIfNotOwned(int itemId, const PlayerFacts &player = PlayerFacts::Local());
    /// Carried or worn, with any cosmetic effect.
    static bool EnchantedVersionIsAlreadyOwned(const Item &plain,
                                               const PlayerFacts &player = PlayerFacts::Local());
};
