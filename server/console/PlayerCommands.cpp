#include "server/console/PlayerCommands.h"

#include <algorithm>

#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"

using namespace Arguments;

namespace
{
std::string ListPlayers(const Players &players, GameServer &gameServer)
{
    OrderedMap<std::string, std::string> groups{
        {"Online", ""}, {"Bots", ""}, {"Offline", ""}, {"Never signed in", ""}};
    for (const auto &player : players.All()) {
        auto &names = groups.At(player.IsBot()            ? "Bots"
                                : gameServer.Find(player) ? "Online"
                                : player.HasPlayed        ? "Offline"
                                                          : "Never signed in");
        names += (names.empty() ? "" : ", ") + player.Username;
    }
    std::string list;
    for (const auto &[group, names] : groups)
        list += (list.empty() ? "" : "\n") + group + ": " + (names.empty() ? "none" : names);
    return list;
}

/// Reads the name of a player upgrade, with or without the prefix `upgrade_`.
const Upgrade &ReadUpgrade(std::istream &arguments)
{
    const auto word = Read<std::string>(arguments);
    std::string names;
    for (const auto *upgrade : UpgradeDatabase::PlayerUpgradeList) {
        const auto name = EnumName(upgrade->Type);
        if (name == word || name == "upgrade_" + word)
            return *upgrade;
        names += ' ' + name;
    }
    throw std::invalid_argument("There is no upgrade " + word + ". There are:" + names);
}

std::string SetLevel(GameServer &gameServer, Player &player, std::istream &arguments)
{
    const auto skill = ReadSkill(arguments);
    const int level = ReadBetween(arguments, 1, SettingsDatabase::SharedSettings().MaxSkillLevel);
    ReadEnd(arguments);
    const auto disconnectNote = EndConnection(gameServer, player);
    player.SetLevel(skill, level);
    return player.Username + " has level " + std::to_string(level) + " in " + EnumName(skill) +
           disconnectNote;
}

std::string SetUpgrade(GameServer &gameServer, Player &player, std::istream &arguments)
{
    const auto &upgrade = ReadUpgrade(arguments);
    const int tiers = IsAtEnd(arguments) ? std::min(player.GetOwnedTierCount(upgrade.Type) + 1, upgrade.Tiers)
                                         : ReadBetween(arguments, 0, upgrade.Tiers);
    ReadEnd(arguments);
    const auto disconnectNote = EndConnection(gameServer, player);
    if (tiers > 0)
        player.Upgrades.Set(upgrade.Type, tiers - 1);
    else
        player.Upgrades.Remove(upgrade.Type);
    return player.Username + " has " + std::to_string(tiers) + " of " + std::to_string(upgrade.Tiers) +
           " tiers of " + EnumName(upgrade.Type) + disconnectNote;
}

std::string SetHealth(GameServer &gameServer, Player &player, std::istream &arguments)
{
    const int full = player.GetLevel(Skill::Health);
    const int health = ReadBetween(arguments, 1, full);
    ReadEnd(arguments);
    const auto disconnectNote = EndConnection(gameServer, player);
    player.Health = health;
    return player.Username + " has " + std::to_string(health) + " of " + std::to_string(full) + " health" +
           disconnectNote;
}
} // namespace

std::string EndConnection(GameServer &gameServer, const Player &player)
{
    auto *session = gameServer.Find(player);
    if (!session || !session->Client)
        return "";
    gameServer.SignOut(*session);
    gameServer.Disconnect(*session);
    return ". The player was disconnected, and sees the change after signing in again";
}

void AddPlayerCommands(Console &console, Players &players, GameServer &gameServer)
{
    console.Add("Players", {"players", "lists all players, and shows who is online",
                            [&](auto &) { return ListPlayers(players, gameServer); }});
    const auto add = [&](const char *usage, const char *purpose, auto set) {
        console.Add("Players", {usage, purpose, [&console, &gameServer, set](auto &arguments) {
                                    return set(gameServer, console.ReadPlayer(arguments), arguments);
                                }});
    };
    add("level PLAYER SKILL N", "sets a level; disconnects the player", SetLevel);
    add("upgrade PLAYER NAME [TIERS]", "sets the number of owned tiers, or adds one; disconnects the player",
        SetUpgrade);
    add("health PLAYER N", "sets the player's health; disconnects the player", SetHealth);
}
