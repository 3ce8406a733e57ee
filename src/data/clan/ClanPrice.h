#pragma once

#include <optional>
#include <vector>

#include "data/items/ItemIdWithCost.h"
#include "data/skilling/SkillRequirement.h"

struct Guild;
struct House;
struct Upgrade;

/// The price and the requirements of a clan house or clan upgrade. Shared by client and server.
struct ClanPrice {
    int Credits = 0;
    std::vector<ItemIdWithCost> Items;            ///< taken from the clan vault
    std::vector<SkillRequirement> RequiredLevels; ///< skill levels that the clan needs

    explicit ClanPrice(const House &house);
    explicit ClanPrice(const Upgrade &upgrade);

    std::vector<ItemIdWithCost> FindMissingItems(const Guild &clan) const;
    /// The first requirement that the clan does not meet.
    std::optional<SkillRequirement> FindMissingLevel(const Guild &clan) const;
    bool HasEnoughCredits(const Guild &clan) const;
    bool CanBePaidBy(const Guild &clan) const;
};
