#include "server/exterminating/ExterminatingCommands.h"

#include <algorithm>

#include "data/exterminating/ExterminatingDatabase.h"
#include "messages/TaskMessages.h"
#include "server/console/PlayerCommands.h"

using namespace Arguments;

namespace
{
constexpr int MaxAmount = 1'000'000;

const ExterminatingExpert &FindExpertFor(const std::string &monster)
{
    for (const auto &expert : ExterminatingDatabase::ExterminatingInfo().ExterminatingExperts)
        if (std::ranges::count(expert.Assignments, monster, &ExterminatingAssignment::MonsterName) > 0)
            return expert;
    throw std::invalid_argument("No expert assigns the monster " + monster);
}

std::string Assign(GameServer &gameServer, Player &player, std::istream &arguments)
{
    const auto monster = ReadName(arguments);
    const auto &expert = FindExpertFor(monster);
    const int kills = ReadBetween(arguments, 1, MaxAmount);
    ReadEnd(arguments);
    auto &assignment = player.Exterminating.Assignment;
    assignment = {.AssigningExpertId = expert.Id, .MonsterName = monster, .KillsRequired = kills};
    gameServer.Notify(player, ReceiveExterminatingAssignmentMessage{.Assignment = assignment});
    return player.Username + " is assigned to kill " + std::to_string(kills) + " of " + monster;
}

std::string SetPoints(GameServer &gameServer, Player &player, std::istream &arguments)
{
    const int points = ReadBetween(arguments, 0, MaxAmount);
    ReadEnd(arguments);
    const auto disconnectNote = EndConnection(gameServer, player);
    player.Exterminating.Points = points;
    return player.Username + " has " + std::to_string(points) + " exterminating points" + disconnectNote;
}
} // namespace

void AddExterminatingCommands(Console &console, GameServer &gameServer)
{
    console.Add("Exterminating",
                {"assign PLAYER MONSTER KILLS", "assigns a monster to the player", [&](auto &arguments) {
                     return Assign(gameServer, console.ReadPlayer(arguments), arguments);
                 }});
    console.Add(
        "Exterminating",
        {"points PLAYER AMOUNT", "sets the player's exterminating points; disconnects the player",
         [&](auto &arguments) { return SetPoints(gameServer, console.ReadPlayer(arguments), arguments); }});
}
