#include "server/console/VeteranCommand.h"

#include <algorithm>
#include <set>

#include "base/MapValues.h"
#include "data/pets/PetDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "server/SampleData.h"
#include "server/bots/Bots.h"
#include "server/clan/Clans.h"
#include "server/console/Console.h"
#include "server/console/PlayerCommands.h"
#include "server/inventory/Equipping.h"

namespace
{
constexpr int Level = 90; // enough for the first capes, but not the maximum
constexpr std::int64_t Gold = 20'000'000;
constexpr int VeteranFood = 500, VeteranArrows = 5'000, MaterialAmount = 300, TreasureAmount = 20;
constexpr int Points = 300, BossKills = 10;

constexpr const char *EquippedItems[] = {"warden_blade",   "bronze_helm",   "bronze_cuirass",
                                         "bronze_greaves", "bronze_shield", "flax_gloves",
                                         "gold_amulet",    "silver_ring",   "hearth_earrings"};
/// A bow and a staff in addition to the equipped sword, tools for the toolbelt, and jewellery for the
/// enchantment scrolls.
constexpr const char *CarriedItems[] = {"great_hazel_bow",      "great_rowan_staff", "plain_toolbelt",
                                        "great_copper_pickaxe", "great_reed_rod",    "great_copper_hatchet",
                                        "diamond_bracelet"};

/// Returns all items that any task costs.
std::set<int> FindMaterials()
{
    std::set<int> materials;
    for (const auto &[type, tasks] : TaskDatabase::Tasks)
        for (const auto &[id, task] : tasks)
            for (const auto &cost : task->Costs)
                materials.insert(cost.Item);
    materials.erase(ItemDatabase::GOLD_ITEM_ID);
    return materials;
}

bool IsTreasure(const Item &item)
{
    using enum ItemCategory;
    const auto category = ItemDatabase::GetItemCategory(item);
    return !item.Discontinued && (item.ActivatableType != ItemActivatableType::None || category == Keys ||
                                  category == EnchantmentScrolls || category == Consumables);
}

class Veteran
{
public:
    explicit Veteran(Player &player) : player(player) {}

    void Prepare()
    {
        player.IsVerified = true;
        player.TutorialStage = FTUEStage::Completed;
        if (player.GameMode == GameMode::NotSelected) // the client does not ask for it after the tutorial
            player.GameMode = GameMode::Default;
        player.Created = std::min(player.Created, GameTime::Now() - std::chrono::days(365));
        Train();
        UnlockUpgrades();
        EquipItems();
        AddSupplies();
    }

    /// Returns whether some items did not fit into the inventory.
    bool IsOverloaded() const { return isOverloaded; }

private:
    void Train()
    {
        for (const auto &[skill, experience] : player.Experiences)
            if (player.GetLevel(skill) < Level)
                player.SetLevel(skill, Level);
        player.Health = player.GetLevel(Skill::Health);
        player.Exterminating.Points = std::max(player.Exterminating.Points, Points);
        for (const auto &member : MembersOf<PvmStatType>().All())
            if (const auto type = PvmStatType(member.value); type != PvmStatType::None) {
                auto &kills = FindOrAdd(player.Kills, type);
                kills = std::max(kills, BossKills);
            }
    }

    /// Unlocks all inventory slots, and the first tier of every other upgrade, so that the shop still has
    /// better ones. Leaves out the automatic protection in boss fights, so that the player can try the manual
    /// one.
    void UnlockUpgrades()
    {
        for (const auto *upgrade : UpgradeDatabase::PlayerUpgradeList) {
            const int tiers = upgrade->Type == UpgradeType::upgrade_bank_space ? upgrade->Tiers : 1;
            if (upgrade->Type != UpgradeType::upgrade_kronos_protection && upgrade->IsFor(player.GameMode) &&
                player.GetOwnedTierCount(upgrade->Type) < tiers)
                player.Upgrades.Set(upgrade->Type, tiers - 1);
        }
    }

    void EquipItems()
    {
        for (const auto *name : EquippedItems)
            PutOn(SampleData::ItemNamed(name));
        PutOn(SampleData::ItemNamed("bronze_arrow"), VeteranArrows);
    }

    void AddSupplies()
    {
        FillUp(ItemDatabase::GOLD_ITEM_ID, Gold);
        FillUp(SampleData::ItemNamed("roast_dragon_steak").ItemId, VeteranFood);
        for (const auto *name : CarriedItems)
            FillUp(SampleData::ItemNamed(name).ItemId, 1);
        for (const auto &[skill, pet] : PetDatabase::PetItemIds)
            if (!PetDatabase::PetOfSkillTypeIsOwned(skill, player))
                FillUp(pet, 1);
        for (const int itemId : FindMaterials())
            FillUp(itemId, MaterialAmount);
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (IsTreasure(*item))
                FillUp(itemId, TreasureAmount);
    }

    /// Adds the item until the player has this amount. So a second `veteran` command only adds what the
    /// player has used up.
    void FillUp(int itemId, std::int64_t amount)
    {
        const auto missingAmount = amount - player.GetItemAmount(itemId);
        if (missingAmount > 0 && !player.AddItem(itemId, missingAmount))
            isOverloaded = true;
    }

    void PutOn(const Item &item, int amount = 1)
    {
        if (player.Equipment.Contains(item.ItemId))
            return;
        FillUp(item.ItemId, amount);
        Equipping::PutOn(player, item.ItemId, amount);
    }

    Player &player;
    bool isOverloaded = false;
};

/// Adds the player to the bots' clan, so that bots take part in its events. An ironman cannot join.
void AddToBotsClan(Player &player, Clans &clans, Bots &bots)
{
    auto *clan = clans.FindByPlayer(bots[BotName::Signe].Player);
    if (player.Clan.Guild || !clan || clan->IsFull() || player.GameMode == GameMode::Ironman)
        return;
    clans.Join(*clan, player);
    clan->Guild.Promote(player.Username, GuildRank::deputy);
    clans.Notify(*clan,
                 GuildMemberPromotedMessage{.PlayerName = player.Username, .NewRank = GuildRank::deputy});
}
} // namespace

void AddVeteranCommand(Console &console, GameServer &gameServer, Clans &clans, Bots &bots)
{
    const auto make = [&](std::istream &arguments) {
        auto &player = console.ReadPlayer(arguments);
        Arguments::ReadEnd(arguments);
        const auto disconnectNote = EndConnection(gameServer, player);
        Veteran veteran(player);
        veteran.Prepare();
        AddToBotsClan(player, clans, bots);
        return player.Username + " is a veteran" +
               (player.Clan.Guild ? " of " + player.Clan.Guild->Name : "") +
               (veteran.IsOverloaded() ? ", but some items did not fit into the inventory" : "") +
               disconnectNote;
    };
    console.Add("Players", {"veteran PLAYER",
                            "gives the player levels, equipment, pets, gold, upgrades and a clan, enough to "
                            "try everything; disconnects the player",
                            make});
}
