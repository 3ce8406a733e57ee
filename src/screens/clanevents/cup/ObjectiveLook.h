#pragma once

#include "data/clanevents/ClanCup.h"

/// How the clan cup shows what clans compete in.
namespace ObjectiveLook
{
/// The skill, or the boss.
std::string NameOf(const std::string &objective, ObjectiveType type);
std::string IconOf(const std::string &objective, ObjectiveType type);
} // namespace ObjectiveLook
