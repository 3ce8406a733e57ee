#pragma once

#include <QQuickView>

#include <functional>

class Widget;

/// Uses a window as a player does, with the events of a real mouse, finger and keyboard. A frame of the
/// game passes after each of them. He scrolls to what a list hides. Reaching for a widget that is not in the
/// window fails the test.
class InputSimulator
{
public:
    explicit InputSimulator(QQuickView &window);

    /// The middle of a widget that a view draws.
    QPoint At(const Widget &widget) const;

    void Hover(const Widget &widget);
    void Click(const Widget &widget, Qt::MouseButton button = Qt::LeftButton);
    void Drag(const Widget &from, const Widget &to);
    /// The two halves of a drag.
    void BeginDrag(const Widget &from, QPoint to);
    void EndDrag(QPoint at);

    void Tap(const Widget &widget);
    void Touch(QPoint at);
    void Slide(QPoint to);
    void Lift();

    void Type(Qt::Key key, int times = 1);
    /// False when the Tab key never gets there.
    bool TabTo(const Widget &widget);

    /// Whether a visible text in the window reads exactly so, without the tags that count.
    bool Sees(const QString &text) const;

private:
    QPoint Reach(const Widget &widget) const;
    void Glide(QPoint to, const std::function<void()> &move);

    QQuickView &window;
    QPoint position;
};
