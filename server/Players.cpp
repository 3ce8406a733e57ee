#include "server/Players.h"

#include <algorithm>
#include <stdexcept>

#include "base/Guid.h"
#include "base/Log.h"
#include "base/Record.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"

namespace
{
constexpr auto File = "Practice server/players.json";

struct PlayersFile {
    std::vector<Player> Players;
};
} // namespace

TOLERANT_RECORD(PlayersFile, Players)

Players::Players()
{
    const auto text = PersistentData::Read(File);
    if (!text)
        return;
    auto file = ReadRecord<PlayersFile>(ParseJson(*text));
    std::ranges::move(file.Players, std::back_inserter(players));
}

Players::~Players()
{
    Save();
}

Player &Players::Add(const std::string &username)
{
    if (Find(username))
        throw std::invalid_argument("There is a player called " + username);
    players.push_back(NewPlayer(username));
    Changed();
    return players.back();
}

Player *Players::Find(std::string_view username)
{
    const auto same = [](unsigned char left, unsigned char right) {
        return std::tolower(left) == std::tolower(right);
    };
    return FindIf([&](const Player &player) { return std::ranges::equal(player.Username, username, same); });
}

Player *Players::FindIf(const std::function<bool(const Player &)> &fits)
{
    const auto found = std::ranges::find_if(players, fits);
    return found == players.end() ? nullptr : &*found;
}

std::string Players::IssueTicket(const Player &player)
{
    const auto ticket = Guid::New().ToText();
    tickets[ticket] = {player.Username, GameTime::Now() + std::chrono::days(1)};
    return ticket;
}

Player *Players::FindByTicket(std::string_view ticket)
{
    const auto found = tickets.find(ticket);
    return found == tickets.end() || found->second.end < GameTime::Now() ? nullptr
                                                                         : Find(found->second.username);
}

void Players::Changed()
{
    if (!std::exchange(unsaved, true))
        routines.Start(SaveSoon());
}

Routine<> Players::SaveSoon()
{
    while (unsaved) { // a disk that is full may have room again
        co_await Clock::Seconds(1);
        Save();
    }
}

void Players::Save()
{
    if (unsaved)
        unsaved = !PersistentData::Write(File, WriteRecord(PlayersFile{{players.begin(), players.end()}}));
}
