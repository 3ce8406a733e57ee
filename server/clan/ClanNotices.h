#pragma once

#include "server/clan/Clans.h"

/// Answers what a clan says of itself: its settings for applicants, and the board for its members.
void AddClanNoticeHandlers(Clans &clans, GameServer &gameServer);
