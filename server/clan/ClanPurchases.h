#pragma once

#include "server/clan/Clans.h"

/// Handles purchases of clan houses and upgrades. All members are notified, and their clients subtract the
/// price themselves.
void AddClanPurchaseHandlers(Clans &clans);
