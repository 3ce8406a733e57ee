#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "data/inventory/Belongings.h"
#include "data/inventory/WornItems.h"
#include "data/items/ItemEnchantments.h"
#include "data/loadouts/LoadoutRules.h"
#include "data/market/MarketOffers.h"
#include "data/market/ReceivedItems.h"
#include "data/pets/PetExperiences.h"
#include "messages/AccountMessages.h"
#include "messages/MarketRecords.h"
#include "server/account/AdBoost.h"
#include "server/chat/PlayerChat.h"
#include "server/clan/ClanMembership.h"
#include "server/exterminating/ExterminatingRecords.h"
#include "server/quests/QuestRecords.h"

/// The skilling task that a player has chosen. It goes on while he is away.
struct PlayerTask {
    ::TaskType TaskType = {};
    int TaskId = 0;
    bool UseInventoryConsumables = false;
};

/// A named set of equipment.
struct Loadout {
    std::string Name; ///< may be empty
    std::vector<int> ItemIds;
};

/// What one of his pets works on, beside him.
struct PlayerPetTask {
    ::Skill Skill = {}; ///< the pet's
    int TaskId = 0;
};

/// The fight that a player has begun. Unless it is a boss's or a group's, it goes on while he is away.
struct PlayerFight {
    int TaskId = 0;
    ::AttackStyle AttackStyleWeakness = {};
    bool InGroup = false;
    bool Leads = false; ///< only in older saves: the key was spent, and goes back to the player
};

/// What the practice server keeps of a player beside his belongings. A member that an older save lacks has
/// the value given here.
struct PlayerFile {
    std::string Username;
    std::string Email; ///< empty for a guest, like the password
    std::string PasswordHash;
    std::string CustomId; ///< the device on which a guest began
    std::string Phone;    ///< to which codes go at each sign-in; empty without one
    std::vector<std::string> DeviceIds;
    std::string DeletionRequest; ///< why he wants his account deleted
    DateTime Created;
    bool IsVerified = false;
    bool IsCompanion = false;
    bool HasPlayed = false; ///< with a client, unlike companions and those who only fill the world
    ::GameMode GameMode{};
    FTUEStage TutorialStage{};
    OrderedMap<Skill, double> Experiences;
    WornItems Equipment;
    ItemEnchantments Enchantments;
    PotionEndTimes PotionEnds;             ///< also those that have passed
    OrderedMap<UpgradeType, int> Upgrades; ///< the highest owned tier of each, from 0
    OrderedMap<PlayerToggleableSetting, bool> Settings;
    std::vector<Loadout> Loadouts{LoadoutRules::Count};
    OrderedMap<TaskType, int> TaskLoadouts; ///< which of them he wears for it
    std::optional<PlayerTask> Task;
    PetExperiences Pets;
    std::optional<PlayerPetTask> PetTask;
    std::optional<PlayerFight> Fight;
    std::optional<PlayerFight> EndedFight;       ///< what it has brought is his, and still to be collected
    OrderedMap<PvmStatType, int> Kills;          ///< of bosses
    OrderedMap<Skill, CombatStyle> CombatStyles; ///< by the skill that hits with that kind of weapon
    std::optional<int> AutoEatPercentage;        ///< the health below which he eats by himself
    int UsedBossKey = 0;                         ///< its door is open until the fight is decided
    bool HasEntered = false;                     ///< the fight behind that door has begun
    AttackStyle DrawnWeakness = {};              ///< of the boss behind the door, if it changes
    bool HasSavedKey = false;                    ///< the clan's upgrade has saved the key that was used last
    OrderedMap<int, int> WaitingItems;           ///< won, but without room; see `RewardDelivery`
    ::AdBoost AdBoost;
    ClanMembership Clan;
    PlayerChat Chat;
    MarketOffers Offers;                            ///< his own, in the places where his client has them
    std::vector<FinalizedTradeRecordResult> Trades; ///< his last offers that traded anything, newest first
    ::ReceivedItems ReceivedItems;
    std::vector<ShopListingItem> Shop;          ///< what he offers in it
    std::vector<ShopListingItem> SoldWhileAway; ///< from it; he has the gold, and has yet to read of it
    QuestRecords Quests;
    ExterminatingRecords Exterminating;
    DateTime LastSeen; ///< his time away counts from here
};

/// One of the practice server's players. The rules of the game data ask him as they ask the player of a
/// client. All that he has is saved, by the records in Player.cpp.
struct Player : PlayerFacts, Belongings, PlayerFile {
    // The rules of his belongings, which then ask himself
    bool CanAddItem(int itemId, std::int64_t amount) const
    {
        return Belongings::CanAddItem(itemId, amount, *this);
    }
    bool AddItem(int itemId, std::int64_t amount) { return Belongings::AddItem(itemId, amount, *this); }
    void Apply(const ItemExchange &exchange) { Belongings::Apply(exchange, *this); }
    bool TryApplyAll(const ItemExchange &exchange) { return Belongings::TryApplyAll(exchange, *this); }
    int CurrentHealth() const { return Belongings::CurrentHealth(*this); }
    void AddHealth(int health) { Belongings::AddHealth(health, *this); }

    /// His worn combat pet gets its share, and his clan a tenth.
    void AddExperience(Skill skill, float experience);
    void SetLevel(Skill skill, int level);
    /// For the kind of weapon in his hand.
    void SetCombatStyle(CombatStyle style);
    /// For a deed that is worth so many. Nothing without a clan.
    void EarnClanCredits(int credits);
    /// Right after a shot: ammunition of which nothing is left comes off if the inventory has room for it.
    void TakeOffUsedUpAmmunition();

    bool IsInTutorial() const { return TutorialStage < FTUEStage::Completed; }
    /// His client asks him for it before anything else, and never later.
    bool MustChooseMode() const { return GameMode == ::GameMode::NotSelected && IsInTutorial(); }
    int GetTotalLevel() const;
    int GetLevel(Skill skill) const override;
    std::int64_t GetItemAmount(int itemId) const override { return AmountOf(itemId); }
    std::vector<int> GetEquippedItemIds() const override { return Equipment.ItemIds; }
    int GetLevelOfEquippedPet() const override { return Pets.GetLevelOfEquippedPet(*this); }
    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const override;
    bool PotionEffectIsActive(PotionType type) const override { return PotionEnds.IsActive(type); }
    int GetOwnedTiers(UpgradeType type) const override;
    bool ClanUpgradeIsUnlocked(UpgradeType type) const override;
    int GetClanHouseBoost() const override;
    bool ClanHasUnfinishedCombatQuest(int monsterTaskId) const override;
    bool HasActiveAdBoost() const override { return AdBoost.RunsSince.has_value(); }
    bool GetSettingValue(PlayerToggleableSetting setting) const override;
    CombatStyle GetCombatStyleFor(AttackStyle weapon) const override;
    bool EnemyIsPartOfAnActiveQuest(int monsterTaskId) const override
    {
        return Quests.Lists.NeedKillOf(monsterTaskId);
    }
    bool EnemyIsAssigned(const std::string &monsterName) const override
    {
        return Exterminating.Assignment && Exterminating.Assignment->MonsterName == monsterName;
    }
};

/// Past the tutorial.
Player NewPlayer(std::string username);

/// What the player's client is told when he signs in.
LoginDataMessage Snapshot(const Player &player);
