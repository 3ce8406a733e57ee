#pragma once

#include <string>

struct ShopItem;

/// What keeps a listing of the game data from being sold; empty for a sound one.
std::string FindFault(const ShopItem &listing);
