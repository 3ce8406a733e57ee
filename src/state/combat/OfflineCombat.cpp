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
        Log::Error("The player lost the unknown item " + std::to_string(itemId) + " while he was away");
}

/// False for what has no room.
bool Win(const ItemChange &loot, bool goesOn)
{
    if (!ItemDatabase::FindItem(loot.ItemId)) {
        Log::Error("The player won the unknown item " + std::to_string(loot.ItemId) + " while he was away");
        return true;
    }
    const auto win = [&](Belongings &his) {
        return goesOn ? his.Win(loot, true, PlayerFacts::Local())
                      : his.AddItem(loot.ItemId, loot.Amount, PlayerFacts::Local());
    };
    return Inventory().ApplyChange(loot, win, false);
}
} // namespace

/// In the server's order, so that everything lands in the same slots.
LootBag OfflineCombat::Apply(const CombatOfflineProgressNetwork &progress)
{
    Log::Info("Offline progress object: " + WriteRecord(progress));
    for (const auto &[taskId, kills] : progress.MonsterKillsByTaskId)
        if (const auto *monster = TaskDatabase::FindTask(TaskType::Combat, taskId);
            monster && monster->IsBoss && monster->ItemIdRequired > 0)
            Remove(monster->ItemIdRequired, kills);
    for (const auto &[itemId, amount] : progress.ConsumedFood)
        Remove(itemId, amount);
    LootBag left;
    for (const auto &[itemId, amount] : progress.ReceivedLoot)
        if (!Win({itemId, amount}, !progress.CombatEnded))
            left.Add(itemId, amount);
    if (progress.UsedAmmoAmount > 0)
        PlayerData::Instance().Equipment.DeductAmmunition(progress.UsedAmmoAmount);
    return left;
}

void OfflineCombat::Resume(const CombatOfflineProgressNetwork &progress)
{
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, progress.TaskId);
    if (monster && !monster->IsBoss && !progress.CombatEnded)
        FightManager::Instance().ImmediatelyBeginCombat(*monster);
}
