#pragma once

#include "ui/Widget.h"

/// A button that keeps acting while it is held: plus and minus of an amount, for example.
class ButtonHold : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    Event<> OnHold; ///< in every frame while it is pressed

    ButtonHold();

    // Without a caller in the game.
    double PressDuration() const { return pressDuration; }

private:
    void OnFrame(double seconds);

    double pressDuration = 0;
    Subscription presses;
    Subscription frames;
};
