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
constexpr int MaxHoursAway = 365 * 24;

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
        // The choice is final, and one ironman would turn a whole clan into an ironman clan.
        const auto &player = *session.Player;
        const bool harmsClan = player.Clan.Guild && choice.GameMode == GameMode::Ironman;
        const bool isMode = choice.GameMode == GameMode::Default || choice.GameMode == GameMode::Ironman;
        if (choice.GameMode != player.GameMode && (!isMode || !player.MustChooseMode() || harmsClan))
            return this->gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
        session.Player->GameMode = choice.GameMode;
        this->gameServer.Send(session, choice);
    });
    gameServer.Handle<SuspiciousUserMessage>([](auto &session, const auto &) {
        Log::Warning(session.Player->Username + " plays on a device with many accounts");
    });
    gameServer.Handle<DebugSimulateOfflineProgressionMessage>([this](auto &session, const auto &away) {
        session.Player->LastSeen =
            GameTime::Now() - std::chrono::hours(std::clamp(away.Hours, 0, MaxHoursAway));
        Enter(session, *session.Player);
    });
    signOuts = gameServer.OnSignedOut.Subscribe([](Player &player) { player.LastSeen = GameTime::Now(); });
    lostTickets = players.OnTicketsRevoked.Subscribe([this](const Player &player) {
        // Disconnects without an error message, because nobody else has signed in.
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
        // The client reconnects with the new game data.
        gameServer.Send(session, ErrorMessage{.Error = ErrorType::ConfigMismatch});
        return;
    }
    const auto ticket = DecryptForServer(message.SessionTicket);
    const auto device = DecryptForServer(message.UniqueDeviceId);
    auto *player = ticket && device ? players.FindByTicket(*ticket) : nullptr;
    if (!player || player->IsCompanion) {
        gameServer.DisconnectWithError(session, ErrorType::UnknownError);
        return;
    }
    const auto *older = gameServer.Find(*player);
    if (older && older != &session && older->DeviceId != *device && !message.ForceLogIn) {
        // The client asks the player, and may send the same ticket again with `ForceLogIn`. On the same
        // device the player is not asked, because the client has only lost its connection.
        gameServer.Send(session, ErrorMessage{.Error = ErrorType::AlreadyLoggedIn});
        return;
    }
    // Also if the same player signs in again. Otherwise the last seconds would count as offline time.
    gameServer.SignOut(session);
    session.DeviceId = *device;
    session.Ticket = *ticket;
    if (!RequestBeforeEntering(session, *player))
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
    // Saves the time often, so that the last hours do not count as offline time after the server was killed.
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

/// The server is suspended together with its computer. After a short sleep, everything that was due happens
/// now, so that a raid or a clan event does not end because a laptop was closed for a moment. After a longer
/// sleep, all players count as offline since it began, and get their offline progress at the next sign-in.
void SignIn::OnResumedFromSleep(double seconds)
{
    constexpr double maxShortSleepSeconds = 10 * 60;
    const auto began = GameTime::Now() - std::chrono::round<TimeSpan>(std::chrono::duration<double>(seconds));
    Clock::Advance(-seconds);
    GameTime::DoAt(began, [&] {
        if (seconds <= maxShortSleepSeconds)
            return Clock::AdvanceAndRunTimers(seconds);
        for (auto *player : gameServer.Connected()) {
            auto &session = *gameServer.Find(*player);
            gameServer.SignOut(session);
            gameServer.Disconnect(session);
        }
        Clock::Advance(seconds);
    });
}
