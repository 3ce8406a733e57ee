#include "server/account/SignIn.h"

#include <algorithm>
#include <charconv>

#include "base/Log.h"
#include "engine/Clock.h"
#include "engine/FrameDriver.h"
#include "engine/GameTime.h"
#include "messages/DebugMessages.h"
#include "server/account/Decryption.h"

namespace
{
constexpr int MaxOfflineHours = 365 * 24;

double AsNumber(const std::string &version)
{
    double number = 0;
    std::from_chars(version.data(), version.data() + version.size(), number);
    return number;
}
} // namespace

SignIn::SignIn(Players &players, GameServer &gameServer, const WebApi &api)
    : players(players), gameServer(gameServer), api(api)
{
    gameServer.HandleBeforeSignIn<SessionTicketMessage>(
        [this](auto &session, const auto &message) { Check(session, message); });
    gameServer.Handle<SelectGameModeMessage>([this](auto &session, const auto &choice) {
        // Rejects the request if the player has already chosen a game mode. Also rejects ironman mode for a
        // member of a clan, because it would turn the whole clan into an ironman clan.
        const auto &player = *session.Player;
        const bool wouldChangeClan = player.Clan.Guild && choice.GameMode == GameMode::Ironman;
        const bool isMode = choice.GameMode == GameMode::Default || choice.GameMode == GameMode::Ironman;
        if (choice.GameMode != player.GameMode && (!isMode || !player.MustChooseMode() || wouldChangeClan))
            return this->gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
        session.Player->GameMode = choice.GameMode;
        this->gameServer.Send(session, choice);
    });
    gameServer.Handle<SuspiciousUserMessage>([](auto &session, const auto &) {
        Log::Warning(session.Player->Username + " plays on a device with many accounts");
    });
    gameServer.Handle<DebugSimulateOfflineProgressionMessage>([this](auto &session, const auto &request) {
        session.Player->LastSeen =
            GameTime::Now() - std::chrono::hours(std::clamp(request.Hours, 0, MaxOfflineHours));
        Enter(session, *session.Player);
    });
    signOuts = gameServer.OnSignedOut.Subscribe([](Player &player) { player.LastSeen = GameTime::Now(); });
    ticketsRevoked = players.OnTicketsRevoked.Subscribe([this](const Player &player) {
        // Disconnects the player, whose password was changed. Sends no error message, because it would say
        // that somebody else has signed in.
        if (auto *session = this->gameServer.Find(player)) {
            this->gameServer.SignOut(*session);
            this->gameServer.Disconnect(*session);
        }
    });
    sleeps = FrameDriver::OnResumedFromSleep.Subscribe(std::bind_front(&SignIn::OnResumedFromSleep, this));
    routines.Start(SaveTimesRegularly());
}

SignIn::~SignIn()
{
    SaveTimes();
}

void SignIn::Check(GameServer::Session &session, const SessionTicketMessage &message)
{
    if (AsNumber(message.ClientVersion) < api.RequiredBuildVersion) {
        gameServer.DisconnectWithError(session, ErrorType::OutdatedClient);
        return;
    }
    if (int(message.ConfigVersion) != api.ConfigVersion()) {
        // The client has outdated game data. After this error, it loads the new data and signs in again.
        gameServer.Send(session, ErrorMessage{.Error = ErrorType::ConfigMismatch});
        return;
    }
    const auto ticket = DecryptForServer(message.SessionTicket);
    const auto device = DecryptForServer(message.UniqueDeviceId);
    auto *player = ticket && device ? players.FindByTicket(*ticket) : nullptr;
    if (!player || player->IsBot()) {
        gameServer.DisconnectWithError(session, ErrorType::UnknownError);
        return;
    }
    const auto *older = gameServer.Find(*player);
    if (older && older != &session && older->DeviceId != *device && !message.ForceLogIn) {
        // The player is signed in on another device. The client asks the player whether to continue, and then
        // sends the same ticket with `ForceLogIn`.
        gameServer.Send(session, ErrorMessage{.Error = ErrorType::AlreadyLoggedIn});
        return;
    }
    // Signs out the player who was signed in on this connection, even if it is the same player. This updates
    // `LastSeen`, at which the offline time begins.
    gameServer.SignOut(session);
    session.DeviceId = *device;
    session.Ticket = *ticket;
    if (!RequestPhoneCode(session, *player))
        Enter(session, *player);
}

void SignIn::DisconnectOlderSession(GameServer::Session &older)
{
    gameServer.SignOut(older);
    gameServer.DisconnectWithError(older, ErrorType::AlreadyLoggedIn);
}

void SignIn::Enter(GameServer::Session &session, Player &player)
{
    if (auto *older = gameServer.Find(player); older && older != &session)
        DisconnectOlderSession(*older);
    session.Player = &player;
    session.HasSnapshot = false;
    SaveDevice(session);
    OnEntering(player);
    auto snapshot = Snapshot(player);
    snapshot.ConfigVersion = api.ConfigVersion();
    OnSigningIn(player, snapshot);
    gameServer.Send(session, snapshot);
    session.HasSnapshot = true;
    OnSignedIn(player);
}

void SignIn::SaveDevice(const GameServer::Session &session)
{
    if (!session.Client)
        return;
    session.Player->HasPlayed = true;
    auto &devices = session.Player->DeviceIds;
    if (std::ranges::find(devices, session.DeviceId) == devices.end())
        devices.push_back(session.DeviceId);
}

Routine<> SignIn::SaveTimesRegularly()
{
    // Updates each player's `LastSeen` regularly. Otherwise, if the server were killed, the time played
    // before would count as offline time.
    for (;;) {
        co_await gameServer.UntilClientConnected();
        co_await Clock::Seconds(10);
        SaveTimes();
    }
}

void SignIn::SaveTimes()
{
    for (auto *player : gameServer.SignedIn()) {
        player->LastSeen = GameTime::Now();
        if (const auto *session = gameServer.Find(*player))
            players.ExtendTicket(session->Ticket);
    }
}

/// Called when the computer wakes up after a sleep. After a short sleep, runs all timers that expired in the
/// meantime, so that raids and clan events continue. After a longer sleep, disconnects all players. They get
/// offline progress for that time at the next sign-in.
void SignIn::OnResumedFromSleep(double seconds)
{
    constexpr double maxShortSleepSeconds = 10 * 60;
    const auto sleepStart =
        GameTime::Now() - std::chrono::round<TimeSpan>(std::chrono::duration<double>(seconds));
    Clock::Advance(-seconds); // sets the clock back, so that each timer runs at its own time
    GameTime::RunAsOf(sleepStart, [&] {
        if (seconds <= maxShortSleepSeconds)
            return Clock::AdvanceAndRunTimers(seconds);
        for (auto *player : gameServer.SignedInExceptBots()) {
            auto &session = *gameServer.Find(*player);
            gameServer.SignOut(session);
            gameServer.Disconnect(session);
        }
        Clock::Advance(seconds);
    });
}
