#pragma once

#include <deque>
#include <map>

#include "server/Player.h"
#include "server/World.h"

/// Everybody who ever played here.
class Players
{
public:
    /// For whoever keeps something under a player's name: the one before, and the new one.
    Event<const std::string &, const std::string &> OnRenamed;

    explicit Players(World &world);

    /// A name as he has typed it, without the blanks that nobody sees.
    static std::string TrimName(const std::string &name);
    /// Whether somebody may choose it, if it is free: it is short, and all of its letters are to be seen as
    /// what they are.
    static bool IsValidName(std::string_view name);
    /// Whether it looks like the name of anybody else. Whoever had such a name before keeps it.
    bool IsConfusable(std::string_view name, const Player *owner = nullptr) const;

    /// Throws when the name is taken.
    Player &Add(const std::string &username);
    /// Null when nobody has that name, in any letter case and with any blanks around it, as players type it.
    Player *Find(std::string_view username);
    Player *FindIf(const std::function<bool(const Player &)> &fits);
    const std::deque<Player> &All() const { return players; }
    std::deque<Player> &All() { return players; }

    /// The caller makes sure that nobody else has that name.
    void Rename(Player &player, std::string username);

    /// Signs the player in at the account service. The ticket opens the game and the chat for a day.
    std::string IssueTicket(const Player &player);
    Player *FindByTicket(std::string_view ticket);
    /// For another day: whoever plays on without a break still opens the chat with it.
    void ExtendTicket(std::string_view ticket);
    /// Whoever has one of his has to sign in again, also where he plays by now.
    void RevokeTickets(const Player &player);
    Event<const Player &> OnTicketsRevoked;

private:
    struct Ticket {
        Player *player;
        DateTime end;
    };

    /// Of those with the same key the oldest comes first.
    using Index = std::multimap<std::string, Player *>;

    void AddNames(Player &player);
    void RemoveNames(const Player &player);

    std::deque<Player> &players;
    // Anybody can bring thousands of guests, and names are looked up all the time.
    Index byName, byAppearance;
    std::map<std::string, Ticket, std::less<>> tickets;
};

/// For those who follow `Players::OnRenamed`.
template<class Value>
void MoveToName(OrderedMap<std::string, Value> &map, const std::string &before, const std::string &now)
{
    if (const auto *found = map.Find(before)) {
        auto value = *found;
        map.Remove(before);
        map.Set(now, std::move(value));
    }
}
