#pragma once

#include <string>
#include <string_view>

/// Texts that the player types: names, and amounts such as `250k`.
namespace StringUtilities
{
/// Without the blanks around it.
std::string_view Trim(std::string_view text);

/// `true` or `false` in any letter case, with any blanks around it. Throws std::invalid_argument otherwise.
bool ToBool(std::string_view text);

/// Letters, digits, the hyphen and `[ \ ] ^ _` with the backquote: what a clan's name may hold.
bool IsAlphaNumeric(std::string_view text);

// Without a caller in the game.
double FromKMBToDouble(std::string_view text);
/// A scaled amount is at least 1 and at most the largest float.
float FromKMBToFloat(std::string_view text);
/// What stands before the first `stopAt`. Empty when that does not occur.
std::string GetUntilOrEmpty(std::string_view text, std::string_view stopAt);
/// Runs on every edit of an amount field: takes the last character back when it may not stand there.
std::string ValidateKMBString(std::string text);
} // namespace StringUtilities
