/*
 * Matches scrolls with items, levels and tasks, without changing the player's data. CanEnchant
 * decides whether a scroll fits, and GetResult picks the item that comes out. Ask for the result
 * before the enchantment is recorded, because a recorded base item counts as done.
 */
#include "data/items/Enchanting.h"

#include "data/items/ItemDatabase.h"
#include "data/items/ItemEnchantments.h"
#include "data/skilling/TaskDatabase.h"

const JobTask *Enchanting::GetTask(const Item &scroll)
{
    if (scroll.ScrollType == EnchantmentScrollType::None)
        return nullptr;
    return TaskDatabase::FindTaskIf(
        TaskType::Enchanting, [&](const JobTask &task) { return task.ScrollType == scroll.ScrollType; });
}

const JobTask *Enchanting::GetReadingTask(const Item &scroll)
{
    // The scroll types are numbered one higher than the reading tasks, so type 1 asks for task 0.
    return TaskDatabase::FindTask(TaskType::Enchanting, int(scroll.ScrollType) - 1);
}

bool Enchanting::HasLevelsFor(const JobTask &task, const PlayerFacts &player)
{
    return task.IsUnlocked(player) && player.GetLevel(Skill::Magic) >= task.MagicLevelRequirement;
}

bool Enchanting::CanEnchant(const Item &target, const Item &scroll, const PlayerFacts &player)
{
    // Without the first test, an item that is no scroll would match a target whose
    // UsableEnchantmentScroll is None.
    return scroll.ScrollType != EnchantmentScrollType::None &&
           target.UsableEnchantmentScroll == scroll.ScrollType &&
           !ItemEnchantments::ItemHasSkillEnchantment(target.ItemId, scroll.EnchantingSkillType, player);
}

const Item &Enchanting::GetResult(const Item &target, const PlayerFacts &player)
{
    const auto &base = target.GetNonEnchantedItem();
    // An item that is already enchanted stays the same.
    if (base.EnchantedVersionItemId <= 0 || player.GetEnchantments().Contains(base.ItemId))
        return target;
    const auto &enchanted = ItemDatabase::GetItem(base.EnchantedVersionItemId);
    // The enchanted version can have variants of its own, so a flaming item needs a second lookup
    // to stay flaming.
    const auto *sameEffect =
        target.IsCosmeticVariant()
            ? ItemDatabase::TryGetItemIdOfCosmeticVariant(enchanted.ItemId, target.CosmeticScrollEffect)
            : nullptr;
    return sameEffect ? *sameEffect : enchanted;
}
