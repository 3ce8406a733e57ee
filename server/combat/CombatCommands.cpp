#include "server/combat/CombatCommands.h"

#include <algorithm>

#include "data/combat/AttackStyleStats.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/CombatMessages.h"
#include "server/combat/Fights.h"
#include "server/console/PlayerCommands.h"

using namespace Arguments;

namespace
{
constexpr int GivenFood = 100, GivenArrows = 500, KeysPerBoss = 5;

/// Returns the sum of an item's bonuses for a player who attacks with this style.
int SumBonuses(AttackStyle style, const Item &item)
{
    const auto &family = AttackStyleStats::Of(style);
    return item.*family.AccuracyBonus + item.*family.StrengthBonus + item.DefenceBonus +
           item.ArcheryDefenceBonus + item.MagicDefenceBonus;
}

/// Returns the best item that the player has the level for, or `nullptr` if no item has any bonus.
const Item *FindBest(const Player &player, EquipmentSlot slot, AttackStyle style)
{
    const Item *best = nullptr;
    for (const auto &[itemId, entry] : ItemDatabase::ItemList) {
        const Item *candidate = entry;
        const auto &item = *candidate;
        const auto &required = item.LevelRequirement;
        if (item.EquipmentSlot != slot || item.IsCosmeticVariant() ||
            (required && player.GetLevel(required->Skill) < required->Level) ||
            (slot == EquipmentSlot::RightHand &&
             &AttackStyleStats::Of(item.Style) != &AttackStyleStats::Of(style)))
            continue;
        if (SumBonuses(style, item) > (best ? SumBonuses(style, *best) : 0))
            best = &item;
    }
    return best;
}

const Item &FindBestFood()
{
    const Item *best = nullptr;
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (!best || item->HealthAppliedOnConsume > best->HealthAppliedOnConsume)
            best = item;
    return *best;
}

/// Equips the item. The items that it replaces go into the inventory.
void EquipItem(Player &player, const Item &item)
{
    if (player.Equipment.Contains(item.ItemId))
        return;
    for (const auto *replacedItem : player.Equipment.FindReplacedItems(item)) {
        player.AddItem(replacedItem->ItemId, player.Equipment.AmountOf(*replacedItem));
        player.Equipment.TakeOff(*replacedItem);
    }
    player.Equipment.PutOn(item);
}

void EquipForMelee(Player &player)
{
    using enum EquipmentSlot;
    const auto *weapon = FindBest(player, RightHand, AttackStyle::Slash);
    for (const auto slot : {RightHand, LeftHand, Head, Body, Legs, Boots, Gloves, Cape, Amulet, Jewellery,
                            Bracelet, Belt, Earrings})
        if (const auto *item = FindBest(player, slot, AttackStyle::Slash);
            item && !(slot == LeftHand && weapon && weapon->TwoHanded))
            EquipItem(player, *item);
}

void AddSupplies(Player &player)
{
    player.AddItem(FindBestFood().ItemId, GivenFood);
    for (const int key : ItemDatabase::BOSS_KEY_ITEM_IDS)
        player.AddItem(key, KeysPerBoss);
    if (const auto *bow = FindBest(player, EquipmentSlot::RightHand, AttackStyle::Archery))
        player.AddItem(bow->ItemId, 1);
    if (const auto *arrow = FindBest(player, EquipmentSlot::Ammunition, AttackStyle::Archery))
        player.AddItem(arrow->ItemId, GivenArrows);
}

std::string PrepareForCombat(GameServer &gameServer, Player &player, std::istream &arguments)
{
    const int level = ReadBetween(arguments, 1, SettingsDatabase::SharedSettings().MaxSkillLevel);
    ReadEnd(arguments);
    const auto disconnectNote = EndConnection(gameServer, player);
    for (const auto skill :
         {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Archery, Skill::Magic, Skill::Health})
        player.SetLevel(skill, level);
    player.Health = 0;
    EquipForMelee(player);
    AddSupplies(player);
    using enum UpgradeType;
    for (const auto upgrade : {upgrade_kronos_protection, upgrade_boss_slayer, upgrade_kronos_item_boost})
        player.Upgrades.Set(upgrade, 0);
    return player.Username + " is equipped for level " + std::to_string(level) + disconnectNote;
}

std::string EndFight(GameServer &gameServer, Fights &fights, Player &player, std::istream &arguments)
{
    ReadEnd(arguments);
    if (!player.Fight)
        throw std::invalid_argument(player.Username + " is not in a fight");
    fights.End(player);
    gameServer.Notify(player, EndCombatMessage());
    return "The fight of " + player.Username + " is over";
}
} // namespace

void AddCombatCommands(Console &console, GameServer &gameServer, Fights &fights)
{
    console.Add(
        "Fights",
        {"arm PLAYER LEVEL",
         "gives the player combat levels, equipment, food, boss keys and upgrades; disconnects the player",
         [&](auto &arguments) {
             return PrepareForCombat(gameServer, console.ReadPlayer(arguments), arguments);
         }});
    console.Add("Fights", {"endfight PLAYER", "ends the player's fight", [&](auto &arguments) {
                               return EndFight(gameServer, fights, console.ReadPlayer(arguments), arguments);
                           }});
}
