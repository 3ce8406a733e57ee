#pragma once

#include <QObject>
#include <QRectF>
#include <QtQmlIntegration>

class QQuickItem;

/// Adds input that Qt's buttons do not support: the Enter key, and right clicks, which are reported to the
/// button's widget. Ignores swipes, unless the button has `acceptsSwipes`. Used as the button's
/// `containmentMask`, it also enlarges the touch area of small buttons.
class ButtonInput : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE(<QQuickItem>)
    Q_PROPERTY(QQuickItem *button READ Button WRITE SetButton)

public:
    QQuickItem *Button() const { return button; }
    void SetButton(QQuickItem *next);

    /// The area in which a touch counts as a click on the button.
    QRectF Area() const;
    Q_INVOKABLE bool contains(const QPointF &point) const { return Area().contains(point); }

    bool eventFilter(QObject *, QEvent *event) override;

private:
    QQuickItem *button = nullptr; ///< the button that this object is declared in
    bool isSwipe = false;         ///< whether the finger on the button has moved far
};
