#pragma once

#include "base/Random.h"
#include "server/GameLink.h"

struct JobTask;

/// The keys that open the bosses' doors.
namespace BossKeys
{
/// Answers the request to spend a key. The player then has one fight open, also after a sign-out.
void Serve(GameLink &link, Random &random);
/// For a monster without a door, too.
bool IsOpen(const Player &player, const JobTask &monster);
/// The weakness of the monster behind the door, which closes again.
AttackStyle Enter(Player &player, const JobTask &monster, Random &random);
/// Whether he fights behind one: alone, or in a group whose leader has paid.
bool IsBehindDoor(const Player &player);
/// For one whose fight behind it nobody has decided, or who has not even seen it: he may begin it anew, with
/// the same weakness, and it stays known whether his key was saved. Only one door is open at a time, so a
/// newer one stays.
void Reopen(Player &player, const JobTask &boss, AttackStyle weakness, bool hasSavedKey);

/// For the next round of a run.
bool HasKeyFor(const Player &player, const JobTask &boss);
/// Takes that key, and tells of it.
void SpendOnNextRound(GameLink &link, Player &player, const JobTask &boss, Random &random);
} // namespace BossKeys
