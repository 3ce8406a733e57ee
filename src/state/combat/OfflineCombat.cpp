#include "state/combat/OfflineCombat.h"

#include "base/Log.h"
#include "base/Record.h"
#include "data/skilling/TaskDatabase.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"

namespace
{
void Remove(int itemId, int amount)
{
    if (const auto *item = ItemDatabase::FindItem(itemId))
        Inventory().RemoveItem(*item, amount);
    else
        Log::Error("The player lost the unknown item " + std::to_string(itemId) + " while offline");
}

/// Adds loot to the inventory and returns true. If it does not fit, returns false, and puts the loot into the
/// loot bag if the fight continues.
bool AddLoot(const ItemChange &loot, bool fightContinues)
{
    if (!ItemDatabase::FindItem(loot.ItemId)) {
        Log::Error("The player received the unknown item " + std::to_string(loot.ItemId) + " while offline");
        return true;
    }
    const auto addLoot = [&](Belongings &belongings) {
        return fightContinues ? belongings.AddDrop(loot, true, PlayerFacts::Local())
                              : belongings.AddItem(loot.ItemId, loot.Amount, PlayerFacts::Local());
    };
    return Inventory().ApplyChange(loot, addLoot, false);
}
} // namespace

/// Applies keys, food, loot and ammunition in the same order as the server, so that the items get the same
/// slots.
LootBag OfflineCombat::Apply(const CombatOfflineProgressNetwork &progress)
{
    Log::Info("Offline progress object: " + WriteRecord(progress));
    for (const auto &[taskId, kills] : progress.MonsterKillsByTaskId)
        if (const auto *monster = TaskDatabase::FindTask(TaskType::Combat, taskId);
            monster && monster->IsBoss && monster->ItemIdRequired > 0)
            Remove(monster->ItemIdRequired, kills);
    for (const auto &[itemId, amount] : progress.ConsumedFood)
        Remove(itemId, amount);
    LootBag remainingLoot;
    for (const auto &[itemId, amount] : progress.ReceivedLoot)
        if (!AddLoot({itemId, amount}, !progress.CombatEnded))
            remainingLoot.Add(itemId, amount);
    if (progress.UsedAmmoAmount > 0)
        PlayerData::Instance().Equipment.DeductAmmunition(progress.UsedAmmoAmount);
    return remainingLoot;
}

void OfflineCombat::Resume(const CombatOfflineProgressNetwork &progress)
{
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, progress.TaskId);
    if (monster && !monster->IsBoss && !progress.CombatEnded)
        FightManager::Instance().ImmediatelyBeginCombat(*monster);
}
