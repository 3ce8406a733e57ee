#pragma once

#include "server/console/Console.h"
#include "server/holiday/HolidayFund.h"

/// Adds the console commands for the holiday event, such as `holiday-drop me 5000`.
void AddHolidayCommands(Console &console, HolidayFund &fund, Bots &bots);
