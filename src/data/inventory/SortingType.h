#pragma once

struct Item;

/// The kinds of items by which players can filter a list. The game has no items of some kinds yet.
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

/// True if the item is of this kind. An item can be of several kinds.
bool IsOfSortingType(const Item &item, SortingType type);
