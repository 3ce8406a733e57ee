#pragma once

#include <optional>
#include <vector>

#include "data/items/ItemIdWithCost.h"
#include "data/skilling/SkillRequirement.h"

struct Guild;
struct House;
struct Upgrade;

/// What a house or an upgrade takes from a clan, and what the clan lacks of it. Client and server ask the
/// same.
struct ClanPrice {
    int Credits = 0;
    std::vector<ItemIdWithCost> Items;    ///< out of the vault
    std::vector<SkillRequirement> Levels; ///< that the clan must have reached

    explicit ClanPrice(const House &house);
    explicit ClanPrice(const Upgrade &upgrade);

    std::vector<ItemIdWithCost> FindMissingItems(const Guild &clan) const;
    /// The first one.
    std::optional<SkillRequirement> FindMissingLevel(const Guild &clan) const;
    bool HasEnoughCredits(const Guild &clan) const;
    bool CanBePaidBy(const Guild &clan) const;
};
