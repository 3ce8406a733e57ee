#include "ui/widgets/ButtonInput.h"

#include <QKeyEvent>
#include <QQuickItem>

#include "ui/Widget.h"
#include "ui/look/Theme.h"

namespace
{
bool IsEnter(const QEvent &event)
{
    const int key = static_cast<const QKeyEvent &>(event).key();
    return key == Qt::Key_Return || key == Qt::Key_Enter;
}

bool IsRightButton(const QEvent &event)
{
    return static_cast<const QMouseEvent &>(event).button() == Qt::RightButton;
}
} // namespace

void ButtonInput::SetButton(QQuickItem *next)
{
    button = next;
    button->installEventFilter(this);
    button->setAcceptedMouseButtons(Qt::LeftButton | Qt::RightButton);
}

QRectF ButtonInput::Area() const
{
    const auto missingMargin = [touchSize = Theme::Of(*this).touchSize](double size) {
        return std::max(0.0, (touchSize - size) / 2);
    };
    const double x = missingMargin(button->width()), y = missingMargin(button->height());
    return QRectF({}, button->size()).adjusted(-x, -y, x, y);
}

bool ButtonInput::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
        if (!IsEnter(*event))
            return false;
        if (!static_cast<QKeyEvent *>(event)->isAutoRepeat())
            QMetaObject::invokeMethod(button, "clicked");
        break;
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
        if (!IsRightButton(*event))
            return false;
        break;
    case QEvent::MouseButtonRelease:
        if (!IsRightButton(*event))
            return false;
        if (auto *widget = button->property("widget").value<Widget *>();
            widget && button->contains(static_cast<QMouseEvent *>(event)->position()))
            widget->rightClick();
        break;
    case QEvent::TouchBegin:
        isSwipe = false;
        return false;
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd: {
        // A swipe is not a click, even if the page has nothing to scroll.
        auto &touch = static_cast<QTouchEvent &>(*event);
        const auto &finger = touch.point(0);
        const auto movement = finger.position() - button->mapFromScene(finger.scenePressPosition());
        isSwipe |= movement.manhattanLength() >= Theme::Of(*this).touchSize;
        // The button keeps the finger until it is lifted. Otherwise the finger would drag the items that it
        // crosses, and could not scroll after a first movement in the wrong direction.
        const bool isLifted = touch.touchPointStates() & QEventPoint::Released;
        if (!isSwipe || !isLifted || button->property("acceptsSwipes").toBool())
            return false;
        button->ungrabTouchPoints();
        break;
    }
    default:
        return false;
    }
    event->accept();
    return true;
}
