#pragma once

#include <string_view>

class Widget;
struct Item;

/// Shows items in widgets, in the same way everywhere.
namespace ItemAppearance
{
/// Shows the item's picture. The widget's view must be a `GIcon`, `GTile` or `GRow`.
void ShowIcon(Widget &widget, const Item &item);
/// Shows the item's name in the colour of its grade. The widget's view must be a `GText`. If `isOwnItem` is
/// true, includes icons for the player's enchantments.
void ShowName(Widget &widget, const Item &item, bool isOwnItem = true);
/// Shows the item's picture and a dot in the colour of its grade. The widget's view must be a `GSlot`.
/// `nullptr` empties the slot.
void ShowInSlot(Widget &widget, const Item *item);

/// Returns the icon's colours for the item's cosmetic effect, or an empty string if it has none.
std::string_view IconPalette(const Item &item);
/// Returns the name of the theme's colour for the grade of a weapon or scroll, such as "refined" or "elite".
/// Returns an empty string for ordinary items.
std::string_view Grade(const Item &item);
} // namespace ItemAppearance
