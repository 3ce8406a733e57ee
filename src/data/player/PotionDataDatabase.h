#pragma once

#include "data/items/Item.h"
#include "data/loading/Collection.h"

struct PotionData {
    int PotionId = 0;
    ::PotionType PotionType = {};
    int ChanceOfTriggeringEffect = 0; ///< percent
    int EffectStrengthPercentage = 0;
    int Duration = 0;
};

/// What each potion does while it lasts.
namespace PotionDataDatabase
{
inline OrderedMap<PotionType, const PotionData *> PotionsByType;

void Initialize(Collection<PotionData> &potions);
/// False for `None`, and for a number that is no kind of potion.
bool IsEffect(PotionType type);
/// What an effect is called. Throws for anything else.
std::string GetLocalizedName(PotionType type);
/// In percent; 0 with a line in the log for a potion that the game data lacks.
int GetStrength(PotionType type);
/// The description of a potion item.
std::string GetLocalizedTextForPotionItem(const Item &item);
} // namespace PotionDataDatabase
