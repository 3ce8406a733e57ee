#pragma once

#include "server/clanevents/ClanEvent.h"

/// What an event of a skill brings somebody.
struct EventReward {
    int Experience = 0;
    std::optional<ItemIdWithCost> Items; ///< nothing for an event that has hardly begun

    /// More than his best task would have brought him meanwhile: by how much grows with his points, and with
    /// the number of those who take part.
    static EventReward Of(const ClanEvent &event, const ClanEvent::Member &member);
};
