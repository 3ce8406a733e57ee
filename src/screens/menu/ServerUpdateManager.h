#pragma once

#include <cstdint>

#include "base/DateTime.h"
#include "base/Random.h"
#include "ui/Screen.h"

/// Counts down to an update of the server, above everything else, and ends the session when it begins. It
/// lasts longer than a scene: a new player, who is told in the lobby, may enter the game meanwhile.
class ServerUpdateManager : public Screen
{
    SCREEN(ServerUpdateManager)
    WIDGET(panel)
    WIDGET(time)
    /// Of the game. Null in the lobby, and out of sight in fights.
    Q_PROPERTY(Widget *frame READ Frame NOTIFY frameChanged)

public:
    explicit ServerUpdateManager(Screen *parent);

Q_SIGNALS:
    void frameChanged();

private:
    static Widget *Frame();
    void OnServerUpdateInfoReceived(std::int64_t serverUpdateTimeTicks);
    void OnServerUpdateCancelled();
    Routine<> CountDown(DateTime start);
    /// False when none is left.
    bool ShowTimeLeft(TimeSpan left);
    Routine<> DisconnectionRoutine();

    Random random;
    RoutineSlot countdown, disconnection;
};
