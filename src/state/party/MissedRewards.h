#pragma once

#include "base/OrderedMap.h"
#include "state/SceneSingleton.h"

/// Rewards that the player received while the connection was lost, from group activities, boss fights, quests
/// or chests. The login data already includes them, but the server sends their messages again after login. So
/// these rewards are only shown, and not added to the inventory a second time.
class MissedRewards : public SceneSingleton<MissedRewards>
{
public:
    using Amounts = OrderedMap<int, int>; ///< The amount for each item id.

    static inline Event<> OnAdded;

    std::string ActivityKey; ///< Text key of the last activity that gave rewards. Empty if there was none.
    std::string SourceKey;   ///< A text key such as `won_while_cut_off`.
    Amounts Items;           ///< The total of all missed rewards.
    int Experience = 0;

    MissedRewards();

    /// While this is true, rewards for fights, events and raids are from before the login.
    bool HasOnlyDoneTasksSinceLogin() const { return hasOnlyDoneTasksSinceLogin; }
    /// Call it before adding a reward to the inventory. If the login data already includes the reward, only
    /// shows it and returns true. Then the caller must not add it.
    bool ShowIfMissed(const std::string &name, const Amounts &items, int experience = 0,
                      const std::string &sourceKey = "won_while_cut_off");

private:
    bool hasOnlyDoneTasksSinceLogin = true;
};
