#pragma once

#include <cstdint>

#include "base/DateTime.h"
#include "base/Random.h"
#include "ui/Screen.h"

/// Counts down to an update of the server, above everything else, and ends the session when it begins.
class ServerUpdateManager : public Screen
{
    SCREEN(ServerUpdateManager)
    WIDGET(panel)
    WIDGET(time)
    /// In sight except in fights.
    Q_PROPERTY(Widget *frame READ Frame CONSTANT)

public:
    explicit ServerUpdateManager(Screen *above);

private:
    static Widget *Frame();
    void OnServerUpdateInfoReceived(std::int64_t serverUpdateTimeTicks);
    void OnServerUpdateCancelled();
    Routine<> CountDown(DateTime start);
    /// False when none is left.
    bool ShowTimeLeft(TimeSpan left);
    Routine<> DisconnectionRoutine();

    Random random;
    RoutineSlot countdown;
};
