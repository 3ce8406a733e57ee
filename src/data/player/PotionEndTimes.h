#pragma once

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "base/RecordType.h"
#include "data/Enums.h"

/// Until when each kind of potion works for one player. Client and server both keep it in this.
struct PotionEndTimes : OrderedMap<PotionType, DateTime> {
    using OrderedMap::OrderedMap;

    /// False for a kind without an entry.
    bool IsActive(PotionType type) const;
};

/// Like any map, except that a name which this build does not know is logged and left out. One new potion on
/// the server would otherwise make the login data unreadable.
template<>
struct Codec<PotionEndTimes> {
    static constexpr bool IsRecord = false;
    static bool IsDefault(const PotionEndTimes &) { return false; }
    static void Read(const Json &json, PotionEndTimes &ends);
    static void Write(const PotionEndTimes &ends, std::string &out);
};
