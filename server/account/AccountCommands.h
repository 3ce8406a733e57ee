#pragma once

#include "server/account/PhoneCodes.h"
#include "server/console/Console.h"

/// Adds the console command `account PLAYER`, which shows an account, removes its phone number or changes its
/// age.
void AddAccountCommand(Console &console, const PhoneCodes &codes);
