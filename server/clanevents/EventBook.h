#pragma once

#include "messages/GuildEvent.h"
#include "server/Players.h"
#include "server/World.h"
#include "server/clan/Clan.h"

/// What the server remembers of the clans' events: how often each was completed today, by whom, and the
/// rewards that had no room yet, also those of raids and bosses.
class EventBook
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
        OrderedMap<std::string, Days> Clans;   ///< those of skills count for all members together
        OrderedMap<std::string, Days> Players; ///< and the fights for each player
        OrderedMap<std::string, OrderedMap<int, int>> Unclaimed; ///< item amounts by player
        OrderedMap<std::string, DateTime> LeftClanAt;            ///< by player
    };

    explicit EventBook(World &world, Players &players);

    /// With the player's own state alone: those of all members would not fit into a message.
    GuildEvent StateOf(ClanEventType type, const Clan &clan, const Player &player) const;
    void Complete(ClanEventType type, const Clan &clan, const std::vector<Player *> &participants);
    void Forget(const Clan &clan);

    void KeepReward(const Player &player, int itemId, int amount);
    /// Gives him what fits by now.
    OrderedMap<int, int> Claim(Player &player);

    void NoteDeparture(const Player &player);
    bool HasLeftAClanToday(const Player &player) const;

private:
    Record &record;
    Subscription renaming;
};
