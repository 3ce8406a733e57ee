#include "tests/InputSimulator.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/Clock.h"
#include "ui/Widget.h"

namespace
{
void PassFrame()
{
    QCoreApplication::processEvents();
    Clock::Step(0.016);
}

QPointingDevice *TouchScreen()
{
    static auto *const device = QTest::createTouchDevice();
    return device;
}

/// Returns the text that the player sees. The `text` property of a GText also contains tags.
QVariant WordsOf(const QQuickItem &text)
{
    const auto plain = text.property("plain");
    return plain.isValid() ? plain : text.property("text");
}

/// True if the item or one of its children shows the text within the visible rectangle. Lists keep rows for a
/// while after they were scrolled out of view.
bool Shows(const QQuickItem &item, const QString &text, QRectF inSight)
{
    const auto place = item.mapRectToScene(item.boundingRect());
    if (item.clip())
        inSight &= place;
    return item.isVisible() &&
           ((item.inherits("QQuickText") && WordsOf(item) == text && place.intersects(inSight)) ||
            std::ranges::any_of(item.childItems(),
                                [&](const auto *child) { return Shows(*child, text, inSight); }));
}

/// Scrolls the surrounding lists until the middle of the view is visible.
void ScrollTo(const QQuickItem &view)
{
    for (auto *list = view.parentItem(); list; list = list->parentItem()) {
        if (!list->property("interactive").toBool())
            continue;
        const double middle = list->mapFromItem(&view, view.boundingRect().center()).y();
        const double beyond = middle - std::clamp(middle, 0.0, list->height());
        if (beyond != 0)
            list->setProperty("contentY", list->property("contentY").toDouble() + beyond +
                                              view.height() * (beyond < 0 ? -0.5 : 0.5));
    }
}
} // namespace

InputSimulator::InputSimulator(QQuickView &window) : window(window)
{
    qputenv("QML_NO_TOUCH_COMPRESSION", "1"); // otherwise Qt merges touch moves, depending on real time
    window.requestActivate();
    PassFrame();
}

QPoint InputSimulator::At(const Widget &widget) const
{
    window.grabWindow(); // updates the layout
    const auto *stage = window.rootObject()->findChild<QQuickItem *>("stage");
    return (stage ? stage : window.rootObject())->mapToScene(widget.Bounds().center()).toPoint();
}

QPoint InputSimulator::Reach(const Widget &widget) const
{
    if (const auto *view = widget.View())
        ScrollTo(*view);
    const auto middle = At(widget);
    // Otherwise the click would miss, and a test that expects no effect would always pass.
    EXPECT_TRUE(!widget.Bounds().isEmpty() && QRect({}, window.size()).contains(middle))
        << "The widget \"" << widget.Text() << "\" is not in the window.";
    return middle;
}

void InputSimulator::Hover(const Widget &widget)
{
    position = Reach(widget);
    QTest::mouseMove(&window, position);
    PassFrame();
}

void InputSimulator::Click(const Widget &widget, Qt::MouseButton button)
{
    Hover(widget);
    QTest::mouseClick(&window, button, {}, position);
    PassFrame();
}

void InputSimulator::Drag(const Widget &from, const Widget &to)
{
    BeginDrag(from, Reach(to));
    EndDrag(position);
}

void InputSimulator::BeginDrag(const Widget &from, QPoint to)
{
    Hover(from);
    QTest::mousePress(&window, Qt::LeftButton, {}, position);
    Glide(to, [this] { QTest::mouseMove(&window, position); });
}

void InputSimulator::EndDrag(QPoint at)
{
    Glide(at, [this] { QTest::mouseMove(&window, position); });
    QTest::mouseRelease(&window, Qt::LeftButton, {}, position);
    PassFrame();
}

void InputSimulator::Tap(const Widget &widget)
{
    position = Reach(widget);
    // No frame may pass between press and release: on a busy machine, it could take as long as a long press.
    auto finger = QTest::touchEvent(&window, TouchScreen(), false);
    finger.press(0, position);
    finger.commit(false);
    Lift();
}

void InputSimulator::Touch(QPoint at)
{
    position = at;
    QTest::touchEvent(&window, TouchScreen()).press(0, position);
    PassFrame();
}

void InputSimulator::Slide(QPoint to)
{
    Glide(to, [this] { QTest::touchEvent(&window, TouchScreen()).move(0, position); });
}

void InputSimulator::Lift()
{
    QTest::touchEvent(&window, TouchScreen()).release(0, position);
    PassFrame();
}

void InputSimulator::Type(Qt::Key key, int times)
{
    for (int i = 0; i < times; ++i) {
        QTest::keyClick(&window, key);
        PassFrame();
    }
}

bool InputSimulator::TabTo(const Widget &widget)
{
    for (int stops = 0; stops < 100; ++stops) {
        window.grabWindow(); // creates the rows of lists, so that the Tab key does not skip them
        Type(Qt::Key_Tab);
        const auto *focused = window.activeFocusItem();
        if (focused && focused->property("widget").value<Widget *>() == &widget)
            return true;
    }
    return false;
}

bool InputSimulator::Sees(const QString &text) const
{
    window.grabWindow();
    return Shows(*window.contentItem(), text, QRectF({}, window.size()));
}

void InputSimulator::Glide(QPoint to, const std::function<void()> &move)
{
    constexpr int steps = 5;
    const auto from = position;
    for (int step = 1; position != to; ++step) {
        position = from + (to - from) * step / steps;
        move();
        PassFrame();
    }
}
