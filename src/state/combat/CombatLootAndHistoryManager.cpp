#include "state/combat/CombatLootAndHistoryManager.h"

#include "base/NumberFormat.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

namespace
{
void TellOfRareDrop(const Item &item, const JobTask &monster)
{
    const auto row = std::ranges::find(monster.Loot, item.ItemId, &EnemyLoot::ItemId);
    if (row == monster.Loot.end() ||
        row->Weight > SettingsDatabase::ClientSettings().MaxDropPercentageToShowRareLootNotification)
        return;
    Popups::ShowLocalizedToast(
        "combat", "monster_dropped_rare_item", {Markup::Localized(monster.Name), item},
        {.customAnimationTime = 20, .type = TogglableSoftMessagePopupType::rare_monster_drop});
}

bool TakesPlace(int itemId)
{
    return itemId != ItemDatabase::GOLD_ITEM_ID && !Inventory().ContainsItem(itemId);
}
} // namespace

CombatLootAndHistoryManager::CombatLootAndHistoryManager()
    : lackOfRoom(PlayerInventory::OnLackOfRoom.Subscribe([this] { GiveBack(); }))
{
}

double CombatLootAndHistoryManager::FightDurationTimer() const
{
    return Clock::Now() - fightStart;
}

void CombatLootAndHistoryManager::BeginFight()
{
    isOver = false;
    collected.clear();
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
    isCollectedToTheEnd = Requests::Count<CollectAllLootMessage>();
    bag.Clear();
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::AddLoot(const ItemChange &drop, const JobTask &monster)
{
    const auto &item = GetItem(drop.ItemId);
    TellOfRareDrop(item, monster);
    if (!LootBag::IsSkipped())
        return AddItemToLootCollection(drop);
    if (AddToInventory(drop))
        return;
    AddItemToLootCollection(drop);
    Popups::ShowLocalizedToast("combat", "added_item_to_collection_inv_full", {item});
}

void CombatLootAndHistoryManager::AddKronosLoot(const ItemChange &drop)
{
    if (!AddToInventory(drop))
        AddItemToLootCollection(drop);
}

void CombatLootAndHistoryManager::SetupTutorialLoot()
{
    for (const auto &loot : SettingsDatabase::SharedSettings().TutorialCombatLoot)
        AddItemToLootCollection({loot.ItemId, loot.ItemAmount});
}

bool CombatLootAndHistoryManager::CanLootAllItems() const
{
    return bag.Fits(Inventory().Slots());
}

void CombatLootAndHistoryManager::LootAllItems()
{
    if (!bag.IsEmpty())
        CollectAll();
}

void CombatLootAndHistoryManager::CollectAll()
{
    ++requestCount;
    for (const auto &stack : bag.TakeWhatFits(Inventory().Slots()))
        Collect(stack);
    NetworkClient::SendData(CollectAllLootMessage());
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::Collect(const ItemChange &stack)
{
    if (TakesPlace(stack.ItemId))
        collected.emplace_back(stack.ItemId, requestCount);
    Inventory().AddItem(GetItem(stack.ItemId), stack.Amount, true);
}

std::vector<int> CombatLootAndHistoryManager::UnreadItems() const
{
    const int read =
        requestCount - Requests::Count<CollectLootMessage>() - Requests::Count<CollectAllLootMessage>();
    std::vector<int> items;
    for (const auto &[itemId, request] : collected)
        if (request > read)
            items.push_back(itemId);
    return items;
}

/// The server had no room for it, either, and the fight's end takes it along.
void CombatLootAndHistoryManager::GiveBack()
{
    const auto unread = UnreadItems();
    if (unread.empty())
        return;
    const int itemId = unread.back();
    const int amount = Inventory().Slots().AmountOf(itemId); // with all that was dropped since
    collected.pop_back();
    Inventory().RemoveItem(GetItem(itemId), amount);
    if (isOver)
        return;
    bag.Add(itemId, amount);
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::LootBeforeTheEnd()
{
    if (!isOver)
        CollectAll(); // also what the server has and he has not heard of
    std::string lines;
    for (const auto &[itemId, amount] : bag.Stacks())
        lines += (lines.empty() ? "" : "<br>") + NumberFormat::Grouped(amount) + " × " +
                 Markup::Value(GetItem(itemId)).Text;
    if (!lines.empty())
        Popups::ShowLocalized("loot_left_behind", {Markup::Own(lines)});
}

void CombatLootAndHistoryManager::CollectLoot(const Item &item)
{
    if (!Inventory().CanAddItem(item, bag.AmountOf(item.ItemId), true))
        return;
    ++requestCount;
    Collect({item.ItemId, bag.Take(item.ItemId)});
    NetworkClient::SendData(CollectLootMessage{.ItemId = item.ItemId});
    OnLootCollectionChanged();
}

void CombatLootAndHistoryManager::CollectAndLeave(std::function<void()> leave)
{
    // The question may outlast the scene, and with it this object.
    const auto collectAndLeave = FightManager::Instance().IfItStillRuns([leave = std::move(leave)] {
        FightManager::Instance().Loot.CollectAll(); // also what the server has and he has not heard of
        leave();
    });
    if (CanLootAllItems())
        collectAndLeave();
    else
        Popups::Ask("leave_combat_item_warning", collectAndLeave, {.name = "leave_fight", .dangerous = true});
}

/// Whether the server has taken it out of its bag again: it reads now what the player has asked for before he
/// heard of the drop.
bool CombatLootAndHistoryManager::IsCollectedAlready(int itemId) const
{
    return isOver ? isCollectedToTheEnd
                  : Requests::Count<CollectAllLootMessage>() ||
                        Requests::Count<CollectLootMessage>(
                            [&](const auto &request) { return request.ItemId == itemId; });
}

void CombatLootAndHistoryManager::AddItemToLootCollection(const ItemChange &drop)
{
    if (IsCollectedAlready(drop.ItemId) && Inventory().CanAddItem(GetItem(drop.ItemId), drop.Amount)) {
        const bool takesPlace = TakesPlace(drop.ItemId);
        if (AddToInventory(drop) && takesPlace)
            collected.emplace_back(drop.ItemId, requestCount);
        return;
    }
    Remember(drop);
    if (isOver)
        return;
    bag.Add(drop.ItemId, drop.Amount);
    OnLootCollectionChanged();
    OnLootFound(GetItem(drop.ItemId));
}

bool CombatLootAndHistoryManager::AddToInventory(const ItemChange &drop)
{
    const bool fits = Inventory().AddIfItFits(GetItem(drop.ItemId), drop.Amount);
    if (fits)
        Remember(drop);
    return fits;
}

void CombatLootAndHistoryManager::Remember(const ItemChange &drop)
{
    found.Add(drop.ItemId, drop.Amount);
    OnHistoryChanged();
}
