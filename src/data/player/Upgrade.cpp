/*
 * Reads upgrades from the game data and answers questions about their tiers. Tiers are indexes
 * from 0, while the player's facts give the number of owned tiers, so the current tier is that
 * number minus 1.
 */
#include "data/player/Upgrade.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Record.h"

STRICT_RECORD(SkillRequirements, Skill, Requirements)
TOLERANT_RECORD(Upgrade, Type, Tiers, CanPurchaseInBulk, TierNameLocKeys, TierDescriptionLocKeys, TierUnlocks,
                Costs, ItemCosts, SkillRequirements, CustomRequirementLocKey, ClanCreditCost,
                DisabledForIronmen)

int Upgrade::GetTierStrength(int tier) const
{
    if (tier >= 0 && size_t(tier) < TierUnlocks.size())
        return TierUnlocks[size_t(tier)];
    // The two messages tell missing data from a tier outside the list.
    Log::Warning((TierUnlocks.empty() ? "TierUnlocks is null for upgrade "
                                      : "TierUnlocks is out of range for upgrade ") +
                 EnumName(Type));
    return 0;
}

bool Upgrade::IsMaxTier(int currentTier, const PlayerFacts &player) const
{
    if (player.GetOwnedTierCount(Type) <= 0)
        return false;
    return Tiers <= 1 || (currentTier > 0 && Tiers == currentTier + 1);
}

std::string Upgrade::GetSpritePath(const PlayerFacts &player) const
{
    // A player without the upgrade sees the icon of the first tier.
    return GetSpritePathOfTier(std::max(0, player.GetOwnedTierCount(Type) - 1));
}

std::string Upgrade::GetSpritePathOfTier(int tier) const
{
    // A housing tier without a name key falls back to the icon named after the upgrade type.
    const bool byTier = Type == UpgradeType::upgrade_housing && tier < std::ssize(TierNameLocKeys);
    return "UpgradeIcons/" + (byTier ? TierNameLocKeys[size_t(tier)] : EnumName(Type));
}
