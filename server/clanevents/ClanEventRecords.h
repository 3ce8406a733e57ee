#pragma once

#include "messages/GuildEvent.h"
#include "server/Players.h"
#include "server/World.h"
#include "server/clan/Clan.h"

/// Remembers how often each clan and player has completed each kind of event today.
class ClanEventRecords
{
public:
    /// Completions of one day.
    struct Day {
        int Count = 0;
        DateTime Last;

        int Today() const;
        void Add();
    };
    using Days = OrderedMap<ClanEventType, Day>;
    struct Record {
        OrderedMap<std::string, Days> Clans;   ///< by clan; for events of skills
        OrderedMap<std::string, Days> Players; ///< by player; for fights
        /// Only in older saves. `Player::WaitingItems` has replaced it.
        OrderedMap<std::string, OrderedMap<int, int>> Unclaimed;
        OrderedMap<std::string, DateTime> LeftClanAt; ///< by player
    };

    explicit ClanEventRecords(World &world, Players &players);

    /// Contains only this player's state, because a message has no room for that of all members.
    GuildEvent StateOf(ClanEventType type, const Clan &clan, const Player &player) const;
    void Complete(ClanEventType type, const Clan &clan, const std::vector<Player *> &participants);
    void Forget(const Clan &clan);

    void NoteDeparture(const Player &player);
    bool HasLeftAClanToday(const Player &player) const;

private:
    Record &record;
    Subscription renaming;
};
