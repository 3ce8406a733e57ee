#pragma once

#include <QObject>
#include <QRectF>
#include <QtQmlIntegration>

class QQuickItem;

/// Put into a `button`, it adds what Qt's own buttons don't know: Enter, right clicks, of which its widget is
/// told, and, as the button's `containmentMask`, fingers that miss it by a little.
class ButtonInput : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE(<QQuickItem>)
    Q_PROPERTY(QQuickItem *button READ Button WRITE SetButton)

public:
    QQuickItem *Button() const { return button; }
    void SetButton(QQuickItem *next);

    /// Where a finger presses the button.
    QRectF Area() const;
    Q_INVOKABLE bool contains(const QPointF &point) const { return Area().contains(point); }

    bool eventFilter(QObject *, QEvent *event) override;

private:
    QQuickItem *button = nullptr; ///< which it is a part of
};
