/*
 * Records which skills a player's item types boost, under the id of the original item, so a change
 * through one cosmetic variant applies to all of them. Ownership matters too: owning an item's
 * separate enchanted version blocks scrolls for the plain item, whatever is recorded.
 */
#include "data/items/ItemEnchantments.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"

using ItemDatabase::GetItem;

namespace
{
bool IsOwned(const Item &item, const PlayerFacts &player)
{
    return player.HasEnoughOfItemOrItsCosmeticVariant(item, 1, false) ||
           player.ItemIsEquipped(item.ItemId, true);
}

int BaseId(int itemId)
{
    return GetItem(itemId).GetNonEnchantedItem().ItemId;
}
} // namespace

bool ItemEnchantments::ItemIsEnchanted(int itemId) const
{
    return SkillsByItem.Contains(BaseId(itemId));
}

std::optional<std::vector<Skill>> ItemEnchantments::GetItemEnchantments(int itemId) const
{
    const auto *skills = SkillsByItem.Find(BaseId(itemId));
    return skills ? std::optional(*skills) : std::nullopt;
}

void ItemEnchantments::AddEnchantment(int itemId, Skill skill)
{
    // Extends a copy of the list, which then replaces the old one. A repeated skill is added
    // again.
    auto skills = GetItemEnchantments(itemId).value_or(std::vector<Skill>());
    skills.push_back(skill);
    SkillsByItem.Set(BaseId(itemId), std::move(skills));
}

void ItemEnchantments::CopyEnchantmentsFromOneItemToAnother(int sourceItemId, int targetItemId,
                                                            bool clearSource)
{
    const auto skills = GetItemEnchantments(sourceItemId);
    // Resolved before anything changes, so an unknown target throws while the source still has its
    // enchantments.
    const int target = BaseId(targetItemId);
    if (!skills)
        return;
    if (clearSource) // first, because both ids may be variants of the same item
        ClearEnchantments(sourceItemId);
    SkillsByItem.Set(target, *skills);
}

void ItemEnchantments::ClearEnchantments(int itemId)
{
    SkillsByItem.Remove(BaseId(itemId));
}

void ItemEnchantments::ClearIfNotOwned(int itemId, const PlayerFacts &player)
{
    // One remaining item of the type, even a variant, keeps the enchantments, because they are not
    // tied to a single piece.
    if (!IsOwned(GetItem(itemId).GetNonEnchantedItem(), player))
        ClearEnchantments(itemId);
}

bool ItemEnchantments::ItemHasSkillEnchantment(int itemId, Skill skill, const PlayerFacts &player)
{
    const auto &base = GetItem(itemId).GetNonEnchantedItem();
    if (EnchantedVersionIsAlreadyOwned(base, player))
        return true;
    const auto *skills = player.GetEnchantments().Find(base.ItemId);
    return skills && std::ranges::find(*skills, skill) != skills->end();
}

bool ItemEnchantments::EnchantedVersionIsAlreadyOwned(const Item &plain, const PlayerFacts &player)
{
    // An id of 0 means that there is no enchanted version, so it must not reach GetItem.
    return plain.EnchantedVersionItemId > 0 && IsOwned(GetItem(plain.EnchantedVersionItemId), player);
}
