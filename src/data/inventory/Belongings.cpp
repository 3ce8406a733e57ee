#include "data/inventory/Belongings.h"

#include <algorithm>
#include <utility>

#include "data/inventory/InventoryLimits.h"
#include "data/settings/SettingsDatabase.h"

using ItemDatabase::GOLD_ITEM_ID;

std::int64_t Belongings::AmountOf(int itemId) const
{
    return itemId == GOLD_ITEM_ID ? Gold : Inventory.AmountOf(itemId);
}

bool Belongings::CanAddItem(int itemId, std::int64_t amount, const PlayerFacts &player) const
{
    return itemId == GOLD_ITEM_ID
               ? InventoryLimits::HasRoomForGold(Gold, amount)
               : Inventory.HasRoomFor(itemId, amount, InventoryLimits::UnlockedSlots(player));
}

bool Belongings::CanAddItems(const std::vector<ItemStack> &stacks, const PlayerFacts &player) const
{
    auto after = *this;
    const bool fit = std::ranges::all_of(
        stacks, [&](const ItemStack &stack) { return after.AddItem(stack.ItemId, stack.Amount, player); });
    const int taken = after.Inventory.OccupiedSlotCount();
    return fit && (stacks.size() <= 1 || taken == Inventory.OccupiedSlotCount() ||
                   taken <= InventoryLimits::UnlockedSlots(player));
}

bool Belongings::AddItem(int itemId, std::int64_t amount, const PlayerFacts &player)
{
    if (!CanAddItem(itemId, amount, player))
        return false;
    if (itemId == GOLD_ITEM_ID)
        Gold += amount;
    else
        Inventory.Add(itemId, int(amount));
    return true;
}

bool Belongings::RemoveItem(int itemId, std::int64_t amount)
{
    if (itemId != GOLD_ITEM_ID)
        return Inventory.Remove(itemId, amount);
    Gold -= amount;
    return true;
}

ItemExchange Belongings::Apply(const ItemExchange &exchange, const PlayerFacts &player)
{
    ItemExchange done;
    for (const auto &[itemId, amount] : exchange)
        if (amount < 0 ? RemoveItem(itemId, -amount) : AddItem(itemId, amount, player))
            done.push_back({itemId, amount});
    return done;
}

bool Belongings::TryApplyAll(const ItemExchange &exchange, const PlayerFacts &player)
{
    auto after = *this;
    const bool isPossible = std::ranges::all_of(exchange, [&](const ItemChange &change) {
        return after.AmountOf(change.ItemId) >= -change.Amount && !after.Apply({change}, player).empty();
    });
    if (isPossible)
        *this = std::move(after);
    return isPossible;
}

bool Belongings::AddDrop(const ItemChange &drop, bool skipsBag, const PlayerFacts &player)
{
    if (skipsBag && AddItem(drop.ItemId, drop.Amount, player))
        return true;
    Loot.Add(drop.ItemId, drop.Amount);
    return false;
}

void Belongings::CollectLoot(int itemId, const PlayerFacts &player)
{
    if (AddItem(itemId, Loot.AmountOf(itemId), player))
        Loot.Take(itemId);
}

void Belongings::CollectAllLoot(const PlayerFacts &player)
{
    for (const auto &stack : std::vector(Loot.Stacks()))
        CollectLoot(stack.ItemId, player);
}

int Belongings::CurrentHealth(const PlayerFacts &player) const
{
    const int full = player.GetLevel(Skill::Health);
    return Health > 0 ? std::min(Health, full) : full;
}

void Belongings::AddHealth(int health, const PlayerFacts &player)
{
    Health = std::min(CurrentHealth(player) + health, player.GetLevel(Skill::Health));
}

int Belongings::TakeDamage(int damage, const PlayerFacts &player)
{
    const int left = CurrentHealth(player) - damage;
    Health = std::max(0, left);
    return left;
}

bool Belongings::Eat(const Item &food, const PlayerFacts &player)
{
    if (!RemoveItem(food.ItemId, 1))
        return false;
    AddHealth(food.GetHealing(player), player);
    return true;
}

void Belongings::HealAfterLevelUp(int levelBefore, const PlayerFacts &player)
{
    const int level = player.GetLevel(Skill::Health);
    if (level <= levelBefore)
        return;
    const int health = Health > 0 ? std::min(Health, levelBefore) : levelBefore;
    Health = level < SettingsDatabase::SharedSettings().MaxSkillLevel ? level : health;
}
