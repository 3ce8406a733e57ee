#pragma once

#include "messages/GuildEvent.h"
#include "server/Players.h"
#include "server/World.h"
#include "server/clan/Clan.h"

/// Saves how often each clan and each player has completed each type of event today.
class ClanEventRecords
{
public:
    /// The number of completed events on one day.
    struct CompletionCount {
        int Count = 0;
        DateTime Last; ///< time of the last completion

        int GetCountToday() const;
        void CountCompletion(DateTime startTime);
    };
    using CountsByEventType = OrderedMap<ClanEventType, CompletionCount>;
    struct Record {
        /// By clan name. Limits the skilling events per day.
        OrderedMap<std::string, CountsByEventType> Clans;
        /// By player name. Limits the fights per day.
        OrderedMap<std::string, CountsByEventType> Players;
        /// Only in older saves. Replaced by `Player::WaitingItems`.
        OrderedMap<std::string, OrderedMap<int, int>> Unclaimed;
        OrderedMap<std::string, DateTime> LeftClanAt; ///< by player
    };

    explicit ClanEventRecords(World &world, Players &players);

    /// Returns how many events of this type the clan and the player have completed today, and when the next
    /// one may start.
    GuildEvent StateOf(ClanEventType type, const Clan &clan, const Player &player) const;
    /// Counts the event for the day on which it began.
    void Complete(ClanEventType type, DateTime startTime, const Clan &clan,
                  const std::vector<Player *> &participants);
    void Clear(const Clan &clan);

    void RecordLeavingClan(const Player &player);
    bool HasLeftAClanToday(const Player &player) const;

private:
    Record &record;
    Subscription renames;
};
