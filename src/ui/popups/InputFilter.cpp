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
/// The mouse, or the finger that does so, while others may rest on the screen.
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
    return item.acceptedMouseButtons() && !item.inherits("QQuickText") && // which does so for links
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

/// Not the application, whose clock has to see an event first.
void InputFilter::Watch(QObject *window)
{
    if (window)
        window->installEventFilter(this);
}

bool InputFilter::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonDblClick)
        return isLost; // it comes together with its press
    if (const auto *press = PointThat(QEventPoint::Pressed, *event)) {
        isLost = popups->overlooks(layer->mapFromScene(press->position())) || HitsWhatHasComeSince(*press);
        if (isLost) {
            event->accept(); // or Qt would try again with a mouse's press in place of the finger's
            return true;
        }
        ResponseWait::OnPress();
        Remember();
        Q_EMIT pressed();
        popups->tap();
    } else if (PointThat(QEventPoint::Released, *event) && !isLost) {
        ResponseWait::OnRelease();
        HasScrolled() ? Forget() : Remember(); // since most buttons act only now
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

/// A key that is held down presses only once, and none presses in a popup that ignores keys. Typing goes on,
/// and the arrows go on through lists.
bool InputFilter::IsKeyLost(const QKeyEvent &press)
{
    constexpr int keysThatPress[]{Qt::Key_Return, Qt::Key_Enter, Qt::Key_Space, Qt::Key_Select};
    const auto *item = layer->window()->activeFocusItem();
    // Qt does not always notice what X tells of a held key: it goes up and down in the same moment.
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
    // A mouse hardly moves between two clicks, unless he wants something else, such as a list's first entry.
    const bool isFinger = press.device()->type() == QInputDevice::DeviceType::TouchScreen;
    const double reach = isFinger ? Theme::Of(*layer).finger : 16;
    const QRectF near(-reach, -reach, 2 * reach, 2 * reach);
    const auto around = layer->mapRectToScene(near.translated(layer->mapFromScene(place)));
    Things things;
    Collect(*layer->window()->contentItem(), around, things);
    const auto hit = HitIn(things, place);
    // What lay beside the last press may be hit, too: he may have just missed it.
    if (isRecent && around.contains(lastPlace) && hit != HitIn(lastThings, lastPlace) &&
        hit != HitIn(lastThings, place))
        return true;
    lastPlace = place;
    lastThings = std::move(things);
    return false;
}

/// With a finger, where the next swipe begins on what this one has brought.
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

/// Its buttons are the same as before, but say something else.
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
    co_await Clock::EndOfFrame(); // however long it takes to make the next page
    // Some hands need a little more than what counts as a double click elsewhere.
    co_await Clock::Seconds(QGuiApplication::styleHints()->mouseDoubleClickInterval() / 1000.0 + 0.1);
    co_await Clock::Seconds(0); // what he has pressed while a long frame was drawn is still on its way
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
