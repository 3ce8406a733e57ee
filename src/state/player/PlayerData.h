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

/// The player of this client: he owns the parts of his state, fills them from the login data, and answers
/// the rules of the game data as `PlayerFacts::Local()`. The `UpgradeManager` is made before him.
class PlayerData : public SceneSingleton<PlayerData>, public PlayerFacts
{
public:
    /// Every part is filled.
    static inline Event<> OnLoginDataInitialized;
    /// Outside production a server may send new login data during play: skills and inventory are its now.
    static inline Event<> OnLoginDataReloaded;
    /// The health and its maximum.
    static inline Event<int, int> OnHealthChanged;
    static inline Event<> OnClanCreditsAmountChanged;
    static inline Event<> OnDeath;
    /// With the name that he had before.
    static inline Event<const std::string &> OnUsernameChanged;
    /// What was in a chest. All is booked by then, as with the next one: the chest, and what was in each.
    static inline Event<const ItemStack &> OnChestOpened;
    static inline Event<const Item &, const std::vector<ItemStack> &> OnChestsOpened;

    /// From the end of the set-up until the player leaves.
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
    /// Something has come into his withdrawal box since he last looked.
    bool HasUnviewedReceivedItemsFromAnotherPlayer = false;
    ::GameMode GameMode = {};
    DateTime SessionLoginTime;
    CombatStyle ActiveCombatStyle = {};
    CombatStyle ActiveArcheryCombatStyle = {};
    CombatStyle ActiveMagicCombatStyle = {};

    PlayerData();
    ~PlayerData() override;

    /// Whether somebody whom the server names is the player. It writes every name exactly.
    static bool IsOwnName(const auto &username) { return username == Instance().Username; }
    /// The same for a name that he has typed, in any letter case.
    static bool IsOwnNameAsTyped(std::string_view username);

    /// When the scene starts: hands the session's login data to every part. A failure ends the session.
    bool SetupGameData();
    /// In his clan and for the session, too.
    void UpdateUsername(std::string newUsername);

    /// As it will be when the server has read what he has eaten.
    int CurrentHealth() const { return Inventory.Prediction.Expected().CurrentHealth(*this); }
    int MaxHealth() const { return Skills.GetLevel(Skill::Health); }
    // What the server tells, which may not have read that yet
    void SetCurrentHealth(int health);
    void AddHealth(int health);
    void ApplyDamage(int damage, bool invokeDeathEvent);
    void HandleDeath(bool invokeDeathEvent);
    /// By his own wish, outside of a fight.
    void Eat(const Item &food);
    /// What the server tells that he has eaten.
    void ApplyMeal(const Item &food);
    /// After he has learnt something.
    void HealAfterLevelUp(int levelBefore);

    /// Each kind of weapon has its own: these concern the one in the player's hand.
    CombatStyle GetCombatStyle() const { return GetCombatStyleFor(Equipment.GetAttackStyle()); }
    /// The server is told.
    void SetCombatStyle(CombatStyle style);
    /// The text key of the skill that it trains.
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
    /// Of what his shop sold while he was away. He has the gold already.
    void ApplyOfflineSales(const LoginDataMessage &snapshot);
    void RecordLogin() const;
    void OnLoginDataReceivedDebug(const LoginDataMessage &snapshot);

    void ChangeHealth(const PredictedBelongings::Action &change);
    void NotifyOfHealth();

    int knownHealth = 0; ///< to whoever follows it
    /// After the inventory, which does his own deeds again first.
    Subscription handlerFinished = MessageHandlers::OnEnd.Subscribe([this] { NotifyOfHealth(); });
    UnconfirmedChanges<const CombatStyle *, CombatStyle> unconfirmedStyles;
    int accumulatedClanCredits = 0;
    Subscription newLoginData;
    Routines routines;
};

/// What the player carries.
inline PlayerInventory &Inventory()
{
    return PlayerData::Instance().Inventory;
}
