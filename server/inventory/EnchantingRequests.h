#pragma once

#include "server/GameLink.h"

/// Answers the requests to use enchantment scrolls: on an item, or to learn from them.
void ServeEnchanting(GameLink &link);
