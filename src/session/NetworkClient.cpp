#include "session/NetworkClient.h"

#include "base/Json.h"
#include "base/Log.h"
#include "base/RSAManager.h"
#include "base/Subscriptions.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "engine/OnWorker.h"
#include "engine/Scenes.h"
#include "session/ReceivedMessages.h"
#include "session/SessionRows.h"
#include "session/UpdateAvailablePopup.h"
#include "transport/FramedTcpClient.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
using Link = std::shared_ptr<FramedTcpClient>;

constexpr double HeartbeatInterval = 10;
/// No server has it, so each answers with the error that makes us load its data.
constexpr int NoConfigVersion = -1;

/// Whatever a session waits for. It ends with the session.
Routines session;
Subscriptions linkEvents;

/// The main menu is being loaded after a disconnect. Others that follow meanwhile add nothing.
bool loadingMainMenu = false;
Subscription mainMenuLoaded;

/// From any thread. The messages that came before still run first, for the last may say why.
void LoseConnection(Link link)
{
    ReceivedMessages::RunInTurn(std::move(link), [] {
        Log::Info("NetworkClient.ServerDisconnected.");
        NetworkClient::Disconnect(GetLocalizedValue("connection_lost"), true, true);
    });
}

/// From the link's threads. Whoever follows the log does so on the main one.
void WriteLog(Severity severity, const std::string &text)
{
    if (severity == Severity::Debug)
        return;
    const auto level = severity == Severity::Info   ? Log::Level::Info
                       : severity == Severity::Warn ? Log::Level::Warning
                                                    : Log::Level::Error;
    MainThreadDispatcher::ExecuteOnMainThread([level, text] { Log::Write(level, text); });
}

void LogException(const std::string &error)
{
    WriteLog(Severity::Error, "NetworkClient.OnExceptionEncountered: " + error);
}

Link NewLink(const DeploymentInfo &deployment)
{
    auto link = std::make_shared<FramedTcpClient>(deployment.ServerIp, deployment.ServerPort);
    link->Settings.Logger = WriteLog;
    link->Settings.NoDelay = true;
    link->Callbacks.SyncRequestReceived = [](const SyncRequest &request) {
        return SyncResponse(request, "active");
    };
    linkEvents.Follow(link->Events.MessageReceived, [](auto &link, const auto &message) {
        ReceivedMessages::DeserializeMessage(link.shared_from_this(), message.Data.value_or(""));
    });
    // What follows from it is decided by the connect that fails, or by the end of the link.
    linkEvents.Follow(link->Events.ExceptionEncountered,
                      [](auto &, const auto &error) { LogException(error.Message()); });
    linkEvents.Follow(link->Events.ServerDisconnected,
                      [](auto &link, const auto &) { LoseConnection(link.shared_from_this()); });
    return link;
}

void ReleaseLink()
{
    session.StopAll();
    linkEvents.Clear();
    if (const auto link = std::exchange(NetworkClient::TcpClient, nullptr))
        link->Dispose();
}

Routine<> KeepAlive()
{
    do
        co_await Clock::Seconds(HeartbeatInterval);
    while (co_await NetworkClient::AttemptToReachServer());
}

/// The server cannot be reached. Perhaps it has moved, and only a newer build knows where.
Routine<> OnExceptionEncountered()
{
    co_await Clock::EndOfFrame();
    Log::Error("Are we connected: False");
    Log::Info("Trying to force update etc");
    try {
        if (co_await UpdateAvailablePopup::IsNeeded()) {
            Log::Info("We're on an outdated client. Force updating");
            UpdateAvailablePopup::Open();
            co_return;
        }
        Log::Info("We're on the latest version. No need to force update");
    } catch (const std::exception &failure) {
        Log::Error(std::string("Unable to force update: ") + failure.what());
    }
    NetworkClient::Disconnect(GetLocalizedValue("server_unresponsive"), true, true);
}

Routine<> Connect(Link link)
{
    try {
        co_await OnWorker([link] { link->Connect(); });
    } catch (const std::exception &) {
        session.Start(OnExceptionEncountered());
        co_return;
    }
    co_await Clock::EndOfFrame();
    co_await Clock::Seconds(0.05);
    Log::Info("NetworkClient.ServerConnected:");
    NetworkClient::SendSessionTicket(
        std::exchange(NetworkClient::ForceDisconnectPreviousClientOnLogin, false));
}

void ShowReason(const std::string &reason)
{
    PopupManager::Instance().ClosePopupIfActive(HardPopup::GenericPopup);
    Popups::ShowMessage(reason);
}

void ShowReasonHere(const std::string &reason)
{
    Log::Info("Not loading into main menu. Trying to show popup.");
    if (!reason.empty() && !PopupManager::Instance().PopupIsActive(HardPopup::GenericPopup))
        Popups::ShowMessage(reason);
}

void LoadMainMenu(const std::string &reason)
{
    Log::Info("Disconnecting and loading into main menu");
    Scenes::Load("MainMenu");
    loadingMainMenu = true;
    mainMenuLoaded = Scenes::OnSceneLoaded.Subscribe([reason](const std::string &scene) {
        mainMenuLoaded.Remove();
        loadingMainMenu = false;
        if (scene == "MainMenu" && !reason.empty())
            ShowReason(reason);
    });
}
} // namespace

void NetworkClient::Initialize()
{
    RegisterSessionRows();
    LoadingPopup::IsConnected = IsConnected;
    static const auto loginTimeOuts =
        LoadingPopup::OnLoginTimedOut.Subscribe([] { Disconnect({}, true, true); });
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
    ReleaseLink();
    const auto *deployment = ActiveDeployment();
    if (!deployment)
        return Log::Warning("ActiveDeploymentInfo is null!");
    loadingMainMenu = false;
    try {
        TcpClient = NewLink(*deployment);
    } catch (const std::logic_error &badAddress) {
        LogException(badAddress.what());
        return session.Start(OnExceptionEncountered());
    }
    session.Start(KeepAlive());
    session.Start(Connect(TcpClient));
}

bool NetworkClient::IsConnected()
{
    return TcpClient && TcpClient->Connected();
}

void NetworkClient::SendSessionTicket(bool forceLogIn)
{
    const auto &key = ActiveDeployment()->ServerPublicKey;
    SendData(SessionTicketMessage{
        .SessionTicket = RSAManager::EncryptString(SessionTicket, key),
        .UniqueDeviceId = RSAManager::EncryptString(Application::DeviceId(), key),
        .ClientVersion = Application::Version(),
        .ConfigVersion = float(FullReadonlyDatabase::BuiltVersion().value_or(NoConfigVersion)),
        .ForceLogIn = forceLogIn,
    });
}

Routine<bool> NetworkClient::AttemptToReachServer()
{
    Log::Info("Attempting to reach server...");
    if (!IsConnected()) {
        LoseConnection(TcpClient);
        co_return false;
    }
    const auto link = TcpClient;
    const auto sent = link->SendAsync("");
    while (sent.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        co_await Clock::Seconds(0);
    if (sent.get())
        co_return true;
    Log::Error("Failed to send heartbeat, connection may be lost.");
    LoseConnection(link);
    co_return false;
}

void NetworkClient::Disconnect(std::optional<std::string> reasonLocalized, bool raiseEvent, bool loadMainMenu)
{
    try {
        ReleaseLink();
        if (raiseEvent) {
            PopupManager::Instance().ResetState();
            OnDisconnectedFromServer(reasonLocalized ? *reasonLocalized
                                                     : GetLocalizedValue("connection_lost"));
        }
        const auto reason = reasonLocalized.value_or("");
        if (loadingMainMenu)
            Log::Info("Paused disconnection handling cause main menu is already being loaded");
        else if (loadMainMenu && Scenes::ComingScene() != "MainMenu")
            LoadMainMenu(reason);
        else
            ShowReasonHere(reason);
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception while disconnecting: ") + error.what());
        if (Scenes::ActiveScene() != "MainMenu")
            Scenes::Load("MainMenu");
    }
}

void NetworkClient::BeginWaiting()
{
    Popups::ShowLoading();
}

void NetworkClient::Send(int number, const void *message, const RecordType &type)
{
    try {
        const auto text = MessageCodec::Write(number, message, type);
        OnSending(text);
        if (!TcpClient)
            return Log::Error("Can't send data - TcpClient is null!");
        TcpClient->SendAsync(text);
    } catch (const JsonError &error) {
        Log::Error("Can't send message " + std::to_string(number) + ": " + error.what());
    }
}
