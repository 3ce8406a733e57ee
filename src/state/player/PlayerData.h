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

/// The local player. Owns the parts of the player's state, fills them from the login data, and provides them
/// to the game's rules as `PlayerFacts::Local()`. Must be constructed after `UpgradeManager`.
class PlayerData : public SceneSingleton<PlayerData>, public PlayerFacts
{
public:
    /// Raised after login, when all parts are filled.
    static inline Event<> OnLoginDataInitialized;
    /// Raised when the server has sent new login data during play, which replaces skills and inventory. Only
    /// happens outside production.
    static inline Event<> OnLoginDataReloaded;
    /// Passes the health and its maximum.
    static inline Event<int, int> OnHealthChanged;
    static inline Event<> OnClanCreditsAmountChanged;
    static inline Event<> OnDeath;
    /// Passes the previous username.
    static inline Event<const std::string &> OnUsernameChanged;
    /// Raised after the contents of a chest were added to the inventory. `OnChestsOpened` is for several
    /// chests at once and passes the chest and the contents of each.
    static inline Event<const ItemStack &> OnChestOpened;
    static inline Event<const Item &, const std::vector<ItemStack> &> OnChestsOpened;

    /// True from the end of the setup until the player leaves the game scene.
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
    /// Whether items from other players have arrived in the withdrawal box since the player last opened it.
    bool HasUnviewedReceivedItemsFromAnotherPlayer = false;
    ::GameMode GameMode = {};
    DateTime SessionLoginTime;
    CombatStyle ActiveCombatStyle = {};
    CombatStyle ActiveArcheryCombatStyle = {};
    CombatStyle ActiveMagicCombatStyle = {};

    PlayerData();
    ~PlayerData() override;

    /// Whether a username in a server message is the player's own. The server always uses the exact spelling.
    static bool IsOwnName(const auto &username) { return username == Instance().Username; }
    /// Whether a username that the player has typed is the player's own. Ignores upper and lower case.
    static bool IsOwnNameAsTyped(std::string_view username);

    /// Fills all parts from the session's login data. Called when the game scene starts. If that fails,
    /// disconnects and returns false.
    bool SetupGameData();
    /// Also updates the username in the clan, in the session and for achievements.
    void UpdateUsername(std::string newUsername);

    /// Includes the effect of food whose consumption the server has not confirmed yet.
    int CurrentHealth() const { return Inventory.Prediction.Expected().CurrentHealth(*this); }
    int MaxHealth() const { return Skills.GetLevel(Skill::Health); }
    // Changes sent by the server
    void SetCurrentHealth(int health);
    void AddHealth(int health);
    void ApplyDamage(int damage, bool invokeDeathEvent);
    void HandleDeath(bool invokeDeathEvent);
    /// Eats food outside of a fight. The effect is predicted until the server has processed it.
    void Eat(const Item &food);
    /// Applies food that the player has eaten according to the server.
    void ApplyFoodFromServer(const Item &food);
    /// Adds the health gained by a level up of the Health skill.
    void HealAfterLevelUp(int levelBefore);

    /// The selected combat style for the equipped weapon. Melee, archery and magic have separate styles.
    CombatStyle GetCombatStyle() const { return GetCombatStyleFor(Equipment.GetAttackStyle()); }
    /// Selects the combat style for the equipped weapon and notifies the server.
    void SetCombatStyle(CombatStyle style);
    /// The text key of the skill that the selected combat style trains.
    std::string GetSkillForActiveCombatStyle() const;

    int AccumulatedClanCredits() const { return accumulatedClanCredits; }
    void SetAccumulatedClanCredits(int credits);

    int GetLevel(Skill skill) const override { return Skills.GetLevel(skill); }
    std::int64_t GetItemAmount(int itemId) const override { return Inventory.GetItemAmount(itemId); }
    std::vector<int> GetEquippedItemIds() const override { return Equipment.Worn().ItemIds; }
    int GetLevelOfEquippedPet() const override;
    const OrderedMap<int, std::vector<Skill>> &GetEnchantments() const override;
    bool PotionEffectIsActive(PotionType type) const override { return Potions.PotionEffectIsActive(type); }
    int GetOwnedTiers(UpgradeType type) const override;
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
    /// Records and shows what the player's shop has sold while the player was offline. The gold is already in
    /// the login data.
    void ApplyOfflineSales(const LoginDataMessage &snapshot);
    void RecordLogin() const;
    void OnLoginDataReceivedDebug(const LoginDataMessage &snapshot);

    void ChangeHealth(const PredictedBelongings::Action &change);
    void RaiseHealthEvent();

    int lastReportedHealth = 0; ///< The health at the last `OnHealthChanged`.
    /// Declared after `Inventory`, so that the pending actions are replayed before `OnHealthChanged` is
    /// raised.
    Subscription handlerFinished = MessageHandlers::OnEnd.Subscribe([this] { RaiseHealthEvent(); });
    UnconfirmedChanges<const CombatStyle *, CombatStyle> unconfirmedStyles;
    int accumulatedClanCredits = 0;
    Subscription newLoginData;
    Routines routines;
};

/// The local player's items and gold.
inline PlayerInventory &Inventory()
{
    return PlayerData::Instance().Inventory;
}
