#pragma once

#include <string_view>

/// Features that some accounts cannot use. The functions return true and show the reason if the player may
/// not use them.
namespace AccountLimits
{
/// Ironmen may neither trade nor play with others.
bool RejectIronmen();
/// Offers guests to register.
bool RejectGuests(std::string_view reason = "feature_requires_registration");
} // namespace AccountLimits
