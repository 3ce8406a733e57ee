#include "server/debug/DebugRequests.h"

#include <algorithm>

#include "data/inventory/InventoryLimits.h"
#include "data/items/DebugItems.h"
#include "data/pets/PetDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/DebugMessages.h"
#include "server/combat/PvmStats.h"

namespace
{
void AddItem(Player &player, const DebugAddItemMessage &request)
{
    if (!ItemDatabase::FindItem(request.ItemId))
        return;
    if (const std::int64_t amount = request.ItemAmount; amount > 0)
        player.AddItem(request.ItemId, amount);
    else
        player.RemoveItem(request.ItemId, std::min(-amount, player.GetItemAmount(request.ItemId)));
}

void SetLevel(Player &player, const DebugSetLevelMessage &request)
{
    const auto skill = request.Skill;
    const int level = request.Level;
    if (!player.Experiences.Contains(skill) || level < 1 ||
        level > SettingsDatabase::SharedSettings().MaxSkillLevel)
        return;
    player.SetLevel(skill, level);
    if (skill == Skill::Health)
        player.Health = level;
    if (PetDatabase::PetItemIds.Contains(skill))
        player.Pets.Add(skill, SkillManager::GetExperienceForLevel(level) * 0.2);
}

void ResetInventory(Player &player)
{
    player.Gold = 0;
    for (const auto *item : player.Inventory.Items())
        player.Inventory.Remove(item->ItemId, player.Inventory.AmountOf(item->ItemId));
    player.Equipment = {};
    player.Pets = {};
}

void FillWithJunk(Player &player)
{
    for (const auto *item : DebugItems::GetItems(player.Inventory, InventoryLimits::UnlockedSlots(player)))
        player.AddItem(item->ItemId, 1);
}
} // namespace

void AddDebugHandlers(GameServer &gameServer, Clans &clans, Players &players)
{
    const auto addHandler = [&gameServer]<class Message>(void (*apply)(Player &, const Message &)) {
        gameServer.Handle<Message>(
            [apply](auto &session, const Message &request) { apply(*session.Player, request); });
    };
    addHandler(AddItem);
    addHandler(SetLevel);
    gameServer.Handle<DebugResetInventoryMessage>(
        [](auto &session, auto &) { ResetInventory(*session.Player); });
    gameServer.Handle<DebugFillInventoryWithJunkMessage>(
        [](auto &session, auto &) { FillWithJunk(*session.Player); });
    gameServer.Handle<DebugClearUpgradeMessage>([&clans](auto &session, const auto &request) {
        session.Player->Upgrades.Remove(request.UpgradeType);
        if (auto *clan = clans.FindByPlayer(*session.Player))
            clan->Guild.DebugResetUpgrade(request.UpgradeType);
    });
    gameServer.Handle<DebugClearAllUpgradeMessage>([&clans](auto &session, auto &) {
        session.Player->Upgrades.Clear();
        if (auto *clan = clans.FindByPlayer(*session.Player))
            clan->Guild.DebugResetAllUpgrades();
    });
    gameServer.Handle<DebugSetPvmStatMessage>([&clans, &players](auto &session, const auto &request) {
        if (request.IsPlayer)
            PvmStats::Set(*session.Player, request.StatType, request.Value);
        else if (auto *clan = clans.FindByPlayer(*session.Player))
            PvmStats::Set(*clan, players, request.StatType, request.Value);
    });
}
