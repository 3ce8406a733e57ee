#pragma once

#include "base/Random.h"
#include "server/GameServer.h"

struct JobTask;

/// The keys that open the bosses' doors.
namespace BossKeys
{
/// Answers the request to spend a key. The player then has one fight open, also after a sign-out.
void AddHandlers(GameServer &gameServer, Random &random);
/// Opens the boss's door for one fight. Returns false if it has none, or if the player has another door open.
bool Open(Player &player, const JobTask &boss, AttackStyle weakness);
/// Whether the player may fight the monster. Always true for a monster without a door.
bool IsOpen(const Player &player, const JobTask &monster);
/// The player begins the fight behind the door. Returns the monster's weakness.
AttackStyle Enter(Player &player, const JobTask &monster, Random &random);
/// Whether the player fights behind a door, alone or in a group.
bool IsBehindDoor(const Player &player);
/// The fight behind the door is decided. The next one needs another key.
void Close(Player &player);

/// Whether the player can pay for another round.
bool HasKeyFor(const Player &player, const JobTask &boss);
/// Takes the key for another round, and tells the client. The boss keeps its weakness.
void SpendOnNextRound(GameServer &gameServer, Player &player, const JobTask &boss, AttackStyle weakness,
                      Random &random);
} // namespace BossKeys
