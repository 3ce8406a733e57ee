#include "session/ServerConnection.h"

#include "base/Json.h"
#include "engine/Clock.h"
#include "engine/MainThreadLog.h"
#include "engine/RunOnWorkerThread.h"
#include "session/ReceivedMessages.h"
#include "transport/FramedTcpClient.h"

/// Passes messages from the network threads to the main thread. Shared with the network threads, because they
/// may still run after the ServerConnection has been destroyed.
struct ServerConnection::Inbox {
    const Callbacks callbacks;
    ServerConnection *connection; ///< used only on the main thread

    static void Post(std::shared_ptr<Inbox> inbox, ClientPointer client,
                     std::function<void(const Callbacks &)> action)
    {
        ReceivedMessages::Add(
            [inbox = std::move(inbox), client = std::move(client), action = std::move(action)] {
                if (inbox->connection && inbox->connection->Client == client)
                    action(inbox->callbacks);
            });
    }
    /// Parses a message and queues it for the main thread. `backlogEntry` is released after the message has
    /// been handled.
    static void Read(std::shared_ptr<Inbox> inbox, ClientPointer client, std::string_view text, DateTime sent,
                     Backlog::Entry backlogEntry)
    {
        auto message = ParseJson(text);
        if (const auto type = MessageCodec::ReadMessageNumber(message))
            Post(std::move(inbox), std::move(client),
                 [type = *type, message = std::move(message), sent, backlogEntry = std::move(backlogEntry)](
                     const Callbacks &callbacks) { callbacks.OnMessage(type, message, sent); });
    }
    static void End(std::shared_ptr<Inbox> inbox, ClientPointer client)
    {
        Post(std::move(inbox), std::move(client), [](const Callbacks &callbacks) { callbacks.OnEnd(); });
    }
};

namespace
{
/// Forwards a log message of the connection to the game's log. Called on network threads.
void WriteLog(Severity severity, const std::string &text)
{
    if (severity == Severity::Debug)
        return;
    const auto level = severity == Severity::Info   ? Log::Level::Info
                       : severity == Severity::Warn ? Log::Level::Warning
                                                    : Log::Level::Error;
    MainThreadLog::Write(level, text);
}
} // namespace

ServerConnection::ServerConnection(Callbacks callbacks)
    : inbox(std::make_shared<Inbox>(std::move(callbacks), this))
{
}

ServerConnection::~ServerConnection()
{
    Close();
    inbox->connection = nullptr;
}

void ServerConnection::CreateClient(const std::string &address, int port)
{
    Close();
    Client = std::make_shared<FramedTcpClient>(address, port);
    Client->Settings.Logger = WriteLog;
    Client->Settings.NoDelay = true;
    Client->Callbacks.SyncRequestReceived = [](const SyncRequest &request) {
        return SyncResponse(request, "active");
    };
    events.Subscribe(Client->Events.MessageReceived, [inbox = inbox](auto &client, const auto &message) {
        Inbox::Read(inbox, client.shared_from_this(), message.Data.value_or(""), message.TimestampUtc,
                    message.KeepInBacklog());
    });
    // Only logs errors. They are handled when Connect throws or the connection ends.
    events.Subscribe(Client->Events.ExceptionEncountered, [inbox = inbox](auto &, const auto &error) {
        WriteLog(Severity::Error, inbox->callbacks.Name + ".OnExceptionEncountered: " + error.Message());
    });
    events.Subscribe(Client->Events.ServerDisconnected, [inbox = inbox](auto &client, const auto &) {
        Inbox::End(inbox, client.shared_from_this());
    });
}

Routine<> ServerConnection::Connect()
{
    co_await RunOnWorkerThread([client = Client] { client->Connect(); });
}

void ServerConnection::Close()
{
    events.Clear();
    if (const auto client = std::exchange(Client, nullptr))
        client->Dispose();
}

bool ServerConnection::IsConnected() const
{
    return Client && Client->Connected();
}

Routine<bool> ServerConnection::Send(ClientPointer client, std::string text)
{
    const auto sent = client->SendAsync(text);
    while (sent.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        co_await Clock::Seconds(0);
    co_return sent.get();
}

void ServerConnection::ReportEnd(ClientPointer client)
{
    Inbox::End(inbox, std::move(client));
}

void ServerConnection::Receive(std::string_view text) const
{
    Inbox::Read(inbox, Client, text, DateTime::SystemNow(), nullptr);
}
