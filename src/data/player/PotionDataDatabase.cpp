/*
 * Indexes the loaded potion data by type and builds the names and descriptions that players see.
 * `Initialize` must run before strengths or descriptions are requested. The index holds pointers
 * into the collection passed to it, so that collection must stay alive and its list must not be
 * changed afterwards.
 */
#include "data/player/PotionDataDatabase.h"

#include <array>

#include "base/Log.h"
#include "engine/LocalizationManager.h"

TOLERANT_RECORD(PotionData, PotionId, PotionType, ChanceOfTriggeringEffect, EffectStrengthPercentage,
                Duration)
STRICT_RECORD(Collection<PotionData>, _id, Items)

void PotionDataDatabase::Initialize(Collection<PotionData> &potions)
{
    // Clearing first drops the pointers from an earlier load.
    PotionsByType.Clear();
    for (const auto &potion : potions.All())
        PotionsByType.Add(potion.PotionType, &potion);
    Log::Info("Loaded " + std::to_string(PotionsByType.Size()) + " potion data entries!");
}

bool PotionDataDatabase::IsPotion(PotionType type)
{
    // This relies on the potions being consecutive in the enum, from `Swiftness` to
    // `AncientKnowledge`. A potion added outside this range would not be recognized.
    return type >= PotionType::Swiftness && type <= PotionType::AncientKnowledge;
}

std::string PotionDataDatabase::GetLocalizedName(PotionType type)
{
    // The keys must have the same order as the enum, because the distance from `Swiftness` is the
    // index. A type before `Swiftness` wraps around to a huge index, so `at` throws for it as
    // well.
    constexpr std::array keys = {
        "potion_of_swiftness",  "potion_of_negotiation", "potion_of_resurrection",
        "potion_of_forgery",    "potion_of_great_sight", "potion_of_trickery",
        "potion_of_dark_magic", "potion_of_pure_power",  "potion_of_ancient_knowledge"};
    return LocalizationManager::GetLocalizedValue(keys.at(size_t(type) - size_t(PotionType::Swiftness)));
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
    // Whole minutes only: 90 seconds are shown as 1.
    const auto minutes = std::to_string(item.PotionEffectDurationSeconds / 60);
    const auto &key = item.DescriptionLocKey;
    using LocalizationManager::GetLocalizedValue;

    if (!IsPotion(item.PotionType))
        return "Localization not found for potion type '" + EnumName(item.PotionType) + "'";
    // The number and order of the values must fit the placeholders in the localized text. Dark
    // magic shows chance and strength, forgery and trickery only the chance, and the other potions
    // only the strength. The minutes come last in each case.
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
