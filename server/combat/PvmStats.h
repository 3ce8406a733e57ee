#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"

/// How often bosses and raids were won.
namespace PvmStats
{
using Counts = OrderedMap<PvmStatType, int>;

/// With those that never were: the developer tools list what they are told.
Counts Complete(Counts counts);
bool IsKnown(PvmStatType type);
} // namespace PvmStats
