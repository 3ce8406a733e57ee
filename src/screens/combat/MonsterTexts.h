#pragma once

#include <array>
#include <string>

#include "data/skilling/JobTask.h"

class Widget;

/// What tile, lobby and fight say about a monster in the same words.
namespace MonsterTexts
{
/// The boss whose weakness is drawn for each fight.
constexpr int KronosTaskId = 41;

std::string DescribeWeakness(AttackStyle style);
std::string DescribeAttackSpeed(const JobTask &monster);
/// Rigour, Strength, Defence, health, Archery and Magic.
void ShowLevels(const JobTask &monster, const std::array<Widget *, 6> &widgets);
/// Whether only those may fight it who have been sent after it. A player who has not is told so.
bool LacksAssignment(const JobTask &monster);
/// Opens the table of its loot.
void ShowLoot(const JobTask &monster);
} // namespace MonsterTexts
