#pragma once

#include <QObject>
#include <QPointF>
#include <QtQmlIntegration>

class QQuickItem;

/// Put into a `button`, it adds what Qt's own buttons don't know: Enter, right clicks, of which its widget is
/// told, and, as the button's `containmentMask`, fingers that miss it by a little.
class MorePresses : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE(<QQuickItem>)
    Q_PROPERTY(QQuickItem *button READ Button WRITE SetButton)

public:
    QQuickItem *Button() const { return button; }
    void SetButton(QQuickItem *next);

    Q_INVOKABLE bool contains(const QPointF &point) const;

    bool eventFilter(QObject *, QEvent *event) override;

private:
    QQuickItem *button = nullptr; ///< which it is a part of
};
