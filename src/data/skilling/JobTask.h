#pragma once

#include <string>
#include <vector>

#include "data/PlayerFacts.h"
#include "data/combat/EnemyLoot.h"
#include "data/items/ItemIdWithCost.h"

/// A skill whose level raises the chance to plunder.
struct SkillAdvantage {
    ::Skill Skill = {};
    int LevelCap = 0; ///< the level at which the skill's share is full
};

/// A timed activity: a skilling task, a plundering target, an enchanting recipe, a monster or a boss.
struct JobTask {
    int TaskId = 0;   ///< place within its task type, given by the loader; messages name tasks by it
    std::string Name; ///< text key, and the icon's name
    ::Skill Skill = {};
    int LevelRequirement = 0;
    float BaseTime = 0; ///< milliseconds; 0 for a task without processing time, such as enchanting
    float CustomPetTimeMs = 0;
    float ExpReward = 0;
    float CustomPetExpReward = 0;
    int ItemReward = 0; ///< -1 for none
    int ItemAmount = 0;
    std::string IdentifiableType; ///< the group's name, given by the loader
    bool Disabled = false;
    bool IsSymbolTask = false;
    std::vector<ItemIdWithCost> Costs;
    int CustomIconId = 0;
    ::WeaponType WeaponType = {};

    bool RequireExterminatingTask = false;
    int AmountOfTargetsToAttack = 0;
    bool EnableProtections = false;
    int EnemyRigourLevel = 0;
    int EnemyStrengthLevel = 0;
    int EnemyDefenceLevel = 0;
    int EnemyArcheryLevel = 0;
    int EnemyMagicLevel = 0;
    int EnemyStrengthBonus = 0;
    int EnemyAccuracyBonus = 0;
    int EnemyArcheryAccuracyBonus = 0;
    int EnemyArcheryStrengthBonus = 0;
    int EnemyMagicAccuracyBonus = 0;
    int EnemyMagicStrengthBonus = 0;
    int EnemyDefenceBonus = 0;
    int EnemyArcheryDefenceBonus = 0;
    int EnemyMagicDefenceBonus = 0;
    AttackStyle UsedAttackStyle = {};
    AttackStyle AttackStyleWeakness = {};
    int EnemyAttackInterval = 0; ///< milliseconds
    int EnemyRespawnTime = 0;    ///< milliseconds; 0 for the common one
    int EnemyHealth = 0;         ///< above 0 for monsters only
    bool CanBeTeamed = false;
    int ItemIdRequired = 0; ///< the key that a boss fight uses up
    bool IsBoss = false;
    bool IsClanBoss = false;
    ::PvmStatType PvmStatType = {};
    std::vector<EnemyLoot> Loot;

    std::vector<SkillAdvantage> SkillAdvantages;
    std::vector<EnemyLoot> PlunderingLoot;
    int BaseSuccessChancePercentage = 0;

    int MagicLevelRequirement = 0;
    std::vector<int> UseableItemIds;
    std::vector<int> EnchantableItemIds;
    EnchantmentScrollType ScrollType = {};

    /// Whether the player has the level for it.
    bool IsUnlocked(const PlayerFacts &player = PlayerFacts::Local()) const
    {
        return player.GetLevel(Skill) >= LevelRequirement;
    }

    /// Null for a task that makes nothing, or an item that the game data lacks.
    const Item *GetProduct() const;

    /// Whether the player holds what that many completions cost, after all reductions.
    bool CanAfford(int costMultiplier, const PlayerFacts &player = PlayerFacts::Local()) const
    {
        return !FindMissing(costMultiplier, player);
    }
    /// The first thing that he lacks for them, or null.
    const Item *FindMissing(int costMultiplier, const PlayerFacts &player = PlayerFacts::Local()) const;
    /// A symbol goes onto worn jewellery, too, enchanted or not.
    bool IsPaidWithWornItem(const ItemIdWithCost &cost,
                            const PlayerFacts &player = PlayerFacts::Local()) const;
    /// What `CanAfford` asks of one cost line.
    std::int64_t GetAmountAskedFor(const ItemIdWithCost &cost, int costMultiplier,
                                   const PlayerFacts &player = PlayerFacts::Local()) const;
    /// A pet pays no gold and gets no reductions.
    bool PetCanAfford(int costMultiplier, const PlayerFacts &player = PlayerFacts::Local()) const;

    /// What one completion takes from the player.
    std::vector<ItemIdWithCost> GetCostsOfCompletion(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// How many pieces of its product one completion makes.
    int GetYield(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// The experience of one completion. Tasks without processing time get the ad boost in any case.
    float ApplyModifiersToExperience(bool includeAdBoost,
                                     const PlayerFacts &player = PlayerFacts::Local()) const;
    float ApplyModifiersToExperienceNoAdsBoost(const PlayerFacts &player = PlayerFacts::Local()) const;

    int GetRespawnTimeSeconds(const PlayerFacts &player = PlayerFacts::Local()) const;
    int GetRespawnTimeMS(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// With a row for "nothing" that fills the weights up to 100.
    std::vector<EnemyLoot> GetPlunderingLoot() const;

    bool IsWeakToStyle(AttackStyle style) const;
    bool IsHarvestingTask() const;
    bool IsCombatTask() const;

    // Without a caller in the game.
    bool IsBossTask() const { return IsBoss; }
};
