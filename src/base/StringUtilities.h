#pragma once

#include <string>
#include <string_view>

/// Helper functions for texts that players type: names, and amounts such as `250k`.
namespace StringUtilities
{
/// Returns the text without leading and trailing white space.
std::string_view Trim(std::string_view text);

/// Parses `true` or `false`, ignoring letter case and surrounding white space. Throws std::invalid_argument
/// for any other text.
bool ToBool(std::string_view text);

/// Returns true if all characters count as alphanumeric in clan names: letters, digits, the hyphen and the
/// characters between `Z` and `a` in ASCII, such as `_`.
bool IsAlphaNumeric(std::string_view text);

// The following functions are currently unused.
double FromKMBToDouble(std::string_view text);
/// Parses an amount that can end with the suffix K, M or B, such as `250k`. With a suffix, clamps the amount
/// to the range from 1 to the largest float.
float FromKMBToFloat(std::string_view text);
/// Returns the text before the first `stopAt`, or an empty text if `stopAt` does not occur.
std::string GetUntilOrEmpty(std::string_view text, std::string_view stopAt);
/// Corrects an amount while the player types it, such as `250k`: removes the last character if the amount is
/// invalid with it. The letters K, M and B are only valid at the end.
std::string ValidateKMBString(std::string text);
} // namespace StringUtilities
