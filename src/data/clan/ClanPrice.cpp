#include "data/clan/ClanPrice.h"

#include <algorithm>

#include "data/clan/Guild.h"
#include "data/clan/HouseDatabase.h"
#include "data/player/Upgrade.h"

ClanPrice::ClanPrice(const House &house)
    : Credits(house.ClanCreditCost), Items(house.Costs), RequiredLevels(house.SkillRequirements)
{
}

/// Reads the price of a clan upgrade. Uses only the first required level of each skill: upgrades list one
/// level for each tier, and clan upgrades have a single tier. A level of 0 is no requirement.
ClanPrice::ClanPrice(const Upgrade &upgrade) : Credits(upgrade.ClanCreditCost), Items(upgrade.ItemCosts)
{
    for (const auto &[skill, levels] : upgrade.SkillRequirements)
        if (!levels.empty() && levels.front() != 0)
            RequiredLevels.push_back({skill, levels.front()});
}

std::vector<ItemIdWithCost> ClanPrice::FindMissingItems(const Guild &clan) const
{
    auto missing = Items;
    std::erase_if(missing, [&](const ItemIdWithCost &cost) {
        return clan.Vault.HasEnoughOfItem(ItemDatabase::GetItem(cost.Item), cost.Amount);
    });
    return missing;
}

std::optional<SkillRequirement> ClanPrice::FindMissingLevel(const Guild &clan) const
{
    const auto missing = std::ranges::find_if(RequiredLevels, [&](const SkillRequirement &requirement) {
        return clan.GetLevelInSkill(requirement.Skill) < requirement.Level;
    });
    return missing == RequiredLevels.end() ? std::nullopt : std::optional(*missing);
}

bool ClanPrice::HasEnoughCredits(const Guild &clan) const
{
    return clan.ClanCredits >= Credits;
}

bool ClanPrice::CanBePaidBy(const Guild &clan) const
{
    return HasEnoughCredits(clan) && FindMissingItems(clan).empty() && !FindMissingLevel(clan);
}
