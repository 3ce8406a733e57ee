#pragma once

#include "server/clan/Clans.h"

/// Handles the clan's texts and settings for applicants, and the bulletin board for its members.
void AddClanNoticeHandlers(Clans &clans, GameServer &gameServer);
