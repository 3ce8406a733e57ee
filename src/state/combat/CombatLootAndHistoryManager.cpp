#include "state/combat/CombatLootAndHistoryManager.h"

#include "base/NumberFormat.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"
#include "messages/CombatMessages.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

namespace
{
void NotifyOfRareDrop(const Item &item, const JobTask &monster)
{
    const auto lootEntry = std::ranges::find(monster.Loot, item.ItemId, &EnemyLoot::ItemId);
    if (lootEntry == monster.Loot.end() ||
        lootEntry->Weight > SettingsDatabase::ClientSettings().MaxDropPercentageToShowRareLootNotification)
        return;
    Popups::ShowLocalizedToast(
        "combat", "monster_dropped_rare_item", {Markup::Localized(monster.Name), item},
        {.customAnimationTime = 20, .type = TogglableSoftMessagePopupType::rare_monster_drop});
}

/// Sends the request and predicts its result with `action`. Each server update replays the action and can
/// change the result, so `OnLootCollectionChanged` is raised each time.
void Predict(const AnyMessage auto &request, PredictedBelongings::Action action)
{
    Inventory().Prediction.Predict(request, [action = std::move(action)](Belongings &belongings) {
        action(belongings);
        CombatLootAndHistoryManager::OnLootCollectionChanged();
    });
}
} // namespace

const LootBag &CombatLootAndHistoryManager::LootedItems() const
{
    static const LootBag emptyBag;
    return isFightOver ? emptyBag : Inventory().Prediction.Current().Loot;
}

double CombatLootAndHistoryManager::FightDurationTimer() const
{
    return Clock::Now() - fightStart;
}

void CombatLootAndHistoryManager::EmptyBag()
{
    Inventory().Prediction.ApplyServerChange([](Belongings &belongings) { belongings.Loot.Clear(); });
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::BeginFight()
{
    isFightOver = false;
    allLoot.Clear();
    kills = damageTaken = 0;
    fightStart = Clock::Now();
    OnHistoryChanged();
}

void CombatLootAndHistoryManager::CountKill()
{
    ++kills;
    OnHistoryChanged();
}

void CombatLootAndHistoryManager::CountDamage(int damage)
{
    damageTaken += damage;
    OnHistoryChanged();
}

void CombatLootAndHistoryManager::EndFight()
{
    isFightOver = true;
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::AddLoot(const ItemChange &drop, const JobTask &monster, bool inGroup)
{
    const auto &item = GetItem(drop.ItemId);
    const bool isInInventory = AddDrop(drop, LootBag::IsSkipped(monster, inGroup));
    if (!isInInventory || !(monster.IsBoss && inGroup)) // A group's boss loot is shown in a popup instead.
        NotifyOfRareDrop(item, monster);
    if (!isInInventory && LootBag::IsSkipped())
        Popups::ShowLocalizedToast("combat", "added_item_to_collection_inv_full", {item});
}

void CombatLootAndHistoryManager::AddKronosLoot(const ItemChange &drop)
{
    AddDrop(drop, true);
}

void CombatLootAndHistoryManager::SetupTutorialLoot()
{
    for (const auto &loot : SettingsDatabase::SharedSettings().TutorialCombatLoot)
        AddDrop({loot.ItemId, loot.ItemAmount}, false);
}

bool CombatLootAndHistoryManager::CanLootAllItems() const
{
    auto belongingsAfterLooting = Inventory().Prediction.Current();
    belongingsAfterLooting.CollectAllLoot(PlayerFacts::Local());
    return isFightOver || belongingsAfterLooting.Loot.IsEmpty();
}

void CombatLootAndHistoryManager::LootAllItems()
{
    if (!LootedItems().IsEmpty())
        CollectAll();
}

void CombatLootAndHistoryManager::CollectAll()
{
    Predict(CollectAllLootMessage(),
            [](Belongings &belongings) { belongings.CollectAllLoot(PlayerFacts::Local()); });
}

std::string CombatLootAndHistoryManager::CollectBeforeEnd()
{
    if (isFightOver)
        return {};
    CollectAll(); // Sent even if the bag looks empty: the server may hold loot that has not arrived here yet.
    std::string lines;
    for (const auto &[itemId, amount] : Inventory().Prediction.Expected().Loot.Stacks())
        lines += (lines.empty() ? "" : "<br>") + NumberFormat::Grouped(amount) + " × " +
                 Markup::Value(GetItem(itemId)).Text;
    return lines;
}

void CombatLootAndHistoryManager::CollectLoot(const Item &item)
{
    const int itemId = item.ItemId;
    if (!Inventory().CanAddItem(item, LootedItems().AmountOf(itemId), true))
        return;
    Predict(CollectLootMessage{.ItemId = itemId},
            [itemId](Belongings &belongings) { belongings.CollectLoot(itemId, PlayerFacts::Local()); });
}

void CombatLootAndHistoryManager::CollectAndLeave(std::function<void()> leave)
{
    // Checks that the fight is still running when the player confirms. The dialog can outlast the game scene.
    const auto collectAndLeave = FightManager::Instance().IfStillRunning([leave = std::move(leave)] {
        FightManager::Instance().Loot.CollectAll(); // The server may hold loot that has not arrived here yet.
        leave();
    });
    if (CanLootAllItems())
        collectAndLeave();
    else
        Popups::Ask("leave_combat_item_warning", collectAndLeave,
                    {.actionKey = "leave_fight", .dangerous = true});
}

bool CombatLootAndHistoryManager::AddDrop(const ItemChange &drop, bool skipsBag)
{
    if (LootedItems().IsEmpty())
        firstLootTime = Clock::Now();
    const bool isInInventory = Inventory().ApplyChange(drop, [&](Belongings &belongings) {
        return belongings.AddDrop(drop, skipsBag, PlayerFacts::Local());
    });
    allLoot.Add(drop.ItemId, drop.Amount);
    OnHistoryChanged();
    if (isInInventory || isFightOver)
        return isInInventory;
    OnLootCollectionChanged();
    OnLootFound(GetItem(drop.ItemId));
    return false;
}
