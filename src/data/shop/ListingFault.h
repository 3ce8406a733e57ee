#pragma once

#include <string>

struct ShopItem;

/// Describes why the game shop cannot sell a listing of the game data. Returns an empty string for a valid
/// listing.
std::string FindFault(const ShopItem &listing);
