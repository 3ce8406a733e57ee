#pragma once

#include "base/DateTime.h"
#include "engine/Routine.h"
#include "session/UnconfirmedChanges.h"
#include "state/SceneSingleton.h"
#include "state/chat/PlayerBlocks.h"
#include "state/exterminating/PlayerExterminating.h"
#include "state/inventory/PlayerEquipment.h"
#include "state/inventory/PlayerEquipmentBonuses.h"
#include "state/inventory/PlayerInventory.h"
#include "state/items/PlayerEnchantments.h"
#include "state/loadouts/PlayerLoadouts.h"
#include "state/player/PlayerPotions.h"
#include "state/quests/PlayerQuests.h"
#include "state/settings/PlayerToggleableSettings.h"
#include "state/skilling/PlayerSkills.h"

/// The local player. Loads the login data into its members, and provides them to the game's rules as
/// `PlayerFacts::Local()`. Must be constructed after `UpgradeManager`.
class PlayerData : public SceneSingleton<PlayerData>, public PlayerFacts
{
public:
    /// Raised after login, when all data is loaded.
    static inline Event<> OnLoginDataInitialized;
    /// Raised when the server has sent new login data during play, which replaces the player's skills and
    /// inventory. Does not happen in production.
    static inline Event<> OnLoginDataReloaded;
    /// Passes the current and the maximum health.
    static inline Event<int, int> OnHealthChanged;
    static inline Event<> OnClanCreditsAmountChanged;
    static inline Event<> OnDeath;
    /// Passes the previous username.
    static inline Event<const std::string &> OnUsernameChanged;
    /// Raised when the player has opened one chest and received its contents. Passes the contents.
    static inline Event<const ItemStack &> OnChestOpened;
    /// Raised when the player has opened several chests of one kind at once. Passes the kind of chest, and
    /// the contents of each chest.
    static inline Event<const Item &, const std::vector<ItemStack> &> OnChestsOpened;

    /// True while the game scene is loaded and the login data was applied.
    static inline bool LoginDataInitialized = false;

    PlayerInventory Inventory;
    PlayerSkills Skills;
    PlayerEquipment Equipment{Inventory};
    PlayerEquipmentBonuses EquipmentBonuses;
    PlayerPotions Potions{Inventory};
    PlayerEnchantments Enchantments{Inventory, Skills, Equipment};
    PlayerLoadouts Loadouts;
    PlayerToggleableSettings ToggleableSettings;
    PlayerQuests Quests;
    PlayerExterminating Exterminating;
    PlayerBlocks Blocks;

    std::string Username;
    /// Whether another player has sent an item since the player last opened the withdrawal box.
    bool HasUnviewedReceivedItemsFromAnotherPlayer = false;
    ::GameMode GameMode = {};
    DateTime SessionLoginTime;
    CombatStyle ActiveCombatStyle = {}; ///< For melee weapons.
    CombatStyle ActiveArcheryCombatStyle = {};
    CombatStyle ActiveMagicCombatStyle = {};

    PlayerData();
    ~PlayerData() override;

    /// Whether a username in a server message is the player's own. Compares exactly, because the server
    /// always uses the exact spelling.
    static bool IsOwnName(const auto &username) { return username == Instance().Username; }
    /// Whether a username that the player has typed is the player's own. Ignores the difference between
    /// capitals and small letters.
    static bool IsOwnNameAsTyped(std::string_view username);

    /// Sets up the player from the session's login data. If that fails, disconnects and returns false.
    bool SetupGameData();
    /// Changes the username here, in the clan, in the session and in the achievements.
    void UpdateUsername(std::string newUsername);

    /// The player's current health. Includes the healing from food that the server has not confirmed yet.
    int CurrentHealth() const { return Inventory.Prediction.Expected().CurrentHealth(*this); }
    int MaxHealth() const { return Skills.GetLevel(Skill::Health); }
    // Handlers for the server's messages
    void SetCurrentHealth(int health);
    void AddHealth(int health);
    void ApplyDamage(int damage, bool invokeDeathEvent);
    void HandleDeath(bool invokeDeathEvent);
    /// Eats food outside of a fight. The client applies the effect immediately, without waiting for the
    /// server.
    void Eat(const Item &food);
    /// Applies food that the player has eaten in a fight. The server decides when that happens.
    void ApplyFoodFromServer(const Item &food);
    /// Adds health after a level up in the Health skill, which raises the maximum health.
    void HealAfterLevelUp(int levelBefore);

    /// The selected combat style for the type of the equipped weapon. Melee, archery and magic each have
    /// their own.
    CombatStyle GetCombatStyle() const { return GetCombatStyleFor(Equipment.GetAttackStyle()); }
    /// Selects a combat style for the type of the equipped weapon, and notifies the server.
    void SetCombatStyle(CombatStyle style);
    /// The text key of the skill that gains experience with the selected combat style.
    std::string GetSkillForActiveCombatStyle() const;

    int AccumulatedClanCredits() const { return accumulatedClanCredits; }
    void SetAccumulatedClanCredits(int credits);

    int GetLevel(Skill skill) const override { return Skills.GetLevel(skill); }
    std::int64_t GetItemAmount(int itemId) const override { return Inventory.GetItemAmount(itemId); }
    std::vector<int> GetEquippedItemIds() const override { return Equipment.Worn().ItemIds; }
    int GetLevelOfEquippedPet() const override;
    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const override;
    bool PotionEffectIsActive(PotionType type) const override { return Potions.PotionEffectIsActive(type); }
    int GetOwnedTierCount(UpgradeType type) const override;
    bool ClanUpgradeIsUnlocked(UpgradeType type) const override;
    int GetClanHouseBoost() const override;
    bool ClanHasUnfinishedCombatQuest(int monsterTaskId) const override;
    bool HasActiveAdBoost() const override;
    CombatStyle GetCombatStyleFor(AttackStyle weapon) const override;
    CombatStyle GetConfirmedCombatStyleFor(AttackStyle weapon) const override;
    bool GetSettingValue(PlayerToggleableSetting setting) const override;
    bool EnemyIsPartOfAnActiveQuest(int monsterTaskId) const override
    {
        return Quests.EnemyIsPartOfAnActiveQuest(monsterTaskId);
    }
    bool EnemyIsAssigned(const std::string &monsterName) const override
    {
        return Exterminating.TaskIsCurrentAssignment(monsterName);
    }

private:
    void SetupParts(const LoginDataMessage &snapshot);
    /// Shows what the player's shop has sold while the player was offline, and adds it to the trading
    /// history. The gold is already in the login data.
    void ApplyOfflineSales(const LoginDataMessage &snapshot);
    void RecordLogin() const;
    /// Applies login data that arrives during play, which only test servers send.
    void OnLoginDataReceivedDebug(const LoginDataMessage &snapshot);

    void ChangeHealth(const PredictedBelongings::Action &change);
    void RaiseHealthEvent();

    int lastReportedHealth = 0; ///< The health that was passed with the last `OnHealthChanged`.
    /// Raises `OnHealthChanged` after each server message. Must be declared after `Inventory`, which has to
    /// update the health first.
    Subscription updateAfterMessage =
        MessageHandlers::OnHandlerFinished.Subscribe([this] { RaiseHealthEvent(); });
    UnconfirmedChanges<const CombatStyle *, CombatStyle> unconfirmedStyles;
    int accumulatedClanCredits = 0;
    Subscription loginDataSubscription;
    Routines routines;
};

/// The local player's items and gold.
inline PlayerInventory &Inventory()
{
    return PlayerData::Instance().Inventory;
}
