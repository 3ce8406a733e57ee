#pragma once

#include <QQuickView>

#include <functional>

class Widget;

/// Uses a window like a player, with real events for mouse, touch and keyboard. One frame of the game passes
/// after each event. Scrolls to widgets that are hidden in a list. The test fails if a widget is not in the
/// window.
class InputSimulator
{
public:
    explicit InputSimulator(QQuickView &window);

    /// The middle of the widget, in window coordinates.
    QPoint At(const Widget &widget) const;

    void Hover(const Widget &widget);
    void Click(const Widget &widget, Qt::MouseButton button = Qt::LeftButton);
    void Drag(const Widget &from, const Widget &to);
    /// A drag in two calls, for checks while the mouse button is still pressed.
    void BeginDrag(const Widget &from, QPoint to);
    void EndDrag(QPoint at);

    void Tap(const Widget &widget);
    void Touch(QPoint at);
    void Slide(QPoint to);
    void Lift();

    void Type(Qt::Key key, int times = 1);
    /// Presses the Tab key until the widget has the focus. Returns false if that never happens.
    bool TabTo(const Widget &widget);

    /// True if the window shows exactly this text. Ignores tags.
    bool Sees(const QString &text) const;

private:
    QPoint ScrollIntoView(const Widget &widget) const;
    void MoveInSteps(QPoint to, const std::function<void()> &move);

    QQuickView &window;
    QPoint position;
};
