#pragma once

struct Item;

/// The kinds of items by which a player filters what he has. Not every kind has items yet.
enum class SortingType {
    None,
    Armor,
    Arrows,
    Bars,
    Chests,
    Consumables,
    CookedFood,
    Farming,
    Foraging,
    Gemstones,
    Leather,
    Ore,
    Planks,
    Potions,
    RawFood,
    Resources,
    Scrolls,
    Seeds,
    Tools,
    Weapon,
    Wood,
    Pets
};

/// An item may be of several kinds.
bool IsOfSortingType(const Item &item, SortingType type);
