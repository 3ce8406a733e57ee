#pragma once

#include <cstdint>

#include "base/DateTime.h"
#include "base/Random.h"
#include "ui/ViewModel.h"

/// Shows the time until a server update on top of everything else, and disconnects when the update begins.
/// Exists across scenes, because the player may be notified in the lobby and then enter the game.
class ServerUpdateManager : public ViewModel
{
    VIEW_MODEL(ServerUpdateManager)
    WIDGET(panel)
    WIDGET(time)
    /// The game's navigation panel: `nullptr` in the lobby, and invisible during fights. The position of the
    /// countdown to the server update depends on it.
    Q_PROPERTY(Widget *navigationPanel READ GetNavigationPanel NOTIFY navigationPanelChanged)

public:
    explicit ServerUpdateManager(ViewModel *parent);

Q_SIGNALS:
    void navigationPanelChanged();

private:
    static Widget *GetNavigationPanel();
    void OnServerUpdateInfoReceived(std::int64_t serverUpdateTimeTicks);
    void OnServerUpdateCancelled();
    Routine<> CountDown(DateTime start);
    /// Returns false when the time is over.
    bool ShowTimeLeft(TimeSpan timeLeft);
    Routine<> DisconnectionRoutine();

    Random random;
    SingleRoutine countdown, delayedDisconnect;
};
