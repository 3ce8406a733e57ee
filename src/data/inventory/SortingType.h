#pragma once

struct Item;

/// The filters for lists of the player's items. Some filters do not match any item of the game yet.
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

/// True if the filter shows the item. An item can match several filters.
bool IsOfSortingType(const Item &item, SortingType type);
