#include "ui/motion/TweeningGlobals.h"

#include "engine/Clock.h"

Routine<> TweeningGlobals::ScaleUpAndDown(Widget &widget, double time, double scale)
{
    // Also when the screen is hidden in between, or it would come back with the widget still enlarged.
    struct Back {
        QPointer<Widget> widget;
        double time;
        ~Back()
        {
            if (widget)
                widget->SetScale(1, time);
        }
    } const back{&widget, time};
    widget.SetScale(scale, time);
    co_await Clock::Seconds(time);
}
