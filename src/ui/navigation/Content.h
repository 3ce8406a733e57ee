#pragma once

#include "base/Enum.h"

/// Identifies a page of the game, and the tab of the navigation that opens it.
enum class Content {
    None,
    Woodcutting,
    Fishing,
    Housing,
    Inventory,
    Guild,
    LocalMarket,
    HomePage,
    Mining,
    Carpentry,
    Smelting,
    Smithing,
    Combat,
    Cooking,
    Foraging,
    Farming,
    Leaderboards,
    PlayerMarket,
    Crafting,
    Agility,
    Plundering,
    Enchanting,
    Brewing,
    Raids,
    Exterminating
};

/// The name and the pictures of a page, for its tab and its header.
struct PageInfo {
    std::string_view NameKey;
    std::string_view Icon;
    std::string_view Backdrop;
};
PageInfo GetPageInfo(Content content);
