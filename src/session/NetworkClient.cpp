#include "session/NetworkClient.h"

#include "base/Json.h"
#include "base/Log.h"
#include "base/RSAManager.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "engine/ResponseWait.h"
#include "engine/Scenes.h"
#include "engine/ServerClock.h"
#include "session/MessageHandlers.h"
#include "session/Requests.h"
#include "session/SessionHandlers.h"
#include "session/UpdateAvailablePopup.h"
#include "transport/FramedTcpClient.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
constexpr double HeartbeatInterval = 10;
/// The game data version to send if no data has been loaded. The server rejects this version, which makes the
/// client download the data.
constexpr int NoConfigVersion = -1;

/// The session's running routines. Stopped when the session ends.
Routines sessionRoutines;

/// True while the main menu is being loaded after a disconnection. Further disconnections are ignored during
/// this time.
bool isLoadingMainMenu = false;
Subscription mainMenuLoaded;

void CloseConnection()
{
    sessionRoutines.StopAll();
    Requests::Clear();
    NetworkClient::Connection.Close();
    NetworkClient::IsSigningIn = false;
}

Routine<> ReleaseAtEndOfFrame(std::shared_ptr<void> delay)
{
    co_await Clock::EndOfFrame();
    delay.reset();
}

/// Sends all requests of a frame together when the frame ends, so that the server handles them without
/// sending an unrelated update in between.
void DelaySendingUntilEndOfFrame()
{
    static std::weak_ptr<void> currentDelay;
    if (!currentDelay.expired())
        return;
    if (auto delay = NetworkClient::TcpClient->DelaySending()) {
        currentDelay = delay;
        sessionRoutines.Start(ReleaseAtEndOfFrame(std::move(delay)));
    }
}

Routine<> KeepAlive()
{
    do
        co_await Clock::Seconds(HeartbeatInterval);
    while (co_await NetworkClient::AttemptToReachServer());
}

/// Handles a failed connection. First checks whether the game must be updated, because the server may have a
/// new address that only the new version knows.
Routine<> HandleConnectionFailure()
{
    co_await Clock::EndOfFrame();
    Log::Error("Are we connected: False");
    Log::Info("Trying to force update etc");
    try {
        if (co_await UpdateAvailablePopup::EndSessionAndOpenIfNeeded())
            co_return;
        Log::Info("We're on the latest version. No need to force update");
    } catch (const std::exception &failure) {
        Log::Error(std::string("Unable to force update: ") + failure.what());
    }
    NetworkClient::Disconnect(GetLocalizedValue("server_unresponsive"), true, true);
}

Routine<> Connect()
{
    try {
        co_await NetworkClient::Connection.Connect();
    } catch (const std::exception &) {
        NetworkClient::ContinueWithoutConnection(HandleConnectionFailure());
        co_return;
    }
    co_await Clock::EndOfFrame();
    co_await Clock::Seconds(0.05);
    Log::Info("NetworkClient.ServerConnected:");
    if (NetworkClient::SessionTicket.empty())
        Log::Warning("Session ticket is null!");
    if (ActiveDeployment()->BackendTitleId.empty())
        Log::Warning("TitleId is null!");
    NetworkClient::SendSessionTicket(
        std::exchange(NetworkClient::ForceDisconnectPreviousClientOnLogin, false));
}

/// Shows why the session has ended. A message about a lost connection is marked as such, so that it can look
/// different.
void ShowDisconnectReason(const std::string &reason)
{
    const bool isConnectionLost =
        reason == GetLocalizedValue("connection_lost") || reason == GetLocalizedValue("server_unresponsive");
    Popups::ShowMessage(reason,
                        {.Kind = isConnectionLost ? MessageKind::ConnectionLost : MessageKind::Other});
}

void ReplaceMessage(const std::string &reason)
{
    PopupManager::Instance().ClosePopupIfActive(HardPopup::GenericPopup);
    ShowDisconnectReason(reason);
}

void ShowReasonUnlessMessageIsOpen(const std::string &reason)
{
    Log::Info("Not loading into main menu. Trying to show popup.");
    if (!reason.empty() && !PopupManager::Instance().PopupIsActive(HardPopup::GenericPopup))
        ShowDisconnectReason(reason);
}

void LoadMainMenu(const std::string &reason)
{
    Log::Info("Disconnecting and loading into main menu");
    Scenes::Load("MainMenu");
    isLoadingMainMenu = true;
    // Lets the popup with `reason` take the keyboard focus if the player's own click or key press has ended
    // the session.
    const auto waiting = ResponseWait::StartIfCausedByPlayer();
    mainMenuLoaded = Scenes::OnSceneLoaded.Subscribe([reason, waiting](const std::string &scene) {
        mainMenuLoaded.Remove();
        isLoadingMainMenu = false;
        if (scene == "MainMenu" && !reason.empty())
            ReplaceMessage(reason);
    });
}
} // namespace

ServerConnection NetworkClient::Connection{{
    .Name = "NetworkClient",
    .OnMessage =
        [](int kind, const Json &message, DateTime sent) {
            ServerClock::Synchronize(sent);
            MessageHandlers::Run(MessageType(kind), message);
        },
    .OnEnd =
        [] {
            Log::Info("NetworkClient.ServerDisconnected.");
            Disconnect(GetLocalizedValue("connection_lost"), true, true);
        },
}};

void NetworkClient::Initialize()
{
    RegisterSessionHandlers();
    LoadingPopup::IsConnected = IsConnected;
    static const auto loginTimeOuts =
        LoadingPopup::OnLoginTimedOut.Subscribe([] { Disconnect({}, true, true); });
    static const auto longWaits = LoadingPopup::OnResponseTimedOut.Subscribe([] {
        if (!Requests::IsPlayerWaiting())
            return;
        Popups::ShowLocalizedToast("game_title", "request_still_on_its_way");
        // Finds out which requests the server has ignored. Otherwise they would stay unanswered forever, and
        // the player could not repeat them.
        Requests::RequestSync();
    });
}

void NetworkClient::SetupClient(std::optional<::BackendLoginResult> result)
{
    if (result) {
        SessionTicket = result->SessionTicket;
        BackendLoginResult = std::move(result);
    }
    Log::Info("Setting up TcpClient and connecting to server");
    if (!CanConnect)
        return Log::Warning("CanConnect is false");
    if (IsConnected())
        return Log::Info("Already connected!");
    CloseConnection();
    const auto *deployment = ActiveDeployment();
    if (!deployment)
        return Log::Warning("ActiveDeploymentInfo is null!");
    isLoadingMainMenu = false;
    try {
        Connection.CreateClient(deployment->ServerIp, deployment->ServerPort);
    } catch (const std::logic_error &badAddress) {
        Log::Error(std::string("NetworkClient.OnExceptionEncountered: ") + badAddress.what());
        return sessionRoutines.Start(HandleConnectionFailure());
    }
    IsSigningIn = true;
    sessionRoutines.Start(KeepAlive());
    sessionRoutines.Start(Connect());
}

void NetworkClient::ContinueWithoutConnection(Routine<> routine)
{
    CloseConnection();
    sessionRoutines.Start(std::move(routine));
}

bool NetworkClient::IsConnected()
{
    return Connection.IsConnected();
}

void NetworkClient::SendSessionTicket(bool forceLogIn)
{
    const auto &key = ActiveDeployment()->ServerPublicKey;
    SendData(SessionTicketMessage{
        .SessionTicket = RSAManager::EncryptString(SessionTicket, key),
        .UniqueDeviceId = RSAManager::EncryptString(Application::DeviceId(), key),
        .ClientVersion = Application::Version(),
        .ConfigVersion = float(FullReadonlyDatabase::LoadedVersion().value_or(NoConfigVersion)),
        .ForceLogIn = forceLogIn,
    });
}

Routine<bool> NetworkClient::AttemptToReachServer()
{
    Log::Info("Attempting to reach server...");
    const auto client = TcpClient;
    if (IsConnected()) {
        if (co_await ServerConnection::Send(client, ""))
            co_return true;
        Log::Error("Failed to send heartbeat, connection may be lost.");
    }
    Connection.ReportEnd(client);
    co_return false;
}

void NetworkClient::Disconnect(std::optional<std::string> reasonLocalized, bool raiseEvent, bool loadMainMenu)
{
    try {
        CloseConnection();
        if (raiseEvent || loadMainMenu)
            PopupManager::Instance().ResetState(); // another player may sign in next
        if (raiseEvent)
            OnDisconnectedFromServer(reasonLocalized ? *reasonLocalized
                                                     : GetLocalizedValue("connection_lost"));
        const auto reason = reasonLocalized.value_or("");
        if (isLoadingMainMenu)
            Log::Info("Paused disconnection handling cause main menu is already being loaded");
        else if (loadMainMenu && Scenes::NextScene() != "MainMenu")
            LoadMainMenu(reason);
        else
            ShowReasonUnlessMessageIsOpen(reason);
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception while disconnecting: ") + error.what());
        if (Scenes::ActiveScene() != "MainMenu")
            Scenes::Load("MainMenu");
    }
}

bool NetworkClient::SendOnce(int number, const void *message, const RecordType &type)
{
    const auto text = ParseJson(MessageCodec::Write(number, message, type));
    const auto isSame = [&](const Json &request) { return request == text; };
    if (Requests::ShowLoadingIfUnanswered(MessageType(number), isSame))
        return false;
    Popups::ShowLoading();
    Send(number, message, type);
    Requests::ShowLoadingIfUnanswered(MessageType(number), isSame);
    return true;
}

void NetworkClient::Send(int number, const void *message, const RecordType &type)
{
    try {
        const auto text = MessageCodec::Write(number, message, type);
        const auto json = ParseJson(text);
        Requests::BeforeSending(MessageType(number));
        OnSending(text);
        if (!TcpClient)
            return Log::Error("Can't send data - TcpClient is null!");
        DelaySendingUntilEndOfFrame();
        TcpClient->SendAsync(text);
        Requests::AfterSending(MessageType(number), json);
    } catch (const JsonError &error) {
        Log::Error("Can't send message " + std::to_string(number) + ": " + error.what());
    }
}
