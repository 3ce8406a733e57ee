#pragma once

#include "server/console/Console.h"
#include "server/holiday/HolidayFund.h"

/// The console's commands for the holiday event: `holiday-drop me 5000`.
void AddHolidayCommands(Console &console, HolidayFund &fund, Bots &bots);
