#pragma once

#include "server/GameLink.h"

/// Answers the requests to sell items, to eat, to break gemstones and to take a cosmetic effect off.
void ServeItemUse(GameLink &link);
