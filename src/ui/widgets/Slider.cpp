/*
 * Keeps a slider's value within its range. The player's moves and the game's changes with events
 * both go through `SetValueAndNotify`, which compares the limited value, so pushing past an end
 * raises nothing.
 */
#include "ui/widgets/Slider.h"

#include <cmath>

void Slider::SetRange(double minimum, double maximum, bool wholeNumbers)
{
    if (this->minimum == minimum && this->maximum == maximum && this->wholeNumbers == wholeNumbers)
        return;
    this->minimum = minimum;
    this->maximum = maximum;
    this->wholeNumbers = wholeNumbers;
    Q_EMIT rangeChanged();
    // A value of 8 becomes 5 in a new range from 0 to 5. The view learns the range first.
    SetValueAndNotify(Value());
}

void Slider::SetValueAndNotify(double value)
{
    const double next = Clamp(value);
    if (next == Value())
        return;
    Widget::SetValue(next);
    Log::Guard([&] { OnMove(next); });
}

void Slider::move(double value)
{
    if (AcceptsInput())
        SetValueAndNotify(value);
}

void Slider::drag(bool holding)
{
    // A release counts even if the slider was disabled during the drag.
    if (dragged == holding || (holding && !AcceptsInput()))
        return;
    dragged = holding;
    Log::Guard([&] { OnDrag(holding); });
}

double Slider::Clamp(double value) const
{
    // Rounds before limiting: with whole numbers and a maximum of 2, 2.6 becomes 3 and then 2.
    return std::max(minimum, std::min(maximum, wholeNumbers ? std::nearbyint(value) : value));
}
