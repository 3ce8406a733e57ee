#pragma once

#include <string>
#include <vector>

#include "data/PlayerFacts.h"
#include "data/combat/EnemyLoot.h"
#include "data/items/ItemIdWithCost.h"

/// A skill that raises the success rate of a plundering task.
struct SkillAdvantage {
    ::Skill Skill = {};
    int LevelCap = 0; ///< level from which the skill gives its full bonus
};

/// A timed activity: a skilling task, a plundering target, an enchanting recipe, a monster or a boss.
struct JobTask {
    int TaskId = 0;   ///< index within the task type, set by the loader; identifies the task in messages
    std::string Name; ///< translation key and icon name
    ::Skill Skill = {};
    int LevelRequirement = 0;
    float BaseTime = 0;        ///< milliseconds; 0 for instant tasks such as enchanting
    float CustomPetTimeMs = 0; ///< the time that a pet needs; 0 for the default
    float ExpReward = 0;
    float CustomPetExpReward = 0; ///< experience for a pet; if 0, the pet gets `ExpReward`
    int ItemReward = 0;           ///< item id; -1 for none
    int ItemAmount = 0;
    std::string IdentifiableType; ///< name of the task's group, such as a combat region; set by the loader
    bool Disabled = false;
    bool IsSymbolTask = false; ///< sets a symbol into a piece of jewellery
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
    int EnemyRespawnTime = 0;    ///< milliseconds; 0 for the default
    int EnemyHealth = 0;         ///< above 0 only for monsters
    bool CanBeTeamed = false;
    int ItemIdRequired = 0; ///< item id of the key that a boss fight uses up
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

    /// True if the player has the required level.
    bool IsUnlocked(const PlayerFacts &player = PlayerFacts::Local()) const
    {
        return player.GetLevel(Skill) >= LevelRequirement;
    }

    /// The item that the task produces; `nullptr` if there is none, or if the game data does not contain it.
    const Item *GetProduct() const;

    /// True if the player has the materials to complete the task `completions` times, after all cost
    /// reductions.
    bool CanAfford(int completions, const PlayerFacts &player = PlayerFacts::Local()) const
    {
        return !FindMissingMaterial(completions, player);
    }
    /// The first item that the player lacks to complete the task `completions` times; `nullptr` if nothing
    /// is missing.
    const Item *FindMissingMaterial(int completions, const PlayerFacts &player = PlayerFacts::Local()) const;
    /// True if the player can pay this cost with an equipped item. Only tasks that set a symbol into
    /// jewellery accept equipped items, enchanted or not.
    bool IsPaidWithEquippedItem(const ItemIdWithCost &cost,
                                const PlayerFacts &player = PlayerFacts::Local()) const;
    /// The amount of an item that the player needs to complete the task `completions` times, after the
    /// player's cost reductions.
    std::int64_t GetReducedAmount(const ItemIdWithCost &cost, int completions,
                                  const PlayerFacts &player = PlayerFacts::Local()) const;
    /// True if the player has the materials for a pet to complete the task `completions` times. Pets pay
    /// no gold and get no cost reductions.
    bool PetCanAfford(int completions, const PlayerFacts &player = PlayerFacts::Local()) const;

    /// The items that one completion uses up, after the player's cost reductions.
    std::vector<ItemIdWithCost> GetCostsOfCompletion(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// The number of items that one completion produces.
    int GetYield(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// The experience for one completion, with all boosts of the player. For tasks that take no time,
    /// includes the ad boost even if `includeAdBoost` is false.
    float ApplyModifiersToExperience(bool includeAdBoost,
                                     const PlayerFacts &player = PlayerFacts::Local()) const;
    float ApplyModifiersToExperienceNoAdsBoost(const PlayerFacts &player = PlayerFacts::Local()) const;

    int GetRespawnTimeSeconds(const PlayerFacts &player = PlayerFacts::Local()) const;
    int GetRespawnTimeMS(const PlayerFacts &player = PlayerFacts::Local()) const;

    /// The loot of a plundering task, with an additional entry that drops nothing, so that the weights add up
    /// to 100.
    std::vector<EnemyLoot> GetPlunderingLoot() const;

    bool IsWeakToStyle(AttackStyle style) const;
    bool IsHarvestingTask() const;
    bool IsCombatTask() const;

    // Currently unused.
    bool IsBossTask() const { return IsBoss; }
};
