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
/// Players are never removed, so pointers to them stay valid.
struct SavedPlayers {
    std::deque<Player> All;
    /// For each player, the JSON members that only newer versions of the server know. They are saved
    /// unchanged.
    std::vector<JsonObject> UnknownMembers;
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

Players::Players(World &world) : players(world.GetRecord<SavedPlayers>("Players").All)
{
    for (auto &player : players)
        AddNames(player);
}

void Players::AddNames(Player &player)
{
    byName.emplace(Utf8::NameKey(player.Username), &player);
    byNameAppearance.emplace(Utf8::AppearanceKey(player.Username), &player);
}

void Players::RemoveNames(const Player &player)
{
    const auto remove = [&player](Index &index, const std::string &key) {
        for (auto [entry, end] = index.equal_range(key); entry != end;)
            entry = entry->second == &player ? index.erase(entry) : std::next(entry);
    };
    remove(byName, Utf8::NameKey(player.Username));
    remove(byNameAppearance, Utf8::AppearanceKey(player.Username));
}

std::string Players::TrimName(const std::string &name)
{
    return QString::fromStdString(name).simplified().toStdString();
}

bool Players::IsValidName(std::string_view name)
{
    constexpr size_t maxLetters = 20;
    const auto letters = Utf8::ToCodePoints(name);
    // In the chat a colon ends the sender's name, so a name must not contain a colon or a similar character.
    const bool hasColon = Utf8::AppearanceKey(name).find(':') != std::string::npos;
    return !letters.empty() && letters.size() <= maxLetters && !Utf8::IsMisleading(name) && !hasColon &&
           std::ranges::all_of(letters,
                               [](char32_t letter) { return letter == ' ' || Utf8::IsVisible(letter); });
}

bool Players::IsConfusable(std::string_view name, const Player *owner) const
{
    const auto belongsToOther = [owner](const Index &index, const std::string &key) {
        const auto [first, end] = index.equal_range(key);
        return std::any_of(first, end, [owner](const auto &entry) { return entry.second != owner; });
    };
    return belongsToOther(byName, Utf8::NameKey(name)) ||
           belongsToOther(byNameAppearance, Utf8::AppearanceKey(name));
}

Player &Players::Add(const std::string &username)
{
    if (Find(username))
        throw std::invalid_argument("There is a player called " + username);
    players.push_back(NewPlayer(username));
    AddNames(players.back());
    return players.back();
}

Player *Players::Find(std::string_view username)
{
    const auto name = StringUtilities::Trim(username);
    const auto [first, end] = byName.equal_range(Utf8::NameKey(name));
    const auto exact =
        std::find_if(first, end, [name](const auto &entry) { return entry.second->Username == name; });
    const auto found = exact == end ? first : exact;
    return found == end ? nullptr : found->second;
}

Player *Players::FindIf(const std::function<bool(const Player &)> &matches)
{
    const auto found = std::ranges::find_if(players, matches);
    return found == players.end() ? nullptr : &*found;
}

void Players::Rename(Player &player, std::string username)
{
    RemoveNames(player);
    const auto oldName = std::exchange(player.Username, std::move(username));
    AddNames(player);
    for (auto &other : players)
        for (auto *blocked : {&other.Chat.Blocked, &other.Chat.BlockedInChat})
            std::ranges::replace(*blocked, oldName, player.Username);
    OnRenamed(oldName, player.Username);
}

std::string Players::IssueTicket(const Player &player)
{
    const auto ticket = Guid::New().ToText();
    // Compares pointers and not names, because older saves contain several players with the same name.
    auto *owner = FindIf([&](const Player &candidate) { return &candidate == &player; });
    tickets[ticket] = {owner, GameTime::Now() + std::chrono::days(1)};
    return ticket;
}

void Players::ExtendTicket(std::string_view ticket)
{
    if (const auto found = tickets.find(ticket); found != tickets.end())
        found->second.end = GameTime::Now() + std::chrono::days(1);
}

void Players::RevokeTickets(const Player &player)
{
    std::erase_if(tickets, [&player](const auto &ticket) { return ticket.second.player == &player; });
    OnTicketsRevoked(player);
}

Player *Players::FindByTicket(std::string_view ticket)
{
    const auto found = tickets.find(ticket);
    return found == tickets.end() || found->second.end < GameTime::Now() ? nullptr : found->second.player;
}
