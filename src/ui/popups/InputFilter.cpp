#include "ui/popups/InputFilter.h"

#include <QGuiApplication>
#include <QPointerEvent>
#include <QQuickWindow>
#include <QStyleHints>

#include <algorithm>

#include "engine/ResponseWait.h"
#include "ui/look/Theme.h"
#include "ui/widgets/ButtonInput.h"

namespace
{
/// Returns the mouse or touch point with the given state, or `nullptr`.
const QEventPoint *FindPoint(QEventPoint::State state, const QEvent &event)
{
    constexpr QEvent::Type types[]{QEvent::MouseButtonPress, QEvent::MouseButtonRelease, QEvent::TouchBegin,
                                   QEvent::TouchUpdate, QEvent::TouchEnd};
    if (!std::ranges::count(types, event.type()))
        return nullptr;
    const auto &points = static_cast<const QPointerEvent &>(event).points();
    const auto point = std::ranges::find(points, state, &QEventPoint::state);
    return point == points.end() ? nullptr : &*point;
}

bool AcceptsClicks(const QQuickItem &item)
{
    // Excludes texts, because they accept clicks only on their links.
    return item.acceptedMouseButtons() && !item.inherits("QQuickText") &&
           item.property("interactive") != QVariant(false);
}

QRectF ClickArea(const QQuickItem &item)
{
    const auto *buttonInput = qobject_cast<const ButtonInput *>(item.containmentMask());
    return item.mapRectToScene(buttonInput ? buttonInput->Area() : item.boundingRect());
}
} // namespace

void InputFilter::SetLayer(QQuickItem *next)
{
    layer = next;
    connect(layer, &QQuickItem::windowChanged, this, &InputFilter::FilterEventsOf);
    FilterEventsOf(layer->window());
}

/// Installs this filter on the window. A filter on the application could run before `FrameDriver`, which has
/// to advance the game's clock at the beginning of each event.
void InputFilter::FilterEventsOf(QObject *window)
{
    if (window)
        window->installEventFilter(this);
}

bool InputFilter::eventFilter(QObject *, QEvent *event)
{
    if (event->isPointerEvent()) {
        const auto *device = static_cast<QPointerEvent *>(event)->device();
        Theme::Of(*layer).SetUsesTouch(device->type() == QInputDevice::DeviceType::TouchScreen);
    }
    if (event->type() == QEvent::MouseButtonDblClick)
        return isDropped; // follows its press event, and is dropped together with it
    if (const auto *press = FindPoint(QEventPoint::Pressed, *event)) {
        isDropped = popups->IgnoresClick(layer->mapFromScene(press->position())) || HasTargetChanged(*press);
        if (isDropped) {
            event->accept(); // otherwise Qt sends the touch again as a mouse press
            return true;
        }
        ResponseWait::OnPress();
        MarkClickAsRecent();
        Q_EMIT pressed();
        popups->OnWindowPress();
    } else if (FindPoint(QEventPoint::Released, *event) && !isDropped) {
        ResponseWait::OnRelease();
        HasScrolled() ? ClearRecentClick() : MarkClickAsRecent(); // most buttons react on release
    } else if (event->type() == QEvent::Wheel) {
        ClearRecentClick();
    } else if (event->type() == QEvent::KeyPress) {
        if (ShouldDropKey(static_cast<QKeyEvent &>(*event)))
            return true;
        ResponseWait::OnPress();
    } else if (event->type() == QEvent::KeyRelease) {
        const auto &release = static_cast<QKeyEvent &>(*event);
        releasedKey = release.key();
        releasedAt = release.timestamp();
        ResponseWait::OnRelease();
    }
    return false;
}

/// Returns whether to drop a press of Enter or another key that clicks buttons, because the key is held down
/// or a popup has just opened. Never drops keys that are typed into a text field.
bool InputFilter::ShouldDropKey(const QKeyEvent &press)
{
    constexpr int clickKeys[]{Qt::Key_Return, Qt::Key_Enter, Qt::Key_Space, Qt::Key_Select};
    const auto *item = layer->window()->activeFocusItem();
    // Whether the key is held down. On X11, Qt does not always report this as auto-repeat, but the release
    // and the next press of a held key have the same timestamp.
    const bool isHeld =
        press.isAutoRepeat() || (press.key() == releasedKey && press.timestamp() == releasedAt);
    if (!isHeld)
        itemAtKeyPress = item;
    const bool isTyped = item && item == itemAtKeyPress && item->flags() & QQuickItem::ItemAcceptsInputMethod;
    return std::ranges::count(clickKeys, press.key()) && !isTyped && (isHeld || popups->IgnoresKeys());
}

bool InputFilter::HasTargetChanged(const QEventPoint &press)
{
    const auto position = press.position();
    // Two clicks count as a double click only if they are closer than `maxDistance`. This distance is small
    // for a mouse: a player who moves the mouse farther wants to click something else, such as the first
    // entry of a list that has just opened.
    const auto &theme = Theme::Of(*layer);
    const double maxDistance = theme.UsesTouch() ? theme.touchSize : 16;
    const QRectF nearArea(-maxDistance, -maxDistance, 2 * maxDistance, 2 * maxDistance);
    const auto clickArea = layer->mapRectToScene(nearArea.translated(layer->mapFromScene(position)));
    ClickTargets targets;
    CollectTargets(*layer->window()->contentItem(), clickArea, targets);
    const auto hit = FindHit(targets, position);
    // Drops the second of two quick clicks if it would hit an item that appeared there after the first one.
    if (isRecent && clickArea.contains(lastPosition) && hit != FindHit(lastTargets, lastPosition) &&
        hit != FindHit(lastTargets, position))
        return true;
    lastPosition = position;
    lastTargets = std::move(targets);
    return false;
}

/// Returns whether the last touch scrolled a list.
bool InputFilter::HasScrolled() const
{
    return std::ranges::any_of(lastTargets, [this](const auto &target) {
        return target.area.contains(lastPosition) && target.item &&
               target.item->property("dragging").toBool();
    });
}

void InputFilter::ClearRecentClick()
{
    recentTimer.Stop();
    isRecent = false;
}

/// Makes the filter treat the popup's buttons as new. If the second click of a double click hits a new
/// button, the filter drops the click. Called when a popup opens, because its buttons may be the same objects
/// as before, but do something else now.
void InputFilter::ClearTargetsIn(const BaseHardPopup &popup)
{
    for (auto &target : lastTargets)
        for (const QQuickItem *item = target.item; item; item = item->parentItem())
            if (item->property("viewModel").value<QObject *>() == &popup)
                target.item = nullptr;
}

Routine<> InputFilter::KeepClickRecent()
{
    isRecent = true;
    co_await Clock::EndOfFrame(); // so that the time to create a new page does not count
    // Waits 0.1 s longer than the system's double-click interval, for players who click slowly.
    co_await Clock::Seconds(QGuiApplication::styleHints()->mouseDoubleClickInterval() / 1000.0 + 0.1);
    co_await Clock::Seconds(0); // clicks made during a long frame are processed after it
    isRecent = false;
}

void InputFilter::CollectTargets(const QQuickItem &item, const QRectF &clickArea, ClickTargets &targets)
{
    if (!item.isVisible() || !item.isEnabled())
        return;
    const auto visibleArea = item.clip() ? clickArea & item.mapRectToScene(item.clipRect()) : clickArea;
    if (visibleArea.isEmpty())
        return;
    auto children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        CollectTargets(**child, visibleArea, targets);
    if (!AcceptsClicks(item))
        return;
    if (const auto area = visibleArea & ClickArea(item); !area.isEmpty())
        targets.push_back({&item, area, item.property("shownContent")});
}

InputFilter::Hit InputFilter::FindHit(const ClickTargets &targets, QPointF position)
{
    const auto hit =
        std::ranges::find_if(targets, [&](const auto &target) { return target.area.contains(position); });
    return hit == targets.end() ? Hit() : Hit{hit->item, hit->shownContent};
}
