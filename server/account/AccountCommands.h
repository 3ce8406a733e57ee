#pragma once

#include "server/account/PhoneCodes.h"
#include "server/console/Console.h"

/// `account PLAYER` tells how an account is kept, and changes what its player cannot.
void AddAccountCommand(Console &console, const PhoneCodes &codes);
