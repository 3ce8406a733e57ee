#pragma once

#include <string>
#include <vector>

#include "data/PlayerFacts.h"
#include "data/items/ItemIdWithCost.h"

/// The level of a skill that each tier of an upgrade asks for.
struct SkillRequirements {
    ::Skill Skill = {};
    std::vector<int> Requirements;
};

/// A lasting improvement, bought tier by tier for the player or for the clan.
struct Upgrade {
    UpgradeType Type = {};
    int Tiers = 0;
    bool CanPurchaseInBulk = false;
    std::vector<std::string> TierNameLocKeys;
    std::vector<std::string> TierDescriptionLocKeys;
    std::vector<int> TierUnlocks; ///< the benefit of each tier; what it means is the feature's matter
    std::vector<int> Costs;       ///< gold
    std::vector<ItemIdWithCost> ItemCosts;
    std::vector<::SkillRequirements> SkillRequirements;
    std::string CustomRequirementLocKey;
    int ClanCreditCost = 0;
    bool DisabledForIronmen = false;

    /// The benefit of a tier, counted from 0; 0 with a warning when the data gives none.
    int GetTierStrength(int tier) const;
    /// Some are not for ironmen.
    bool IsFor(GameMode mode) const { return !DisabledForIronmen || mode != GameMode::Ironman; }
    /// Where its picture lies. Housing shows the house that the player owns, or else the first.
    std::string GetSpritePath(const PlayerFacts &player = PlayerFacts::Local()) const;
    std::string GetSpritePathOfTier(int tier) const;

    // Without a caller in the game.
    /// `currentTier` counts from 0. Never true of an upgrade that the player does not own.
    bool IsMaxTier(int currentTier, const PlayerFacts &player = PlayerFacts::Local()) const;
};
