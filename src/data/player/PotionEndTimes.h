#pragma once

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "base/RecordType.h"
#include "data/Enums.h"

/// The times when a player's potion effects end. Shared by client and server.
struct PotionEndTimes : OrderedMap<PotionType, DateTime> {
    using OrderedMap::OrderedMap;

    /// True until the effect of the potion ends. False without such an effect.
    bool IsActive(PotionType type) const;
};

/// Reads the map from JSON. Logs and skips unknown potions, so that a new potion on the server does not make
/// the whole login data unreadable.
template<>
struct Codec<PotionEndTimes> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const PotionEndTimes &) { return false; }
    static void Read(const Json &json, PotionEndTimes &ends);
    static void Write(const PotionEndTimes &ends, std::string &out);
};
