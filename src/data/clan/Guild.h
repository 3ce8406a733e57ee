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

/// A clan with its rules. The client keeps its player's clan in this, and the practice server each of its
/// own.
struct Guild {
    using Members = OrderedMap<std::string, GuildMember>;
    using Quests = std::vector<DailyGuildQuest>;

    static constexpr int IRONMAN_CREDIT_MULTIPLIER = 3;
    /// In messages. 0 is the first house.
    static constexpr int NoHouse = -1;

    std::string Name;
    Members AllMembers; ///< by their exact names
    GuildVault Vault;
    std::optional<int> HouseId; ///< the place in `HouseDatabase::GuildHouseList`
    int ClanCredits = 0;
    int PurchasedClanVaultSlots = 0;
    /// Of every skill that can be trained.
    OrderedMap<Skill, float> SkillExperiences = NoExperience();
    std::unordered_set<UpgradeType> UnlockedUpgrades;

    // What applicants are told
    bool IsRecruiting = false;
    ClanCategory Status{};
    std::string PrimaryLanguage;
    std::string RecruitmentMessage;
    int MinimumTotalLevelRequired = 0;

    // Today's quests, and who has done most for them, the best first
    Quests DailySkillingQuests;
    Quests DailyCombatQuests;
    std::vector<std::string> SkillingContributors;
    std::vector<std::string> CombatContributors;
    DateTime NextQuestGenerationTime;

    // Members. Asking about a name that is no member throws.
    /// With one ironman among its members.
    bool IsIronmanClan() const;
    GuildRank GetPlayerRank(const std::string &name) const { return AllMembers.At(name).Rank; }
    bool PlayerHasAdminPriviledges(const std::string &name) const;
    bool PlayerHasVaultAccess(const std::string &name) const;
    /// The first one; null when nobody has the rank.
    const Members::Entry *TryGetPlayerWithRank(GuildRank rank) const;
    /// The leader first. Equals keep their order.
    void ReorderMembersBasedOnRank();
    /// The leader who hands his rank on becomes a deputy.
    void Promote(const std::string &name, GuildRank newRank);
    void Demote(const std::string &name);
    /// Claims the seat of an absent leader, who becomes a plain member. Nobody changes places.
    void ClaimLeadership(const std::string &newLeader);
    /// The leader leaves, and names another. Answers who he was; throws when there was none.
    std::string ReplaceLeader(const std::string &newLeader);
    /// He keeps his place. Nothing happens when the old name is no member's, or the new one is.
    void RenameMember(const std::string &oldName, const std::string &newName);
    void SetClanInfo(bool isRecruiting, ClanCategory status, std::string primaryLanguage,
                     int minimumTotalLevelRequired);
    /// Whether that can be asked of applicants.
    static bool CanRequireTotalLevel(int level) { return level >= 0 && level <= 2280; }

    // Skills
    /// Throws for `None`.
    int GetLevelInSkill(Skill skill) const;
    int GetTotalLevel() const;
    void SetExperience(Skill skill, float experience) { SkillExperiences.Set(skill, experience); }
    /// Takes the experience of those skills that a clan has.
    void UpdateSkills(const OrderedMap<Skill, float> &skillExperiences);
    static OrderedMap<Skill, float> NoExperience();

    // Credits. They stay within the 32 bits in which they travel.
    /// Ignores 0 and less: a message that tells nothing of the pool reads as 0.
    void SetClanCredits(int credits);
    void AddClanCredits(int credits);
    /// May leave a debt.
    void DeductClanCredits(int credits);
    /// What a member earns for a deed that is worth so many.
    int RunCreditsThroughModifiers(int credits) const;

    // Upgrades
    bool UpgradeIsUnlocked(UpgradeType type) const { return UnlockedUpgrades.contains(type); }
    int GetUnlockedUpgradesCount() const { return int(UnlockedUpgrades.size()); }
    void SetUnlockedUpgrades(const std::vector<UpgradeType> &upgrades);
    void AddUnlockedUpgrade(UpgradeType type) { UnlockedUpgrades.insert(type); }
    /// Clan events run one after another only in a clan that has shortened the wait between them.
    bool UpgradeIsOffered(UpgradeType type) const;
    void DebugResetUpgrade(UpgradeType type) { UnlockedUpgrades.erase(type); }
    void DebugResetAllUpgrades() { UnlockedUpgrades.clear(); }

    // The house
    /// Null without one.
    const ::House *House() const;
    /// What it adds to every member's skilling, in percent.
    int GetHouseBoost() const;
    /// As a message names it. An id that no house has is logged, and means none.
    void SetHouseId(int houseId);
    void SetActiveHouse(const ::House *house);
    /// The one that can be bought; null above the top one.
    const ::House *NextHouse() const;
    /// Only the next one is.
    bool HouseIsPurchasable(const ::House *house) const;
    /// Those up to the next one are.
    bool HouseIsViewable(const ::House *house) const;

    // Purchases, paid from the pool and the vault. What the vault lacks is not taken.
    /// False, and nothing is paid, when the clan has the top house already.
    bool PurchaseNextHouse();
    void PurchaseUpgrade(const Upgrade &upgrade);

    // Room in the vault, in kinds of items. Gold takes none.
    int GetMaxStorageCount() const;
    int GetMaxStorageCountWithoutIAP() const;
    void SetPurchasedClanVaultSlots(int slots) { PurchasedClanVaultSlots = slots; }
    /// Of a kind that is there already it takes any amount.
    bool HasRoomInVault(const Item &item, std::int64_t amount) const;
    int GetMaxPurchasableVaultSlots() const;

    // Quests
    /// A list that is missing leaves no quests of its kind, and their contributors as they were.
    void UpdateQuests(const std::optional<Quests> &skillingQuests,
                      const std::vector<std::string> &skillingContributors,
                      const std::optional<Quests> &combatQuests,
                      const std::vector<std::string> &combatContributors, DateTime nextGenerationTimestamp);
    /// All of today's, the completed ones too.
    const Quests &GetActiveSkillingQuests() const { return DailySkillingQuests; }
    const Quests &GetActiveCombatQuests() const { return DailyCombatQuests; }
    bool HasUnfinishedCombatQuest(int monsterTaskId) const;

    // Without a caller in the game.
    void AddPurchasedSlotsToVault(int amount);
    bool ClanVaultSlotsMaxedOut() const { return PurchasedClanVaultSlots >= GetMaxPurchasableVaultSlots(); }
};

/// The stacks that circulate only within a clan. Whoever leaves his clan loses them.
std::vector<ItemStack> FindClanItems(const ItemSlots &slots);
