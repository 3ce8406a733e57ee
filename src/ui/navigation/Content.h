#pragma once

#include "base/Enum.h"

/// The pages of the game. Each tab of the navigation opens the page with the same value.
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
