#pragma once

#include "base/Random.h"
#include "server/GameServer.h"

struct JobTask;

/// The keys that unlock bosses. Each key allows one fight.
namespace BossKeys
{
/// Handles the requests to use a key, which unlocks a boss. The boss stays unlocked when the player signs
/// out.
void AddHandlers(GameServer &gameServer, Random &random);
/// Unlocks the boss for one fight. Returns false if it needs no key, or if the player has already unlocked a
/// boss. `weakness` is only saved for a boss whose weakness is rolled for each fight.
bool Unlock(Player &player, const JobTask &boss, AttackStyle weakness);
/// Returns whether the player may fight the monster. Always true for a monster that needs no key.
bool CanFight(const Player &player, const JobTask &monster);
/// Marks the fight against the unlocked boss as begun. Returns the monster's weakness.
AttackStyle BeginFight(Player &player, const JobTask &monster, Random &random);
/// Returns whether the player is in a fight that has cost a key, alone or in a group.
bool IsInFightWithKey(const Player &player);
/// Locks the boss again after the fight is decided. The next fight needs another key.
void Lock(Player &player);

/// Returns whether the player has the key for another fight against the boss. Always true if the boss needs
/// no key.
bool HasKeyFor(const Player &player, const JobTask &boss);
/// Uses a key for the next fight in a series against the same boss, and notifies the client. The boss keeps
/// its weakness.
void UseKeyForNextFight(GameServer &gameServer, Player &player, const JobTask &boss, AttackStyle weakness,
                        Random &random);
} // namespace BossKeys
