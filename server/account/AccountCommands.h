#pragma once

#include "server/account/PhoneCodes.h"
#include "server/console/Console.h"

/// Adds the console command `account PLAYER`, which shows an account and changes what its player cannot
/// change.
void AddAccountCommand(Console &console, const PhoneCodes &codes);
