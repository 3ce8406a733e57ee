#pragma once

#include "data/clanevents/ClanCup.h"

/// Names and icons of the clan cup's objectives.
namespace ObjectiveAppearance
{
/// The localized name of the skill or boss.
std::string NameOf(const std::string &objective, ObjectiveType type);
std::string IconOf(const std::string &objective, ObjectiveType type);
} // namespace ObjectiveAppearance
