#include "data/items/PotionDataDatabase.h"

#include "base/Log.h"
#include "engine/LocalizationManager.h"

TOLERANT_RECORD(PotionData, PotionId, PotionType, ChanceOfTriggeringEffect, EffectStrengthPercentage,
                Duration)
STRICT_RECORD(Collection<PotionData>, _id, Items)

void PotionDataDatabase::Initialize(Collection<PotionData> &potions)
{
    PotionsByType.Clear();
    for (const auto &potion : potions.All())
        PotionsByType.Add(potion.PotionType, &potion);
    Log::Info("Loaded " + std::to_string(PotionsByType.Size()) + " potion data entries!");
}

int PotionDataDatabase::GetStrength(PotionType type)
{
    if (const auto *potion = PotionsByType.Find(type))
        return (*potion)->EffectStrengthPercentage;
    Log::Error("There is no potion data for " + EnumName(type));
    return 0;
}

std::string PotionDataDatabase::GetLocalizedTextForPotionItem(const Item &item)
{
    const auto &potion = *PotionsByType.At(item.PotionType);
    const auto chance = std::to_string(potion.ChanceOfTriggeringEffect);
    const auto strength = std::to_string(potion.EffectStrengthPercentage);
    const auto minutes = std::to_string(item.PotionEffectDurationSeconds / 60);
    const auto &key = item.DescriptionLocKey;
    using LocalizationManager::GetLocalizedValue;

    if (item.PotionType < PotionType::Swiftness || item.PotionType > PotionType::AncientKnowledge)
        return "Localization not found for potion type '" + EnumName(item.PotionType) + "'";
    switch (item.PotionType) {
    case PotionType::DarkMagic:
        return GetLocalizedValue(key, chance, strength, minutes);
    case PotionType::Forgery:
    case PotionType::Trickery:
        return GetLocalizedValue(key, chance, minutes);
    default:
        return GetLocalizedValue(key, strength, minutes);
    }
}
