#pragma once

#include <string>
#include <vector>

#include "data/PlayerFacts.h"
#include "data/items/ItemIdWithCost.h"

/// The skill level that each tier of an upgrade requires.
struct SkillRequirements {
    ::Skill Skill = {};
    std::vector<int> Requirements;
};

/// A permanent upgrade, bought tier by tier for a player or a clan.
struct Upgrade {
    UpgradeType Type = {};
    int Tiers = 0;
    bool CanPurchaseInBulk = false;
    std::vector<std::string> TierNameLocKeys;
    std::vector<std::string> TierDescriptionLocKeys;
    std::vector<int> TierUnlocks; ///< the effect's strength at each tier; the unit depends on the upgrade
    std::vector<int> Costs;       ///< gold
    std::vector<ItemIdWithCost> ItemCosts;
    std::vector<::SkillRequirements> SkillRequirements;
    std::string CustomRequirementLocKey;
    int ClanCreditCost = 0;
    bool DisabledForIronmen = false;

    /// The strength of the effect at a tier, where 0 is the first tier. Logs a warning and returns 0 if the
    /// game data does not contain the value.
    int GetTierStrength(int tier) const;
    /// False for ironman players if the upgrade is not available to them.
    bool IsFor(GameMode mode) const { return !DisabledForIronmen || mode != GameMode::Ironman; }
    /// The icon for the player's current tier. Only housing has a separate icon for each tier.
    std::string GetSpritePath(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetSpritePathOfTier(int tier) const;

    /// True if `currentTier` is the last tier, where 0 is the first one. Returns false if the player does not
    /// own the upgrade. Currently unused.
    bool IsMaxTier(int currentTier, const PlayerFacts &player = PlayerFacts::Local()) const;
};
