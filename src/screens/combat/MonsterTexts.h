#pragma once

#include <array>
#include <string>

#include "data/skilling/JobTask.h"

class Widget;

/// Texts about monsters that tiles, lobbies and fights share.
namespace MonsterTexts
{
/// The boss whose weakness is rolled for each fight.
constexpr int KronosTaskId = 41;

std::string DescribeWeakness(AttackStyle style);
std::string DescribeAttackSpeed(const JobTask &monster);
/// Fills the widgets with the monster's levels in Rigour, Strength, Defence, Health, Archery and Magic, in
/// this order.
void ShowLevels(const JobTask &monster, const std::array<Widget *, 6> &widgets);
/// Returns true, after showing an error, if the monster can only be fought with an Exterminating assignment
/// that the player does not have.
bool ShowErrorIfNotAssigned(const JobTask &monster);
/// Opens the monster's loot table.
void ShowLoot(const JobTask &monster);
} // namespace MonsterTexts
