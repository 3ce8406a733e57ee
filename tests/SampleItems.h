#pragma once

#include "data/items/ItemDatabase.h"

/// Items in the sample game data that many tests use.
namespace SampleItems
{
enum : int {
    Ore = 1,
    Tin = 2,
    BronzeBar = 3,
    SpruceLog = 4,
    Plank = 5,
    RawFish = 6, ///< worth 8 gold
    CookedFish = 7,
    Pickaxe = 11,
    Spear = 13,
    RefinedSpear = 14, ///< requires level 10 in Rigour
    Helm = 15,
    Ring = 16,
    EnchantedRing = 17,
    Boots = 18, ///< require level 15 in Mining
    Gold = 19,
    Stew = 20, ///< consumable: 5 % more experience in Mining
    HasteDraught = 21,
    HagglingDraught = 22,
    BarbedArrow = 26,
    Coal = 31,
    Shield = 37,
    EnchantedAmulet = 42,
    Loaf = 48,          ///< consumable: 10 % more experience in Woodcutting
    Feast = 49,         ///< consumable: 15 % more experience in Woodcutting
    MemoryDraught = 60, ///< strengthens enchantments for 600 seconds
    Bow = 168,
    Greatsword = 174,
    Arrow = 260,
    Chest = 700,
};

inline int Flaming(int itemId)
{
    return ItemDatabase::TryGetItemIdOfCosmeticVariant(itemId, WeaponEffectType::Flaming)->ItemId;
}
} // namespace SampleItems
