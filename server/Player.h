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

/// The skilling task that a player has chosen. It continues while the player is offline.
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

/// The task that one of the player's pets works on.
struct PlayerPetTask {
    ::Skill Skill = {}; ///< the skill of the pet
    int TaskId = 0;
};

/// The fight that a player has started. It continues while the player is offline, unless it is against a
/// boss. A member of a group continues alone.
struct PlayerFight {
    int TaskId = 0;
    ::AttackStyle AttackStyleWeakness = {};
    bool InGroup = false;
    /// Only in older saves: the player led the fight with a boss key, and gets that key back.
    bool Leads = false;
};

/// What the server saves about a player, apart from `Belongings`. Members that are missing in an older save
/// keep their default values.
struct PlayerFile {
    std::string Username;
    std::string Email; ///< empty for guests, who have no password either
    std::string PasswordHash;
    std::string CustomId;               ///< device ID with which a guest signs in without a password
    std::string Phone;                  ///< number to which a code is sent at each sign-in; may be empty
    std::vector<std::string> DeviceIds; ///< all devices on which the player has signed in
    std::string DeletionRequest;        ///< the player's reason for deleting the account
    DateTime Created;
    bool IsVerified = false;
    bool IsCompanion = false; ///< whether this is a bot, which the server plays itself
    bool HasPlayed = false;   ///< has signed in with a client, unlike bots and sample players
    ::GameMode GameMode{};
    FTUEStage TutorialStage{};
    OrderedMap<Skill, double> Experiences;
    WornItems Equipment;
    ItemEnchantments Enchantments;
    PotionEndTimes PotionEnds;             ///< may include potions that have ended
    OrderedMap<UpgradeType, int> Upgrades; ///< highest owned tier of each upgrade; the first tier is 0
    OrderedMap<PlayerToggleableSetting, bool> Settings;
    std::vector<Loadout> Loadouts{LoadoutRules::Count};
    OrderedMap<TaskType, int> TaskLoadouts; ///< index of the loadout to equip for each type of task
    std::optional<PlayerTask> Task;
    PetExperiences Pets;
    std::optional<PlayerPetTask> PetTask;
    std::optional<PlayerFight> Fight;
    std::optional<PlayerFight> EndedFight; ///< last fight, if the player can still collect its loot
    OrderedMap<PvmStatType, int> Kills;    ///< number of kills of each boss
    /// Chosen combat styles. The key is the skill that decides how often the weapon hits, such as archery.
    OrderedMap<Skill, CombatStyle> CombatStyles;
    std::optional<int> AutoEatPercentage; ///< health in percent below which the player eats automatically
    int UsedBossKey = 0; ///< item ID of the key that unlocked a boss, until that fight is decided; 0 for none
    bool HasEntered = false;           ///< whether the fight against the unlocked boss has begun
    AttackStyle DrawnWeakness = {};    ///< weakness of the unlocked boss, if it is rolled for each fight
    bool HasSavedKey = false;          ///< whether a clan upgrade has kept the used key in the inventory
    OrderedMap<int, int> WaitingItems; ///< rewards that did not fit into the inventory; see `RewardDelivery`
    ::AdBoost AdBoost;
    ClanMembership Clan;
    PlayerChat Chat;
    MarketOffers Offers; ///< the player's own market offers, by slot
    /// The player's trade history: finished market offers, newest first.
    std::vector<FinalizedTradeRecordResult> Trades;
    ::ReceivedItems ReceivedItems;
    std::vector<ShopListingItem> Shop; ///< items for sale in the player's own shop
    /// Items that were sold while the player was offline. The player already has the gold, but was not
    /// notified.
    std::vector<ShopListingItem> SoldWhileAway;
    QuestRecords Quests;
    ExterminatingRecords Exterminating;
    DateTime LastSeen; ///< when the player was last signed in; offline progress starts here
};

/// A player on the server. Implements `PlayerFacts`, so that the rules in `data/` apply to players on the
/// server as they do on the client. Player.cpp defines the format in which all members are saved.
struct Player : PlayerFacts, Belongings, PlayerFile {
    // The functions of `Belongings`, with this player as the `PlayerFacts` argument.
    bool CanAddItem(int itemId, std::int64_t amount) const
    {
        return Belongings::CanAddItem(itemId, amount, *this);
    }
    bool AddItem(int itemId, std::int64_t amount) { return Belongings::AddItem(itemId, amount, *this); }
    void Apply(const ItemExchange &exchange) { Belongings::Apply(exchange, *this); }
    bool TryApplyAll(const ItemExchange &exchange) { return Belongings::TryApplyAll(exchange, *this); }
    int CurrentHealth() const { return Belongings::CurrentHealth(*this); }
    void AddHealth(int health) { Belongings::AddHealth(health, *this); }

    /// Adds experience in a skill. The equipped combat pet gets its share as well, and the clan a tenth.
    void AddExperience(Skill skill, float experience);
    void SetLevel(Skill skill, int level);
    /// Sets the combat style for the type of the equipped weapon.
    void SetCombatStyle(CombatStyle style);
    /// Adds credits for an action to the player and the clan, including the clan's bonuses. Does nothing
    /// without a clan.
    void EarnClanCredits(int credits);
    /// Unequips the ammunition if it is used up. Call this after each shot.
    void UnequipUsedUpAmmunition();

    bool IsBot() const { return IsCompanion; } ///< `IsCompanion` is the name in saved files
    bool IsInTutorial() const { return TutorialStage < FTUEStage::Completed; }
    /// True until a new player has chosen a game mode. The client asks for it only at the start of the
    /// tutorial.
    bool MustChooseMode() const { return GameMode == ::GameMode::NotSelected && IsInTutorial(); }
    int GetTotalLevel() const;
    int GetLevel(Skill skill) const override;
    std::int64_t GetItemAmount(int itemId) const override { return AmountOf(itemId); }
    std::vector<int> GetEquippedItemIds() const override { return Equipment.ItemIds; }
    int GetLevelOfEquippedPet() const override { return Pets.GetLevelOfEquippedPet(*this); }
    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const override;
    bool PotionEffectIsActive(PotionType type) const override { return PotionEnds.IsActive(type); }
    int GetOwnedTierCount(UpgradeType type) const override;
    bool ClanUpgradeIsUnlocked(UpgradeType type) const override;
    int GetClanHouseBoost() const override;
    bool ClanHasUnfinishedCombatQuest(int monsterTaskId) const override;
    bool HasActiveAdBoost() const override { return AdBoost.LastUpdate.has_value(); }
    bool GetSettingValue(PlayerToggleableSetting setting) const override;
    CombatStyle GetCombatStyleFor(AttackStyle weapon) const override;
    bool EnemyIsPartOfAnActiveQuest(int monsterTaskId) const override
    {
        return Quests.Lists.CountsKillsOf(monsterTaskId);
    }
    bool EnemyIsAssigned(const std::string &monsterName) const override
    {
        return Exterminating.Assignment && Exterminating.Assignment->MonsterName == monsterName;
    }
};

/// Returns a new player who has completed the tutorial.
Player NewPlayer(std::string username);

/// Returns what the player's client receives at sign-in.
LoginDataMessage Snapshot(const Player &player);
