/*
 * Checks whether potion effects are still running and converts their end times from and to JSON.
 * An effect counts as ended at the exact moment of its end time.
 */
#include "data/player/PotionEndTimes.h"

#include "base/Log.h"
#include "base/Record.h"
#include "engine/GameTime.h"

bool PotionEndTimes::IsActive(PotionType type) const
{
    const auto *end = Find(type);
    return end && *end > GameTime::Now();
}

void Codec<PotionEndTimes>::Read(const Json &json, PotionEndTimes &ends)
{
    ends.Clear();
    // The names are read as plain text first and converted one by one. An unknown name then fails
    // alone, and the remaining effects are still loaded.
    for (const auto &[name, end] : ReadRecord<OrderedMap<std::string, DateTime>>(json)) {
        try {
            ends.Set(KeyCodec<PotionType>::FromText(name), end);
        } catch (const JsonError &) {
            Log::Error("Left out the effect of the unknown potion " + name);
        }
    }
}

void Codec<PotionEndTimes>::Write(const PotionEndTimes &ends, std::string &out)
{
    Codec<OrderedMap<PotionType, DateTime>>::Write(ends, out);
}
