#pragma once

class QQuickItem;
class Widget;

/// Animates the QML item of a widget when the widget's transparency, scale or offset changes.
namespace Motion
{
void Follow(Widget &widget, QQuickItem &item);
} // namespace Motion
