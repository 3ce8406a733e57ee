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
/// Returns the mouse or touch point with the given state, or `nullptr`. Other fingers may rest on the screen.
const QEventPoint *PointThat(QEventPoint::State does, const QEvent &event)
{
    constexpr QEvent::Type kinds[]{QEvent::MouseButtonPress, QEvent::MouseButtonRelease, QEvent::TouchBegin,
                                   QEvent::TouchUpdate, QEvent::TouchEnd};
    if (!std::ranges::count(kinds, event.type()))
        return nullptr;
    const auto &points = static_cast<const QPointerEvent &>(event).points();
    const auto point = std::ranges::find(points, does, &QEventPoint::state);
    return point == points.end() ? nullptr : &*point;
}

bool TakesPresses(const QQuickItem &item)
{
    // Texts accept buttons only for their links.
    return item.acceptedMouseButtons() && !item.inherits("QQuickText") &&
           item.property("interactive") != QVariant(false);
}

QRectF IndexOf(const QQuickItem &item)
{
    const auto *more = qobject_cast<const ButtonInput *>(item.containmentMask());
    return item.mapRectToScene(more ? more->Area() : item.boundingRect());
}
} // namespace

void InputFilter::SetLayer(QQuickItem *next)
{
    layer = next;
    connect(layer, &QQuickItem::windowChanged, this, &InputFilter::Watch);
    Watch(layer->window());
}

/// Filters the events of the window, not of the application, because the application's clock has to process
/// each event first.
void InputFilter::Watch(QObject *window)
{
    if (window)
        window->installEventFilter(this);
}

bool InputFilter::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonDblClick)
        return isLost; // follows its press event, and is dropped together with it
    if (const auto *press = PointThat(QEventPoint::Pressed, *event)) {
        isLost = popups->overlooks(layer->mapFromScene(press->position())) || HitsWhatHasComeSince(*press);
        if (isLost) {
            event->accept(); // otherwise Qt sends the touch again as a mouse press
            return true;
        }
        ResponseWait::OnPress();
        Remember();
        Q_EMIT pressed();
        popups->tap();
    } else if (PointThat(QEventPoint::Released, *event) && !isLost) {
        ResponseWait::OnRelease();
        HasScrolled() ? Forget() : Remember(); // most buttons react on release
    } else if (event->type() == QEvent::Wheel) {
        Forget();
    } else if (event->type() == QEvent::KeyPress) {
        if (IsKeyLost(static_cast<QKeyEvent &>(*event)))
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

/// Whether to drop a key that clicks buttons: if it is held down, only its first press counts, and popups may
/// ignore such keys at first. Text input and arrow keys are never dropped.
bool InputFilter::IsKeyLost(const QKeyEvent &press)
{
    constexpr int keysThatPress[]{Qt::Key_Return, Qt::Key_Enter, Qt::Key_Space, Qt::Key_Select};
    const auto *item = layer->window()->activeFocusItem();
    // On X11, Qt does not always report a held key as auto-repeat. Then its release and its next press have
    // the same timestamp.
    const bool isHeld =
        press.isAutoRepeat() || (press.key() == releasedKey && press.timestamp() == releasedAt);
    if (!isHeld)
        keyedItem = item;
    const bool isTyped = item && item == keyedItem && item->flags() & QQuickItem::ItemAcceptsInputMethod;
    return std::ranges::count(keysThatPress, press.key()) && !isTyped && (isHeld || popups->IgnoresKeys());
}

bool InputFilter::HitsWhatHasComeSince(const QEventPoint &press)
{
    const auto place = press.position();
    // The maximum distance between the two clicks of a double click. It is small for a mouse: a player who
    // moves it farther means another target, such as the first entry of a list that has just opened.
    const bool isFinger = press.device()->type() == QInputDevice::DeviceType::TouchScreen;
    const double reach = isFinger ? Theme::Of(*layer).finger : 16;
    const QRectF near(-reach, -reach, 2 * reach, 2 * reach);
    const auto around = layer->mapRectToScene(near.translated(layer->mapFromScene(place)));
    Things things;
    Collect(*layer->window()->contentItem(), around, things);
    const auto hit = HitIn(things, place);
    // Drops the click if its target has changed since the last click, both at the last click's position and
    // at this one. The player may have just missed the target with the last click.
    if (isRecent && around.contains(lastPlace) && hit != HitIn(lastThings, lastPlace) &&
        hit != HitIn(lastThings, place))
        return true;
    lastPlace = place;
    lastThings = std::move(things);
    return false;
}

/// Whether the last touch scrolled a list. Then the next swipe may start on an item that the last one has
/// moved there.
bool InputFilter::HasScrolled() const
{
    return std::ranges::any_of(lastThings, [this](const auto &one) {
        return one.place.contains(lastPlace) && one.item && one.item->property("dragging").toBool();
    });
}

void InputFilter::Forget()
{
    remembering.Stop();
    isRecent = false;
}

/// Called when a popup opens. Its buttons may be the same objects as before, but have a new meaning, so they
/// no longer count as targets of the last click.
void InputFilter::ForgetWhatIsIn(const BaseHardPopup &popup)
{
    for (auto &thing : lastThings)
        for (const QQuickItem *around = thing.item; around; around = around->parentItem())
            if (around->property("screen").value<QObject *>() == &popup)
                thing.item = nullptr;
}

Routine<> InputFilter::RememberForAMoment()
{
    isRecent = true;
    co_await Clock::EndOfFrame(); // so that the time to create a new page does not count
    // 0.1 s longer than the system's double-click interval, for players who click slowly.
    co_await Clock::Seconds(QGuiApplication::styleHints()->mouseDoubleClickInterval() / 1000.0 + 0.1);
    co_await Clock::Seconds(0); // clicks made during a long frame are processed after it
    isRecent = false;
}

void InputFilter::Collect(const QQuickItem &item, const QRectF &around, Things &things)
{
    if (!item.isVisible() || !item.isEnabled())
        return;
    const auto inSight = item.clip() ? around & item.mapRectToScene(item.clipRect()) : around;
    if (inSight.isEmpty())
        return;
    auto children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        Collect(**child, inSight, things);
    if (!TakesPresses(item))
        return;
    if (const auto place = inSight & IndexOf(item); !place.isEmpty())
        things.push_back({&item, place, item.property("subject")});
}

InputFilter::Hit InputFilter::HitIn(const Things &things, QPointF place)
{
    const auto hit = std::ranges::find_if(things, [&](const auto &one) { return one.place.contains(place); });
    return hit == things.end() ? Hit() : Hit{hit->item, hit->subject};
}
