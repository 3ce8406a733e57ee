#pragma once

#include "base/Random.h"
#include "server/party/RewardDelivery.h"

/// Answers the request to use an item up. Each kind of item has an answer of its own.
void AddItemActivationHandlers(GameServer &gameServer, RewardDelivery &rewardDelivery, Random &random);
