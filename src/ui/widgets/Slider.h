#pragma once

#include "ui/Widget.h"

/// A slider. `SetValue` raises no event, `SetValueAndNotify` raises `OnMove`. Set the range before the value.
class Slider : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(double minimum READ Minimum NOTIFY rangeChanged)
    Q_PROPERTY(double maximum READ Maximum NOTIFY rangeChanged)
    Q_PROPERTY(bool wholeNumbers READ HasWholeNumbers NOTIFY rangeChanged)

public:
    Event<double> OnMove; ///< raised after the value has changed
    Event<bool> OnDrag;   ///< the player grabs (true) or releases the knob

    /// If the current value is outside the new range, adjusts it and raises `OnMove`.
    void SetRange(double minimum, double maximum, bool wholeNumbers = false);
    void SetValue(double value) { Widget::SetValue(Clamp(value)); }
    void SetValueAndNotify(double value);

    double Minimum() const { return minimum; }
    double Maximum() const { return maximum; }
    bool HasWholeNumbers() const { return wholeNumbers; }
    bool IsBeingDragged() const { return dragged; }

    Q_INVOKABLE void move(double value);
    Q_INVOKABLE void drag(bool holding);

Q_SIGNALS:
    void rangeChanged();

private:
    double Clamp(double value) const;

    double minimum = 0;
    double maximum = 1;
    bool wholeNumbers = false;
    bool dragged = false;
};
