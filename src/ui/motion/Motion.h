#pragma once

class QQuickItem;
class Widget;

/// Animates the QML item of a widget when the widget's transparency, scale or offset changes.
namespace Motion
{
void Connect(Widget &widget, QQuickItem &item);
} // namespace Motion
