#pragma once

#include <string>
#include <string_view>

/// The colours of good, bad and neutral values, given by their names in the theme. Usage:
/// `price.SetColor(GraphicalAssets::NegativeColour)`.
namespace GraphicalAssets
{
inline constexpr std::string_view NegativeColour = "negative";
inline constexpr std::string_view NegativeColourBright = "negativeBright";
inline constexpr std::string_view PositiveColour = "positive";
inline constexpr std::string_view PositiveColourBright = "positiveBright";
inline constexpr std::string_view NeutralColour = "neutral";
inline constexpr std::string_view Orange = "orange";
inline constexpr std::string_view DarkColour = "dark";

/// Returns markup for a bonus, such as ` (+2)`, to append to a number. Empty if there is no bonus.
inline std::string BonusMarkup(int bonus)
{
    return bonus > 0 ? " <color=#33D9B2>(+" + std::to_string(bonus) + ")</color>" : "";
}
} // namespace GraphicalAssets
