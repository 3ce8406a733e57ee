#include "ui/widgets/Toggle.h"

void Toggle::Change(bool on)
{
    if (on == IsOn())
        return;
    SetOn(on);
    Log::Guard([&] { on ? OnTurnedOn() : OnTurnedOff(); });
}

void Toggle::turn()
{
    if (!AcceptsInput())
        return;
    Log::Guard([&] {
        if (!MayTurn || MayTurn(!IsOn()))
            Change(!IsOn());
    });
}
