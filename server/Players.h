#pragma once

#include <deque>
#include <map>

#include "server/Player.h"
#include "server/World.h"

/// Everybody who ever played here.
class Players
{
public:
    explicit Players(World &world);

    /// Throws when the name is taken.
    Player &Add(const std::string &username);
    /// Null when nobody has that name, in any letter case.
    Player *Find(std::string_view username);
    Player *FindIf(const std::function<bool(const Player &)> &fits);
    const std::deque<Player> &All() const { return players; }
    std::deque<Player> &All() { return players; }

    /// Signs the player in at the account service. The ticket opens the game and the chat for a day.
    std::string IssueTicket(const Player &player);
    Player *FindByTicket(std::string_view ticket);

private:
    struct Ticket {
        std::string username;
        DateTime end;
    };

    std::deque<Player> &players;
    std::map<std::string, Ticket, std::less<>> tickets;
};
