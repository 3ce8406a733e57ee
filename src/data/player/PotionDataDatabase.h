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

/// The effects of all potions.
namespace PotionDataDatabase
{
inline OrderedMap<PotionType, const PotionData *> PotionsByType;

void Initialize(Collection<PotionData> &potions);
/// True if the type is a potion of the game. False for `None` and unknown numbers.
bool IsPotion(PotionType type);
/// The potion's name in the player's language. Throws if `IsPotion` is false for the type.
std::string GetLocalizedName(PotionType type);
/// The strength of the potion's effect, in percent. Logs an error and returns 0 if the game data does not
/// contain the potion.
int GetStrength(PotionType type);
/// The description of a potion item in the player's language.
std::string GetLocalizedTextForPotionItem(const Item &item);
} // namespace PotionDataDatabase
