#pragma once

#include <string_view>

/// Checks for features that some accounts cannot use. The functions return true and show the reason if the
/// player cannot use the feature.
namespace AccountLimits
{
/// Rejects Ironman players, who cannot trade or play with others.
bool RejectIfIronman();
/// Rejects guests and offers them to register.
bool RejectIfGuest(std::string_view reason = "feature_requires_registration");
} // namespace AccountLimits
