#pragma once

#include "server/clanevents/ClanEvent.h"

/// A participant's reward for a skilling event.
struct EventReward {
    int Experience = 0;
    std::optional<ItemIdWithCost> Items; ///< item ID and amount; empty if the event has hardly begun

    /// Calculates the reward: more than the player's best task would have yielded in the same time. The bonus
    /// grows with the player's progress and the number of participants.
    static EventReward Of(const ClanEvent &event, const ClanEvent::Member &member);
};
