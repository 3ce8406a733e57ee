#pragma once

#include "ui/Widget.h"

/// A button that repeats its action while it is held down, such as the plus button of an amount.
class ButtonHold : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    Event<> OnHold; ///< raised in every frame while the button is held down

    ButtonHold();

    /// Returns for how many seconds the button has been held down. Currently unused.
    double PressDuration() const { return pressDuration; }

private:
    void OnFrame(double seconds);

    double pressDuration = 0;
    Subscription presses;
    Subscription frames;
};
