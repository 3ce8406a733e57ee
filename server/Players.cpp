#include "server/Players.h"

#include <QString>

#include <algorithm>
#include <stdexcept>

#include "base/Guid.h"
#include "base/StringUtilities.h"
#include "base/Utf8.h"
#include "engine/GameTime.h"

namespace
{
/// They only ever become more.
struct SavedPlayers {
    std::deque<Player> All;
    std::vector<JsonObject> UnknownMembers; ///< of each, as a newer build has saved them
};
} // namespace

template<>
struct Codec<SavedPlayers> {
    static void Read(const Json &json, SavedPlayers &players)
    {
        Codec<std::deque<Player>>::Read(json, players.All);
        for (size_t i = 0; i < players.All.size(); ++i) {
            const auto *player = json.get_array()[i].if_object();
            auto &unknown = players.UnknownMembers.emplace_back(player ? *player : JsonObject());
            for (const auto &field : RecordOf<Player>().Fields())
                unknown.erase(field.name);
        }
    }
    static void Write(const SavedPlayers &players, std::string &out)
    {
        out += '[';
        for (size_t i = 0; i < players.All.size(); ++i) {
            if (i > 0)
                out += ',';
            Codec<Player>::Write(players.All[i], out);
            if (i < players.UnknownMembers.size() && !players.UnknownMembers[i].empty()) {
                out.back() = ',';
                out += WriteJson(players.UnknownMembers[i]).substr(1);
            }
        }
        out += ']';
    }
};

Players::Players(World &world) : players(world.Keep<SavedPlayers>("Players").All)
{
}

std::string Players::Tidy(const std::string &name)
{
    return QString::fromStdString(name).simplified().toStdString();
}

bool Players::IsFitName(std::string_view name)
{
    constexpr size_t mostLetters = 20;
    const auto letters = Utf8::Unpack(name);
    // In the chat a colon ends the name of whoever speaks, and so does whatever looks like one.
    const bool hasColon = Utf8::Appearance(name).find(':') != std::string::npos;
    return !letters.empty() && letters.size() <= mostLetters && !Utf8::IsMisleading(name) && !hasColon &&
           std::ranges::all_of(letters, [](char32_t one) { return one == ' ' || Utf8::IsVisible(one); });
}

bool Players::IsMistakable(std::string_view name, const Player *owner) const
{
    return std::ranges::any_of(players, [&, appearance = Utf8::Appearance(name)](const Player &player) {
        return &player != owner &&
               (Utf8::IsSameName(player.Username, name) || Utf8::Appearance(player.Username) == appearance);
    });
}

Player &Players::Add(const std::string &username)
{
    if (Find(username))
        throw std::invalid_argument("There is a player called " + username);
    players.push_back(NewPlayer(username));
    return players.back();
}

Player *Players::Find(std::string_view username)
{
    return FindIf([name = StringUtilities::Trim(username)](const Player &player) {
        return Utf8::IsSameName(player.Username, name);
    });
}

Player *Players::FindIf(const std::function<bool(const Player &)> &fits)
{
    const auto found = std::ranges::find_if(players, fits);
    return found == players.end() ? nullptr : &*found;
}

void Players::Rename(Player &player, std::string username)
{
    const auto before = std::exchange(player.Username, std::move(username));
    for (auto &other : players)
        for (auto *blocked : {&other.Chat.Blocked, &other.Chat.BlockedInChat})
            std::ranges::replace(*blocked, before, player.Username);
    OnRenamed(before, player.Username);
}

std::string Players::IssueTicket(const Player &player)
{
    const auto ticket = Guid::New().ToText();
    tickets[ticket] = {Find(player.Username), GameTime::Now() + std::chrono::days(1)};
    return ticket;
}

void Players::Prolong(std::string_view ticket)
{
    if (const auto found = tickets.find(ticket); found != tickets.end())
        found->second.end = GameTime::Now() + std::chrono::days(1);
}

void Players::ForgetTickets(const Player &player)
{
    std::erase_if(tickets, [&player](const auto &ticket) { return ticket.second.player == &player; });
}

Player *Players::FindByTicket(std::string_view ticket)
{
    const auto found = tickets.find(ticket);
    return found == tickets.end() || found->second.end < GameTime::Now() ? nullptr : found->second.player;
}
