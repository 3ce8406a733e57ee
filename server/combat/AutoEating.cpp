#include "server/combat/AutoEating.h"

#include <algorithm>

namespace
{
bool IsPicky(const Player &player)
{
    return player.GetSettingValue(PlayerToggleableSetting::PickyEater) &&
           player.GetOwnedTiers(UpgradeType::upgrade_picky_eater) > 0;
}

/// The first one in the inventory, or the one that wastes least; of those that waste nothing, the richest.
const Item *ChooseByHimself(const Player &player, int health)
{
    auto foods = player.Inventory.Items();
    std::erase_if(foods, [](const Item *item) { return item->HealthAppliedOnConsume <= 0; });
    if (foods.empty() || !IsPicky(player))
        return foods.empty() ? nullptr : foods.front();
    const int missing = player.GetLevel(Skill::Health) - health;
    return *std::ranges::min_element(foods, {}, [&](const Item *food) {
        const int healing = food->GetHealing(player);
        return std::pair(std::max(0, healing - missing), -healing);
    });
}
} // namespace

bool AutoEating::IsEnabled(const Player &player)
{
    return IsPicky(player) || (player.GetSettingValue(PlayerToggleableSetting::AutoEat) &&
                               player.GetOwnedTiers(UpgradeType::upgrade_automatic_eating) > 0);
}

const Item *AutoEating::Choose(const Player &player, int wantedItemId)
{
    if (player.Inventory.Contains(wantedItemId))
        return &ItemDatabase::GetItem(wantedItemId);
    return IsEnabled(player) ? ChooseForHealth(player, player.CurrentHealth()) : nullptr;
}

const Item *AutoEating::ChooseForHealth(const Player &player, int health)
{
    const int threshold = player.AutoEatPercentage.value_or(AutoEating::DefaultThreshold);
    const bool isHungry = health * 100 < threshold * player.GetLevel(Skill::Health);
    return isHungry ? ChooseByHimself(player, health) : nullptr;
}
