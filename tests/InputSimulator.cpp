#include "tests/InputSimulator.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/Clock.h"
#include "ui/Widget.h"

namespace
{
void AdvanceFrame()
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
QVariant GetVisibleText(const QQuickItem &text)
{
    const auto plain = text.property("plainText");
    return plain.isValid() ? plain : text.property("text");
}

/// True if the item or one of its children shows the text within the visible rectangle. Lists keep rows for a
/// while after they were scrolled out of view.
bool ShowsText(const QQuickItem &item, const QString &text, QRectF visibleArea)
{
    const auto bounds = item.mapRectToScene(item.boundingRect());
    if (item.clip())
        visibleArea &= bounds;
    return item.isVisible() &&
           ((item.inherits("QQuickText") && GetVisibleText(item) == text && bounds.intersects(visibleArea)) ||
            std::ranges::any_of(item.childItems(),
                                [&](const auto *child) { return ShowsText(*child, text, visibleArea); }));
}

/// Scrolls the surrounding lists until the middle of the view is visible.
void ScrollTo(const QQuickItem &view)
{
    for (auto *list = view.parentItem(); list; list = list->parentItem()) {
        if (!list->property("interactive").toBool())
            continue;
        const double middle = list->mapFromItem(&view, view.boundingRect().center()).y();
        const double distance = middle - std::clamp(middle, 0.0, list->height());
        if (distance != 0)
            list->setProperty("contentY", list->property("contentY").toDouble() + distance +
                                              view.height() * (distance < 0 ? -0.5 : 0.5));
    }
}
} // namespace

InputSimulator::InputSimulator(QQuickView &window) : window(window)
{
    qputenv("QML_NO_TOUCH_COMPRESSION", "1"); // otherwise Qt merges touch moves, depending on real time
    window.requestActivate();
    AdvanceFrame();
}

QPoint InputSimulator::At(const Widget &widget) const
{
    window.grabWindow(); // updates the layout
    const auto *stage = window.rootObject()->findChild<QQuickItem *>("stage");
    return (stage ? stage : window.rootObject())->mapToScene(widget.Bounds().center()).toPoint();
}

QPoint InputSimulator::ScrollIntoView(const Widget &widget) const
{
    if (const auto *view = widget.View())
        ScrollTo(*view);
    const auto middle = At(widget);
    // Fails if the widget is outside the window. The click would miss it, and a test that expects no effect
    // would always pass.
    EXPECT_TRUE(!widget.Bounds().isEmpty() && QRect({}, window.size()).contains(middle))
        << "The widget \"" << widget.Text() << "\" is not in the window.";
    return middle;
}

void InputSimulator::Hover(const Widget &widget)
{
    position = ScrollIntoView(widget);
    QTest::mouseMove(&window, position);
    AdvanceFrame();
}

void InputSimulator::Click(const Widget &widget, Qt::MouseButton button)
{
    Hover(widget);
    QTest::mouseClick(&window, button, {}, position);
    AdvanceFrame();
}

void InputSimulator::Drag(const Widget &from, const Widget &to)
{
    BeginDrag(from, ScrollIntoView(to));
    EndDrag(position);
}

void InputSimulator::BeginDrag(const Widget &from, QPoint to)
{
    Hover(from);
    QTest::mousePress(&window, Qt::LeftButton, {}, position);
    MoveInSteps(to, [this] { QTest::mouseMove(&window, position); });
}

void InputSimulator::EndDrag(QPoint at)
{
    MoveInSteps(at, [this] { QTest::mouseMove(&window, position); });
    QTest::mouseRelease(&window, Qt::LeftButton, {}, position);
    AdvanceFrame();
}

void InputSimulator::Tap(const Widget &widget)
{
    position = ScrollIntoView(widget);
    // Presses and releases without a frame in between. On a busy machine, one frame could take as long as a
    // long press.
    auto finger = QTest::touchEvent(&window, TouchScreen(), false);
    finger.press(0, position);
    finger.commit(false);
    Lift();
}

void InputSimulator::Touch(QPoint at)
{
    position = at;
    QTest::touchEvent(&window, TouchScreen()).press(0, position);
    AdvanceFrame();
}

void InputSimulator::Slide(QPoint to)
{
    MoveInSteps(to, [this] { QTest::touchEvent(&window, TouchScreen()).move(0, position); });
}

void InputSimulator::Lift()
{
    QTest::touchEvent(&window, TouchScreen()).release(0, position);
    AdvanceFrame();
}

void InputSimulator::Type(Qt::Key key, int times)
{
    for (int i = 0; i < times; ++i) {
        QTest::keyClick(&window, key);
        AdvanceFrame();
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
    return ShowsText(*window.contentItem(), text, QRectF({}, window.size()));
}

void InputSimulator::MoveInSteps(QPoint to, const std::function<void()> &move)
{
    constexpr int steps = 5;
    const auto from = position;
    for (int step = 1; position != to; ++step) {
        position = from + (to - from) * step / steps;
        move();
        AdvanceFrame();
    }
}
