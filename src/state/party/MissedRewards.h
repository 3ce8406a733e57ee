#pragma once

#include "base/OrderedMap.h"
#include "state/SceneSingleton.h"

/// Rewards that the player received while the connection was lost, from group activities, boss fights, quests
/// or chests. The server sends them again right after login, when the login data already includes them. So
/// they are only shown and not added a second time.
class MissedRewards : public SceneSingleton<MissedRewards>
{
public:
    using Amounts = OrderedMap<int, int>; ///< By item id.

    static inline Event<> OnAdded;

    std::string Name; ///< Text key of the last activity that brought rewards. Empty if there was none.
    std::string How;  ///< Text key that describes how the last rewards were received.
    Amounts Items;    ///< Sum of all rewards, as is `Experience`.
    int Experience = 0;

    MissedRewards();

    /// Whether the player has not begun a fight, event or raid since login. Rewards that arrive now were
    /// received before.
    bool IsIdleSinceLogin() const { return isIdleSinceLogin; }
    /// Call it before adding a reward to the inventory. Returns true if the reward is already included and
    /// must not be added again.
    bool Take(const std::string &name, const Amounts &items, int experience = 0,
              const std::string &how = "won_while_cut_off");

private:
    bool isIdleSinceLogin = true;
};
