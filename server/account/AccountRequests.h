#pragma once

#include "server/GameLink.h"

/// Takes new names and requests to delete an account.
void ServeAccountRequests(GameLink &link, Players &players);
