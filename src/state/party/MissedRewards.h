#pragma once

#include "base/OrderedMap.h"
#include "state/SceneSingleton.h"

/// What the player has won with others, alone of a boss, for a quest, or found in a chest, while his line was
/// dead. The server tells it in the ordinary way right after he is back. By then he has all that it brought,
/// so it is only told, and not booked again.
class MissedRewards : public SceneSingleton<MissedRewards>
{
public:
    using Amounts = OrderedMap<int, int>; ///< by item id

    static inline Event<> OnTold;

    std::string Name; ///< the text key of what he has won last; empty for nothing
    std::string How;  ///< likewise
    Amounts Items;    ///< of all that he has won, like the experience
    int Experience = 0;

    MissedRewards();

    /// Since he has signed in. Whatever is won belongs to the time before.
    bool IsIdleSinceLogin() const { return hasBegunNothing; }
    /// For whoever hears that something is won, before he books it. False when it is to be booked.
    bool Take(const std::string &name, const Amounts &items, int experience = 0,
              const std::string &how = "won_while_cut_off");

private:
    bool hasBegunNothing = true;
};
