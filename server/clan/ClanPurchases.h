#pragma once

#include "server/clan/Clans.h"

/// Sells houses and upgrades to clans. All members are told, and book the price by themselves.
void AddClanPurchaseHandlers(Clans &clans);
