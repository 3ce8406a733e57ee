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
    const auto row = std::ranges::find(monster.Loot, item.ItemId, &EnemyLoot::ItemId);
    if (row == monster.Loot.end() ||
        row->Weight > SettingsDatabase::ClientSettings().MaxDropPercentageToShowRareLootNotification)
        return;
    Popups::ShowLocalizedToast(
        "combat", "monster_dropped_rare_item", {Markup::Localized(monster.Name), item},
        {.customAnimationTime = 20, .type = TogglableSoftMessagePopupType::rare_monster_drop});
}

/// The event comes with each time that it is done: the server may have had less room, or more loot.
void Predict(const AnyMessage auto &request, PredictedBelongings::Action deed)
{
    Inventory().Prediction.Predict(request, [deed = std::move(deed)](Belongings &his) {
        deed(his);
        CombatLootAndHistoryManager::OnLootCollectionChanged();
    });
}
} // namespace

const LootBag &CombatLootAndHistoryManager::LootedItems() const
{
    static const LootBag none;
    return isOver ? none : Inventory().Prediction.Now().Loot;
}

double CombatLootAndHistoryManager::FightDurationTimer() const
{
    return Clock::Now() - fightStart;
}

void CombatLootAndHistoryManager::EmptyBag()
{
    Inventory().Prediction.Change([](Belongings &his) { his.Loot.Clear(); });
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::BeginFight()
{
    isOver = false;
    found.Clear();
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
    isOver = true;
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::AddLoot(const ItemChange &drop, const JobTask &monster, bool inGroup)
{
    const auto &item = GetItem(drop.ItemId);
    const bool isHeld = Win(drop, LootBag::IsSkipped(monster, inGroup));
    if (!isHeld || !(monster.IsBoss && inGroup)) // of which a popup tells
        NotifyOfRareDrop(item, monster);
    if (!isHeld && LootBag::IsSkipped())
        Popups::ShowLocalizedToast("combat", "added_item_to_collection_inv_full", {item});
}

void CombatLootAndHistoryManager::AddKronosLoot(const ItemChange &drop)
{
    Win(drop, true);
}

void CombatLootAndHistoryManager::SetupTutorialLoot()
{
    for (const auto &loot : SettingsDatabase::SharedSettings().TutorialCombatLoot)
        Win({loot.ItemId, loot.ItemAmount}, false);
}

bool CombatLootAndHistoryManager::CanLootAllItems() const
{
    auto after = Inventory().Prediction.Now();
    after.CollectAllLoot(PlayerFacts::Local());
    return isOver || after.Loot.IsEmpty();
}

void CombatLootAndHistoryManager::LootAllItems()
{
    if (!LootedItems().IsEmpty())
        CollectAll();
}

void CombatLootAndHistoryManager::CollectAll()
{
    Predict(CollectAllLootMessage(), [](Belongings &his) { his.CollectAllLoot(PlayerFacts::Local()); });
}

std::string CombatLootAndHistoryManager::CollectBeforeEnd()
{
    if (isOver)
        return {};
    CollectAll(); // also what the server has and he has not heard of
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
            [itemId](Belongings &his) { his.CollectLoot(itemId, PlayerFacts::Local()); });
}

void CombatLootAndHistoryManager::CollectAndLeave(std::function<void()> leave)
{
    // The question may outlast the scene, and with it this object.
    const auto collectAndLeave = FightManager::Instance().IfStillRunning([leave = std::move(leave)] {
        FightManager::Instance().Loot.CollectAll(); // also what the server has and he has not heard of
        leave();
    });
    if (CanLootAllItems())
        collectAndLeave();
    else
        Popups::Ask("leave_combat_item_warning", collectAndLeave, {.name = "leave_fight", .dangerous = true});
}

bool CombatLootAndHistoryManager::Win(const ItemChange &drop, bool skipsBag)
{
    if (LootedItems().IsEmpty())
        heldSince = Clock::Now();
    const bool isHeld = Inventory().ApplyChange(
        drop, [&](Belongings &his) { return his.Win(drop, skipsBag, PlayerFacts::Local()); });
    found.Add(drop.ItemId, drop.Amount);
    OnHistoryChanged();
    if (isHeld || isOver)
        return isHeld;
    OnLootCollectionChanged();
    OnLootFound(GetItem(drop.ItemId));
    return false;
}
