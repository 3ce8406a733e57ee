#pragma once

#include <string_view>

#include "data/Enums.h"

/// The icon and name of each attack type.
namespace AttackTypeAppearance
{
inline std::string_view Icon(AttackType type)
{
    return type == AttackType::Magic     ? "wizard-staff"
           : type == AttackType::Archery ? "high-shot"
                                         : "broadsword";
}

inline std::string_view NameKey(AttackType type)
{
    return type == AttackType::Magic ? "magic" : type == AttackType::Archery ? "archery" : "melee";
}
} // namespace AttackTypeAppearance
