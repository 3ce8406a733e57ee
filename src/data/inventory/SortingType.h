#pragma once

struct Item;

/// The types by which players can filter lists of items. Some types do not match any item of the game yet.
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

/// True if the item is of this type. An item can be of several types.
bool IsOfSortingType(const Item &item, SortingType type);
