#pragma once

class QQuickItem;
class Widget;

/// Moves the item that draws a widget to the transparency, scale and offset that the game gives it.
namespace Motion
{
void Follow(Widget &widget, QQuickItem &item);
} // namespace Motion
