/*
 * Changes a switch and raises the event for its new state. A player's click first has to pass
 * `AcceptsInput` and `MayChange`.
 */
#include "ui/widgets/Toggle.h"

void Toggle::Change(bool on)
{
    if (on == IsOn())
        return;
    SetOn(on);
    Log::Guard([&] { on ? OnTurnedOn() : OnTurnedOff(); });
}

void Toggle::toggle()
{
    if (!AcceptsInput())
        return;
    Log::Guard([&] {
        if (!MayChange || MayChange(!IsOn()))
            Change(!IsOn());
    });
}
