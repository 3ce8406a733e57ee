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
/// Tells whoever may not fight it what that takes. False when he may.
bool RefuseUnassigned(const JobTask &monster);
/// Opens the table of its loot.
void ShowLoot(const JobTask &monster);
} // namespace MonsterTexts
