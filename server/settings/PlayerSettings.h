#pragma once

#include "server/GameLink.h"

/// Keeps the switches that a player turns. He gets no answer.
void ServePlayerSettings(GameLink &link);
