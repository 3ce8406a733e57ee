#pragma once

/// What not everybody may do. Whoever is kept from it is told so.
namespace AccountLimits
{
/// Ironmen neither trade nor play with others.
bool KeepIronmenFromThis();
bool KeepGuestsFromThis();
} // namespace AccountLimits
