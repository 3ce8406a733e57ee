#pragma once

#include "messages/GuildEvent.h"
#include "server/Players.h"
#include "server/World.h"
#include "server/clan/Clan.h"

/// Saves how often each clan and each player has completed each type of event today.
class ClanEventRecords
{
public:
    /// How many events were completed on the day of the last completion.
    struct Day {
        int Count = 0;
        DateTime Last;

        int GetCountToday() const;
        void CountCompletion();
    };
    using Days = OrderedMap<ClanEventType, Day>;
    struct Record {
        OrderedMap<std::string, Days> Clans;   ///< by clan; for skilling events
        OrderedMap<std::string, Days> Players; ///< by player; for fights
        /// Only in older saves. Replaced by `Player::WaitingItems`.
        OrderedMap<std::string, OrderedMap<int, int>> Unclaimed;
        OrderedMap<std::string, DateTime> LeftClanAt; ///< by player
    };

    explicit ClanEventRecords(World &world, Players &players);

    /// Returns the state of the clan's events of this type, for one player. Leaves out the completions of
    /// other members, which would not fit into a message.
    GuildEvent StateOf(ClanEventType type, const Clan &clan, const Player &player) const;
    void Complete(ClanEventType type, const Clan &clan, const std::vector<Player *> &participants);
    void Clear(const Clan &clan);

    void RecordLeavingClan(const Player &player);
    bool HasLeftAClanToday(const Player &player) const;

private:
    Record &record;
    Subscription renames;
};
