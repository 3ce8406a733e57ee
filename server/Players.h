#pragma once

#include <deque>
#include <map>

#include "engine/Routine.h"
#include "server/Player.h"

/// Everybody who ever played here. They are kept in one file, written as a whole soon after each change.
class Players
{
public:
    Players();
    ~Players();

    /// Throws when the name is taken.
    Player &Add(const std::string &username);
    /// Null when nobody has that name, in any letter case.
    Player *Find(std::string_view username);
    Player *FindIf(const std::function<bool(const Player &)> &fits);

    /// Signs the player in at the account service. The ticket opens the game and the chat for a day.
    std::string IssueTicket(const Player &player);
    Player *FindByTicket(std::string_view ticket);

    /// A player has changed and is to be written.
    void Changed();

private:
    struct Ticket {
        std::string username;
        DateTime end;
    };

    Routine<> SaveSoon();
    void Save();

    std::deque<Player> players; // keeps its elements in place while others come
    std::map<std::string, Ticket, std::less<>> tickets;
    bool unsaved = false;
    Routines routines;
};
