#pragma once

#include <optional>
#include <string>
#include <unordered_set>
#include <vector>

#include "data/clan/GuildRecords.h"
#include "data/clan/GuildVault.h"
#include "data/inventory/ItemSlots.h"

struct House;
struct Upgrade;

/// A clan and its rules. The client stores the player's own clan in this type, the practice server all of its
/// clans.
struct Guild {
    using Members = OrderedMap<std::string, GuildMember>;
    using Quests = std::vector<DailyGuildQuest>;

    static constexpr int IRONMAN_CREDIT_MULTIPLIER = 3;
    /// The house id in messages for a clan without a house. The first house has the id 0.
    static constexpr int NoHouse = -1;
    static constexpr int MaxRequiredTotalLevel = 2280;

    std::string Name;
    Members AllMembers; ///< the keys are player names, case-sensitive
    GuildVault Vault;
    std::optional<int> HouseId; ///< the clan's house: its index in `HouseDatabase::GuildHouseList`
    int ClanCredits = 0;
    int PurchasedClanVaultSlots = 0;
    /// Contains every skill except `None`.
    OrderedMap<Skill, float> SkillExperiences = NoExperience();
    std::unordered_set<UpgradeType> UnlockedUpgrades;

    // Recruitment settings, visible to applicants
    bool IsRecruiting = false;
    ClanCategory Status{}; ///< the clan's category: casual, competitive or hardcore
    std::string PrimaryLanguage;
    std::string RecruitmentMessage;
    int MinimumTotalLevelRequired = 0;

    // Today's quests, and the members who have contributed to them, highest contribution first.
    Quests DailySkillingQuests;
    Quests DailyCombatQuests;
    std::vector<std::string> SkillingContributors;
    std::vector<std::string> CombatContributors;
    DateTime NextQuestGenerationTime;

    // Members. Functions that take a member's name throw if there is no such member, unless noted otherwise.

    /// True if at least one member plays in ironman mode.
    bool IsIronmanClan() const;
    GuildRank GetPlayerRank(const std::string &name) const { return AllMembers.At(name).Rank; }
    bool PlayerHasAdminPriviledges(const std::string &name) const;
    bool PlayerHasVaultAccess(const std::string &name) const;
    /// The first member with that rank; `nullptr` if there is none.
    const Members::Entry *TryGetPlayerWithRank(GuildRank rank) const;
    /// Sorts by rank, leader first. Members of equal rank keep their order.
    void ReorderMembersBasedOnRank();
    /// If the new rank is leader, the current leader becomes a deputy.
    void Promote(const std::string &name, GuildRank newRank);
    void Demote(const std::string &name);
    /// Replaces an inactive leader, who becomes a plain member. Does not reorder the members.
    void ClaimLeadership(const std::string &newLeader);
    /// Removes the current leader from the clan and promotes `newLeader`. Returns the old leader's name.
    /// Throws if the clan has no leader.
    std::string ReplaceLeader(const std::string &newLeader);
    /// Keeps the member's position in the list. Does nothing if `oldName` is not a member or `newName`
    /// already is one.
    void RenameMember(const std::string &oldName, const std::string &newName);
    void SetClanInfo(bool isRecruiting, ClanCategory category, std::string primaryLanguage,
                     int minimumTotalLevelRequired);
    /// True if applicants can be required to have that total level.
    static bool CanRequireTotalLevel(int level) { return level >= 0 && level <= MaxRequiredTotalLevel; }

    /// Throws for `Skill::None`.
    int GetLevelInSkill(Skill skill) const;
    int GetTotalLevel() const;
    void SetExperience(Skill skill, float experience) { SkillExperiences.Set(skill, experience); }
    /// Overwrites the experience of the given skills. Ignores skills that a clan does not have.
    void UpdateSkills(const OrderedMap<Skill, float> &skillExperiences);
    static OrderedMap<Skill, float> NoExperience();

    // Clan credits. They are clamped to 32 bits, because messages send them as `int`.

    /// Ignores values of 0 or less, because a message without a credit balance is read as 0.
    void SetClanCredits(int credits);
    void AddClanCredits(int credits);
    /// The balance can become negative.
    void DeductClanCredits(int credits);
    /// The credits that the clan gets for an action that normally gives `credits`. Ironman clans get more.
    int ApplyCreditModifiers(int credits) const;

    bool UpgradeIsUnlocked(UpgradeType type) const { return UnlockedUpgrades.contains(type); }
    int GetUnlockedUpgradesCount() const { return int(UnlockedUpgrades.size()); }
    void SetUnlockedUpgrades(const std::vector<UpgradeType> &upgrades);
    void AddUnlockedUpgrade(UpgradeType type) { UnlockedUpgrades.insert(type); }
    /// False if the clan must buy another upgrade first. Does not check whether the clan has enough credits.
    bool UpgradeIsAvailable(UpgradeType type) const;
    void DebugResetUpgrade(UpgradeType type) { UnlockedUpgrades.erase(type); }
    void DebugResetAllUpgrades() { UnlockedUpgrades.clear(); }

    /// Returns `nullptr` if the clan has no house.
    const ::House *House() const;
    /// The skilling boost for every member, in percent.
    int GetHouseBoost() const;
    /// Sets the house by the id from a message. If the id is unknown, logs an error and leaves the clan
    /// without a house.
    void SetHouseId(int houseId);
    void SetActiveHouse(const ::House *house);
    /// The house that the clan can buy next; `nullptr` if it already has the last one.
    const ::House *NextHouse() const;
    /// True only for the house after the current one.
    bool HouseIsPurchasable(const ::House *house) const;
    /// True for all houses up to the one after the current house.
    bool HouseIsViewable(const ::House *house) const;

    // Purchases, paid with clan credits and items from the vault. They do not check whether the clan can
    // afford the price.

    /// Returns false and charges nothing if the clan already has the last house.
    bool PurchaseNextHouse();
    void PurchaseUpgrade(const Upgrade &upgrade);

    // The maximum number of different items in the vault, without gold. `IAP` stands for slots that the clan
    // has purchased.
    int GetMaxStorageCount() const;
    int GetMaxStorageCountWithoutIAP() const;
    void SetPurchasedClanVaultSlots(int slots) { PurchasedClanVaultSlots = slots; }
    /// For gold, true if the vault's maximum is not exceeded. For other items, true if the vault already
    /// contains the item or has a free slot.
    bool HasRoomInVault(const Item &item, std::int64_t amount) const;
    int GetMaxPurchasableVaultSlots() const;

    /// Replaces the clan's daily quests and their contributors. If `skillingQuests` or `combatQuests` is
    /// missing, removes the old quests of that kind, but keeps their contributors.
    void UpdateQuests(const std::optional<Quests> &skillingQuests,
                      const std::vector<std::string> &skillingContributors,
                      const std::optional<Quests> &combatQuests,
                      const std::vector<std::string> &combatContributors, DateTime nextGenerationTimestamp);
    /// Today's quests. They stay active until the next day, even if they are completed.
    const Quests &GetActiveSkillingQuests() const { return DailySkillingQuests; }
    const Quests &GetActiveCombatQuests() const { return DailyCombatQuests; }
    bool HasUnfinishedCombatQuest(int monsterTaskId) const;

    void AddPurchasedSlotsToVault(int amount);
    /// Currently unused.
    bool ClanVaultSlotsMaxedOut() const { return PurchasedClanVaultSlots >= GetMaxPurchasableVaultSlots(); }
};

/// Finds the clan's items in the inventory of a member, who loses them when leaving the clan.
std::vector<ItemStack> FindClanItems(const ItemSlots &slots);
