#pragma once

#include "data/items/ItemDatabase.h"

/// Items of the practice server's game data that tests name often.
namespace SampleItems
{
enum : int {
    Ore = 1,
    Tin = 2,
    BronzeBar = 3,
    SpruceLog = 4,
    Plank = 5,
    RawFish = 6, ///< is worth 8
    CookedFish = 7,
    Pickaxe = 11,
    Spear = 13,
    RefinedSpear = 14, ///< asks for Rigour 10
    Helm = 15,
    Ring = 16,
    EnchantedRing = 17,
    Boots = 18, ///< ask for Mining 15
    Gold = 19,
    Stew = 20, ///< a consumable: 5 % for Mining
    HasteDraught = 21,
    HagglingDraught = 22,
    BarbedArrow = 26,
    Coal = 31,
    Shield = 37,
    EnchantedAmulet = 42,
    Loaf = 48,          ///< 10 % for Woodcutting
    Feast = 49,         ///< 15 % for Woodcutting
    MemoryDraught = 60, ///< 600 s of stronger enchantments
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
