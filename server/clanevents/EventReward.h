#pragma once

#include "server/clanevents/ClanEvent.h"

/// What an event of a skill brings somebody.
struct EventReward {
    int Experience = 0;
    std::optional<ItemIdWithCost> Items; ///< nothing without points

    /// It grows with his points, his level and the number of those who took part.
    static EventReward Of(const ClanEvent &event, const ClanEvent::Member &member);
};
