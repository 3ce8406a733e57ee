#pragma once

#include <string_view>

class Widget;
struct Item;

/// How an item looks wherever it is shown.
namespace ItemLook
{
/// Its picture, for a `GIcon`, `GTile` or `GRow`.
void ShowIcon(Widget &widget, const Item &item);
/// Its name in the colour of its grade, for a `GText`. `own`: with the player's enchantments on it.
void ShowName(Widget &widget, const Item &item, bool own = true);
/// Its picture and the dot of its grade, for a `GSlot`. Null empties the slot.
void ShowInSlot(Widget &widget, const Item *item);

/// The pigment of its cosmetic effect; empty for an item that is painted as what it is made of.
std::string_view Material(const Item &item);
/// The colour role of a refined weapon or a scroll; empty for everything ordinary.
std::string_view Grade(const Item &item);
} // namespace ItemLook
