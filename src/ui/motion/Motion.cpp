#include "ui/motion/Motion.h"

#include <QPropertyAnimation>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQmlListReference>
#include <QQuickItem>

#include "ui/Widget.h"

namespace
{
void Move(QObject &object, const char *property, double end, double seconds)
{
    auto *movement = object.findChild<QPropertyAnimation *>(property, Qt::FindDirectChildrenOnly);
    if ((movement ? movement->endValue() : object.property(property)) == end)
        return;
    if (!movement) {
        movement = new QPropertyAnimation(&object, property, &object);
        movement->setObjectName(property);
    }
    const bool vanishes = end == 0 && qstrcmp(property, "scale") == 0;
    movement->setEasingCurve(vanishes ? QEasingCurve::InCubic : QEasingCurve::OutCubic);
    movement->stop();
    movement->setStartValue(object.property(property));
    movement->setEndValue(end);
    movement->setDuration(int(seconds * 1000));
    movement->start(); // a duration of 0 takes effect immediately
}

/// Returns the transformation that moves an item away from its layout position, and creates it if necessary.
QObject *FindOrCreateTranslation(QQuickItem &item)
{
    const auto name = QStringLiteral("shift");
    if (auto *translation = item.findChild<QObject *>(name, Qt::FindDirectChildrenOnly))
        return translation;
    QQmlComponent translate(qmlEngine(&item));
    translate.setData("import QtQuick; Translate {}", {});
    auto *translation = translate.create();
    if (!translation)
        return nullptr;
    translation->setParent(&item);
    translation->setObjectName(name);
    QQmlListReference(&item, "transform").append(translation);
    return translation;
}

void ApplyMotion(const Widget &widget, QQuickItem &item)
{
    Move(item, "opacity", widget.Alpha(), widget.AnimationSeconds());
    Move(item, "scale", widget.Scale(), widget.AnimationSeconds());
    if (widget.Offset().isNull() && !item.findChild<QObject *>("shift", Qt::FindDirectChildrenOnly))
        return;
    if (auto *translation = FindOrCreateTranslation(item)) {
        Move(*translation, "x", widget.Offset().x(), widget.AnimationSeconds());
        Move(*translation, "y", widget.Offset().y(), widget.AnimationSeconds());
    }
}
} // namespace

void Motion::Connect(Widget &widget, QQuickItem &item)
{
    QObject::connect(&widget, &Widget::motionChanged, &item, [&] { ApplyMotion(widget, item); });
    if (widget.Alpha() != 1 || widget.Scale() != 1 || !widget.Offset().isNull())
        ApplyMotion(widget, item);
}
