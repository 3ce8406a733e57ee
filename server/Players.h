#pragma once

#include <deque>
#include <map>

#include "server/Player.h"
#include "server/World.h"

/// All players of this server, including bots and sample players.
class Players
{
public:
    /// Raised with the old and the new name, for features that store data by player name.
    Event<const std::string &, const std::string &> OnRenamed;

    explicit Players(World &world);

    /// Returns the name without leading, trailing and repeated spaces.
    static std::string TrimName(const std::string &name);
    /// Returns whether players may choose the name: it is short, and has no invisible or misleading
    /// characters. Does not check whether it is taken.
    static bool IsValidName(std::string_view name);
    /// Returns whether the name equals or looks like the name of a player other than `owner`.
    bool IsConfusable(std::string_view name, const Player *owner = nullptr) const;

    /// Throws std::invalid_argument if the name is taken.
    Player &Add(const std::string &username);
    /// Ignores letter case and surrounding spaces, but prefers the player with exactly this name. Returns
    /// `nullptr` if no player has the name.
    Player *Find(std::string_view username);
    Player *FindIf(const std::function<bool(const Player &)> &matches);
    const std::deque<Player> &All() const { return players; }
    std::deque<Player> &All() { return players; }

    /// Does not check whether the new name is taken.
    void Rename(Player &player, std::string username);

    /// Returns a new ticket, with which the player can sign in to the game and the chat for one day.
    std::string IssueTicket(const Player &player);
    Player *FindByTicket(std::string_view ticket);
    /// Extends the ticket by one day, so that a player who stays signed in can still open the chat.
    void ExtendTicket(std::string_view ticket);
    /// Invalidates all tickets of the player, who then has to sign in again on every device.
    void RevokeTickets(const Player &player);
    Event<const Player &> OnTicketsRevoked;

private:
    struct Ticket {
        Player *player;
        DateTime end;
    };

    /// Players by name. Older saves contain several players with the same name; the oldest player comes
    /// first.
    using Index = std::multimap<std::string, Player *>;

    void AddNames(Player &player);
    void RemoveNames(const Player &player);

    std::deque<Player> &players;
    // Indexes for fast searches, because there may be thousands of guests. `byNameAppearance` finds names
    // that look the same, for example with a capital I in place of a small L.
    Index byName, byNameAppearance;
    std::map<std::string, Ticket, std::less<>> tickets;
};

/// Moves the value of a renamed player to the new name. For subscribers of `Players::OnRenamed`.
template<class Value>
void MoveToName(OrderedMap<std::string, Value> &map, const std::string &oldName, const std::string &newName)
{
    if (const auto *found = map.Find(oldName)) {
        auto value = *found;
        map.Remove(oldName);
        map.Set(newName, std::move(value));
    }
}
