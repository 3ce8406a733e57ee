#pragma once

#include <string>
#include <string_view>

/// The shared colours of good, bad and neutral values, as roles of the theme:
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

/// ` (+2)`, to stand behind a number in a text with tags that becomes so much more. Empty for no more.
inline std::string Raise(int more)
{
    return more > 0 ? " <color=#33D9B2>(+" + std::to_string(more) + ")</color>" : "";
}
} // namespace GraphicalAssets
