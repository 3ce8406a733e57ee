#include "screens/menu/ServerUpdateManager.h"

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "engine/Scenes.h"
#include "session/GameManager.h"
#include "session/NetworkClient.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/text/Markup.h"
#include "ui/text/TimeText.h"

ServerUpdateManager::ServerUpdateManager(ViewModel *parent) : ViewModel(parent)
{
    panel.SetVisible(false);
    WhileActive(NetworkClient::OnServerUpdateMessageReceived,
                [this](std::int64_t ticks) { OnServerUpdateInfoReceived(ticks); });
    WhileActive(NetworkClient::OnServerUpdateCancelMessageReceived, [this] { OnServerUpdateCancelled(); });
    // Stops the countdown when the connection is lost. The server sends the time again after the next
    // sign-in.
    const auto cancelCountdown = [this] {
        OnServerUpdateCancelled();
        delayedDisconnect.Stop();
    };
    WhileActive(NetworkClient::OnDisconnectedFromServer, cancelCountdown);
    WhileActive(GameManager::OnChangeDeployment, cancelCountdown);
    WhileActive(Scenes::OnSceneCreated, [this] { Q_EMIT navigationPanelChanged(); });
}

Widget *ServerUpdateManager::GetNavigationPanel()
{
    return NavigationManager::Exists() ? &NavigationManager::Instance().navigationPanel : nullptr;
}

void ServerUpdateManager::OnServerUpdateInfoReceived(std::int64_t serverUpdateTimeTicks)
{
    countdown.Start(CountDown(DateTime(serverUpdateTimeTicks)));
}

void ServerUpdateManager::OnServerUpdateCancelled()
{
    panel.SetVisible(false);
    countdown.Stop();
}

Routine<> ServerUpdateManager::CountDown(DateTime start)
{
    panel.SetVisible(true);
    while (ShowTimeLeft(start - GameTime::Now())) {
        const auto untilNextSecond = (start - GameTime::Now()) % std::chrono::seconds(1);
        co_await Clock::Seconds(std::chrono::duration<double>(untilNextSecond).count() + 0.001);
    }
    delayedDisconnect.Start(DisconnectionRoutine()); // Cannot be cancelled any more.
}

bool ServerUpdateManager::ShowTimeLeft(TimeSpan timeLeft)
{
    const auto seconds = std::chrono::floor<std::chrono::seconds>(std::max(timeLeft, TimeSpan())).count();
    const auto minutesAndSeconds = TimeText::HoursMinutesSeconds(double(seconds)).substr(3);
    time.SetMarkup(Markup::Localized("server_updating_in", {minutesAndSeconds}));
    return timeLeft > TimeSpan();
}

/// Waits for a random time, so that not all players disconnect at once.
Routine<> ServerUpdateManager::DisconnectionRoutine()
{
    co_await Clock::Seconds(1 + 3 * random.NextDouble());
    NetworkClient::Disconnect(LocalizationManager::GetLocalizedValue("game_update_begun"), true, true);
}
