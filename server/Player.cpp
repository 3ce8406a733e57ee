#include "server/Player.h"

#include "base/MapValues.h"
#include "base/NumericExtensions.h"
#include "data/clan/Guild.h"
#include "data/combat/AttackStyleStats.h"
#include "data/skilling/SkillManager.h"
#include "server/World.h"
#include "server/combat/AutoEating.h"

MESSAGE_RECORD(ItemStack, ItemId, Amount)
COMPLETE_RECORD(PlayerTask, TaskType, TaskId, UseInventoryConsumables)
COMPLETE_RECORD(PlayerPetTask, Skill, TaskId)
COMPLETE_RECORD(PetExperiences, BySkill)
COMPLETE_RECORD(PlayerFight, TaskId, AttackStyleWeakness, InGroup, Leads)
COMPLETE_RECORD(ItemChange, ItemId, Amount)
COMPLETE_RECORD(Loadout, Name, ItemIds)
COMPLETE_RECORD(PlayerOffer, IsBuyOffer, Record)
COMPLETE_RECORD(MarketOffers, Places)
COMPLETE_RECORD(WornItems, ItemIds, AmmunitionAmount)
COMPLETE_RECORD(ItemEnchantments, SkillsByItem)

/// Saves the inventory in the same format as `LoginDataMessage`: one element for each slot, null for an empty
/// slot.
template<>
struct Codec<ItemSlots> {
    using Stacks = std::vector<std::optional<ItemStack>>;

    static constexpr bool IsRecord = false;
    static bool IsDefault(const ItemSlots &) { return false; }
    static void Read(const Json &json, ItemSlots &slots)
    {
        slots = {};
        for (int slot = 0; const auto &stack : ReadRecord<Stacks>(json))
            slots.Put(slot++, stack);
    }
    static void Write(const ItemSlots &slots, std::string &out) { Codec<Stacks>::Write(slots.Stacks(), out); }
};

template<>
struct Codec<LootBag> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const LootBag &) { return false; }
    static void Read(const Json &json, LootBag &bag)
    {
        bag.Clear();
        for (const auto &[itemId, amount] : ReadRecord<std::vector<ItemChange>>(json))
            bag.Add(itemId, amount);
    }
    static void Write(const LootBag &bag, std::string &out)
    {
        Codec<std::vector<ItemChange>>::Write(bag.Stacks(), out);
    }
};

COMPLETE_RECORD(PlayerChat, Channels, Blocked, BlockedInChat, IsMuted, UnreadWhispers)
COMPLETE_RECORD(ReceivedItems, BySender)
TOLERANT_RECORD(ClanMembership, AccumulatedCredits, JoinDate, Invitations)
COMPLETE_RECORD(ExterminatingRecords, Points, Assignment, Unlocks)

// The macros list all members of `Belongings` and `PlayerFile`, the base structs of `Player`. A player is
// saved as one JSON object with the members of both structs.
#define BELONGINGS Inventory, Gold, Loot, Health
#define PLAYER_FILE \
    Username, Email, PasswordHash, CustomId, Phone, DeviceIds, DeletionRequest, Created, IsVerified, \
        IsCompanion, HasPlayed, GameMode, TutorialStage, Experiences, Equipment, Enchantments, PotionEnds, \
        Upgrades, Settings, Loadouts, TaskLoadouts, Task, Pets, PetTask, Fight, EndedFight, Kills, \
        CombatStyles, AutoEatPercentage, UsedBossKey, HasEntered, DrawnWeakness, HasSavedKey, WaitingItems, \
        AdBoost, Clan, Chat, Offers, Trades, ReceivedItems, Shop, SoldWhileAway, Quests, Exterminating, \
        LastSeen
COMPLETE_RECORD(Belongings, BELONGINGS)
COMPLETE_RECORD(PlayerFile, PLAYER_FILE)
TOLERANT_RECORD(Player, PLAYER_FILE, BELONGINGS)

void Player::AddExperience(Skill skill, float experience)
{
    const int healthLevel = GetLevel(Skill::Health);
    auto &total = Experiences.At(skill);
    total = SkillManager::AddExperience(total, experience);
    if (auto *guild = Clan.Guild)
        guild->SetExperience(skill, guild->SkillExperiences.At(skill) + experience / 10);
    HealAfterLevelUp(healthLevel, *this);
    Pets.AddShareOfGain(skill, NumericExtensions::SafeRoundToOneDecimal(experience), *this);
}

void Player::SetLevel(Skill skill, int level)
{
    Experiences.At(skill) = SkillManager::GetExperienceForLevel(level);
}

void Player::SetCombatStyle(CombatStyle style)
{
    CombatStyles.Set(AttackStyleStats::Of(GetAttackStyle()).AccuracySkill, style);
}

void Player::EarnClanCredits(int credits)
{
    if (!Clan.Guild)
        return;
    const int earned = Clan.Guild->ApplyCreditModifiers(credits);
    Clan.AccumulatedCredits += earned;
    Clan.Guild->AddClanCredits(earned);
}

void Player::UnequipUsedUpAmmunition()
{
    const auto *ammunition = Equipment.In(EquipmentSlot::Ammunition);
    if (ammunition && Equipment.AmmunitionAmount <= 0 && Equipment.CanTakeOff({ammunition}, Inventory, *this))
        Equipment.TakeOff(*ammunition);
}

int Player::GetTotalLevel() const
{
    int total = 0;
    for (const auto &[skill, experience] : Experiences)
        total += GetLevel(skill);
    return total;
}

int Player::GetLevel(Skill skill) const
{
    return SkillManager::GetLevelForExperience(ValueOr(Experiences, skill));
}

const OrderedMap<int, std::vector<Skill>> &Player::GetEnchantments() const
{
    return Enchantments.SkillsByItem;
}

int Player::GetOwnedTierCount(UpgradeType type) const
{
    const auto *tier = Upgrades.Find(type);
    return tier ? *tier + 1 : 0;
}

bool Player::GetSettingValue(PlayerToggleableSetting setting) const
{
    const auto *value = Settings.Find(setting);
    return value && *value;
}

CombatStyle Player::GetCombatStyleFor(AttackStyle weapon) const
{
    return ValueOr(CombatStyles, AttackStyleStats::Of(weapon).AccuracySkill, CombatStyle::Mixed);
}

bool Player::ClanUpgradeIsUnlocked(UpgradeType type) const
{
    return Clan.Guild && Clan.Guild->UpgradeIsUnlocked(type);
}

int Player::GetClanHouseBoost() const
{
    return Clan.Guild ? Clan.Guild->GetHouseBoost() : 0;
}

bool Player::ClanHasUnfinishedCombatQuest(int monsterTaskId) const
{
    return Clan.Guild && Clan.Guild->HasUnfinishedCombatQuest(monsterTaskId);
}

Player NewPlayer(std::string username)
{
    Player player;
    player.Username = std::move(username);
    player.TutorialStage = FTUEStage::Completed;
    player.Experiences = SkillManager::GetStartingExperiences();
    for (const auto &setting : MembersOf<PlayerToggleableSetting>().All())
        player.Settings.Add(PlayerToggleableSetting(setting.value), false);
    return player;
}

LoginDataMessage Snapshot(const Player &player)
{
    LoginDataMessage snapshot;
    snapshot.Username = player.Username;
    snapshot.NewPlayer = player.LastSeen == DateTime();
    snapshot.IsVerified = player.IsVerified;
    snapshot.GameMode = player.GameMode;
    snapshot.TutorialStage = player.TutorialStage;
    snapshot.SkillExperiencesJson = WriteRecord(player.Experiences);
    snapshot.Health = player.Health;
    snapshot.Gold = double(player.Gold);
    snapshot.InventoryJson = WriteRecord(player.Inventory);
    snapshot.EquipmentJson = WriteRecord(player.Equipment.ItemIds);
    snapshot.EquippedAmmunitionAmount = player.Equipment.AmmunitionAmount;
    snapshot.CombatStyle = std::uint8_t(player.GetCombatStyleFor(AttackStyle::None));
    snapshot.ArcheryCombatStyle = std::uint8_t(player.GetCombatStyleFor(AttackStyle::Archery));
    snapshot.MagicCombatStyle = std::uint8_t(player.GetCombatStyleFor(AttackStyle::Magic));
    snapshot.AutoEatPercentage =
        std::uint8_t(player.AutoEatPercentage.value_or(AutoEating::DefaultThreshold));
    snapshot.UsedBossKey = player.UsedBossKey;
    snapshot.KronosAttackStyleWeakness = player.DrawnWeakness;
    snapshot.Upgrades = player.Upgrades;
    snapshot.SerializedPlayerToggleableSettings = WriteRecord(player.Settings);
    snapshot.SerializedItemEnchantments = WriteRecord(player.GetEnchantments());
    for (const auto &[type, end] : player.PotionEnds)
        if (player.PotionEffectIsActive(type))
            snapshot.ActivePotionEffects.Add(type, end);
    snapshot.GuildHouseId = -1;
    snapshot.ItemsInWithdrawalBox = !player.ReceivedItems.BySender.IsEmpty();
    return snapshot;
}
