#pragma once

#include "data/ItemDatabase.h"

/// Items of the practice server's game data that tests name often.
namespace SampleItems
{
enum : int {
    Ore = 1,
    Tin = 2,
    Plank = 5,
    Pickaxe = 11,
    Spear = 13,
    RefinedSpear = 14, ///< asks for Rigour 10
    Helm = 15,
    Ring = 16,
    EnchantedRing = 17,
    Boots = 18, ///< ask for Mining 15
    Gold = 19,
    BarbedArrow = 26,
    Shield = 37,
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
