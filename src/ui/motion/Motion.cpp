#include "ui/motion/Motion.h"

#include <QPropertyAnimation>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQmlListReference>
#include <QQuickItem>

#include "ui/Widget.h"

namespace
{
void Move(QObject &thing, const char *property, double end, double seconds)
{
    auto *movement = thing.findChild<QPropertyAnimation *>(property, Qt::FindDirectChildrenOnly);
    if ((movement ? movement->endValue() : thing.property(property)) == end)
        return;
    if (!movement) {
        movement = new QPropertyAnimation(&thing, property, &thing);
        movement->setObjectName(property);
    }
    const bool vanishes = end == 0 && qstrcmp(property, "scale") == 0;
    movement->setEasingCurve(vanishes ? QEasingCurve::InCubic : QEasingCurve::OutCubic);
    movement->stop();
    movement->setStartValue(thing.property(property));
    movement->setEndValue(end);
    movement->setDuration(int(seconds * 1000));
    movement->start(); // a duration of 0 takes effect immediately
}

/// Returns the transformation that moves an item away from its layout position, and creates it if necessary.
QObject *Shift(QQuickItem &item)
{
    const auto name = QStringLiteral("shift");
    if (auto *shift = item.findChild<QObject *>(name, Qt::FindDirectChildrenOnly))
        return shift;
    QQmlComponent translate(qmlEngine(&item));
    translate.setData("import QtQuick; Translate {}", {});
    auto *shift = translate.create();
    if (!shift)
        return nullptr;
    shift->setParent(&item);
    shift->setObjectName(name);
    QQmlListReference(&item, "transform").append(shift);
    return shift;
}

void Show(const Widget &widget, QQuickItem &item)
{
    Move(item, "opacity", widget.Alpha(), widget.Seconds());
    Move(item, "scale", widget.Scale(), widget.Seconds());
    if (widget.Offset().isNull() && !item.findChild<QObject *>("shift", Qt::FindDirectChildrenOnly))
        return;
    if (auto *shift = Shift(item)) {
        Move(*shift, "x", widget.Offset().x(), widget.Seconds());
        Move(*shift, "y", widget.Offset().y(), widget.Seconds());
    }
}
} // namespace

void Motion::Follow(Widget &widget, QQuickItem &item)
{
    QObject::connect(&widget, &Widget::motionChanged, &item, [&] { Show(widget, item); });
    if (widget.Alpha() != 1 || widget.Scale() != 1 || !widget.Offset().isNull())
        Show(widget, item);
}
