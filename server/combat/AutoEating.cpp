#include "server/combat/AutoEating.h"

#include <algorithm>

namespace
{
bool IsPicky(const Player &player)
{
    return player.GetSettingValue(PlayerToggleableSetting::PickyEater) &&
           player.GetOwnedTierCount(UpgradeType::upgrade_picky_eater) > 0;
}

/// Returns the food to eat: usually the first one in the inventory. With the "picky eater" upgrade, returns
/// the food that wastes the least healing and, if several waste nothing, the one that heals the most.
const Item *ChooseFromInventory(const Player &player, int health)
{
    auto foods = player.Inventory.Items();
    std::erase_if(foods, [](const Item *item) { return item->HealthAppliedOnConsume <= 0; });
    if (foods.empty() || !IsPicky(player))
        return foods.empty() ? nullptr : foods.front();
    const int missingHealth = player.GetLevel(Skill::Health) - health;
    return *std::ranges::min_element(foods, {}, [&](const Item *food) {
        const int healing = food->GetHealing(player);
        return std::pair(std::max(0, healing - missingHealth), -healing);
    });
}
} // namespace

bool AutoEating::IsEnabled(const Player &player)
{
    return IsPicky(player) || (player.GetSettingValue(PlayerToggleableSetting::AutoEat) &&
                               player.GetOwnedTierCount(UpgradeType::upgrade_automatic_eating) > 0);
}

const Item *AutoEating::Choose(const Player &player, int chosenItemId)
{
    if (player.Inventory.Contains(chosenItemId))
        return &ItemDatabase::GetItem(chosenItemId);
    return IsEnabled(player) ? ChooseForHealth(player, player.CurrentHealth()) : nullptr;
}

const Item *AutoEating::ChooseBeforeHit(const Player &player, int chosenItemId, int damage)
{
    if (damage < player.CurrentHealth() || !player.Inventory.Contains(chosenItemId))
        return nullptr;
    const auto &food = ItemDatabase::GetItem(chosenItemId);
    Belongings belongings = player; // a copy, to try it
    belongings.Eat(food, player);
    return belongings.TakeDamage(damage, player) > 0 ? &food : nullptr;
}

const Item *AutoEating::ChooseForHealth(const Player &player, int health)
{
    const int threshold = player.AutoEatPercentage.value_or(AutoEating::DefaultThreshold);
    const bool mustEat = health * 100 < threshold * player.GetLevel(Skill::Health);
    return mustEat ? ChooseFromInventory(player, health) : nullptr;
}
