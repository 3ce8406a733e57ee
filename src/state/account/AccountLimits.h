#pragma once

#include <string_view>

/// What not everybody may do. Whoever is kept from it is told so.
namespace AccountLimits
{
/// Ironmen neither trade nor play with others.
bool RefuseIronmen();
/// A guest is offered to register.
bool RefuseGuests(std::string_view reason = "feature_requires_registration");
} // namespace AccountLimits
