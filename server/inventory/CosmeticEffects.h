#pragma once

#include "server/GameLink.h"

/// Books what players do with cosmetic scrolls. Their clients have made their side already, and get no
/// answer.
void ServeCosmeticEffects(GameLink &link);
