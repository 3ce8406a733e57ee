#include "server/ClientConnections.h"

#include "base/Json.h"
#include "engine/Clock.h"
#include "engine/MainThreadDispatcher.h"
#include "engine/MainThreadLog.h"
#include "server/NetworkSimulation.h"
#include "transport/FrameMessageBuilder.h"

namespace
{
constexpr int ResponseTimeoutMilliseconds = 10'000;
constexpr size_t MaxUnreadBytes = 8 << 20;
} // namespace

/// Passes messages from the network threads to the main thread. It is shared, because network threads may
/// still use it after `ClientConnections` is destroyed.
struct ClientConnections::Inbox {
    const Handlers handlers;
    bool isOpen = true; ///< false after `ClientConnections` is destroyed; used on the main thread only

    static void Post(std::shared_ptr<Inbox> inbox, std::function<void(const Handlers &)> callback)
    {
        MainThreadDispatcher::Enqueue([inbox = std::move(inbox), callback = std::move(callback)] {
            if (inbox->isOpen)
                Log::Guard([&] { callback(inbox->handlers); });
        });
    }
    /// Calls `callback` on the main thread, after the simulated network delay for messages from clients.
    static void PostAfterDelay(std::shared_ptr<Inbox> inbox, ClientPointer client,
                               std::function<void(const Handlers &, const ClientPointer &)> callback)
    {
        Post(inbox, [inbox, client = std::move(client), callback = std::move(callback)](auto &) {
            NetworkSimulation::Transmit(NetworkSimulation::Direction::FromClient, client->Guid,
                                        [inbox, client, callback] {
                                            if (inbox->isOpen)
                                                callback(inbox->handlers, client);
                                        });
        });
    }
};

ClientConnections::ClientConnections(const std::string &address, int port, Handlers handlers)
    : inbox(std::make_shared<Inbox>(std::move(handlers))),
      server(std::make_shared<FramedTcpServer>(address, port))
{
    server->Settings.NoDelay = true;
    server->Settings.MaxUnreadBytes = MaxUnreadBytes;
    // The response to a client's sync request. It shows that the server has read everything that the client
    // sent before the request.
    server->Callbacks.SyncRequestReceived = [](auto &request) { return SyncResponse(request, "active"); };
    server->Settings.Logger = [](Severity severity, const std::string &text) {
        if (severity >= Severity::Warn)
            MainThreadLog::Write(Log::Level::Warning, text);
    };
    subscriptions.Subscribe(server->Events.MessageReceived, [inbox = inbox](auto &, const auto &message) {
        if (!message.Data || message.Data->empty())
            return; // keep-alive
        const auto json = std::make_shared<const Json>(ParseJson(*message.Data));
        Inbox::PostAfterDelay(inbox, message.Client,
                              [json, entry = message.KeepInBacklog()](auto &handlers, auto &client) {
                                  handlers.OnMessage(client, *json);
                              });
    });
    subscriptions.Subscribe(server->Events.ClientDisconnected, [inbox = inbox](auto &, const auto &event) {
        Inbox::PostAfterDelay(inbox, event.Client,
                              [](auto &handlers, auto &client) { handlers.OnDisconnected(client); });
    });
    server->Start();
}

ClientConnections::~ClientConnections()
{
    inbox->isOpen = false;
    server->Dispose();
}

void ClientConnections::Send(const Guid &client, std::string_view text)
{
    if (!server->IsClientConnected(client))
        return;
    if (std::ssize(text) > FrameMessageBuilder::MaxContentLength)
        return Log::Error("Not sent, since " + std::to_string(text.size()) + " bytes do not fit a frame: " +
                          std::string(text.substr(0, std::min<size_t>(text.find(','), 40))));
    NetworkSimulation::Transmit(NetworkSimulation::Direction::ToClient, client,
                                [server = server, client, text = std::string(text)] {
                                    try {
                                        if (server->IsClientConnected(client))
                                            server->SendAsync(client, text);
                                    } catch (const std::out_of_range &) {
                                        // The client has just disconnected, so the message is dropped.
                                    }
                                });
}

void ClientConnections::Disconnect(const Guid &client, Notice notice)
{
    const auto status = notice == Notice::Shutdown ? MessageStatus::Shutdown : MessageStatus::Removed;
    const auto end = [server = server, client, status, notice] {
        if (server->IsClientConnected(client))
            server->DisconnectClient(client, status, notice != Notice::None);
    };
    // Sends the reason after all messages that are still in flight, and then closes the connection. Without a
    // reason, closes the connection immediately.
    if (notice != Notice::None)
        return NetworkSimulation::Transmit(NetworkSimulation::Direction::ToClient, client, end);
    NetworkSimulation::Disconnect(client);
    end();
}

Routine<bool> ClientConnections::IsResponding(Guid client)
{
    // `SendAndWait` blocks, so it runs on a separate thread. It returns when the client responds, after the
    // timeout, or when the connection is lost.
    auto response = std::async(std::launch::async, [server = server, client] {
        try {
            return server->IsClientConnected(client) &&
                   server->SendAndWait(ResponseTimeoutMilliseconds, client, "are you there").Data == "active";
        } catch (const std::exception &) {
            return false;
        }
    });
    while (response.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        co_await Clock::Seconds(0.1);
    co_return response.get();
}

void ClientConnections::WhenDelivered(const Guid &client, std::function<void()> callback)
{
    const auto [entry, isNew] = callbacks.try_emplace(client);
    entry->second.push_back(std::move(callback));
    if (isNew)
        routines.Start(RequestSync(client));
}

/// Sends sync requests until all callbacks of `WhenDelivered` have been called. A response shows that the
/// client has read everything that was sent before the request.
Routine<> ClientConnections::RequestSync(Guid client)
{
    auto &waiting = callbacks[client];
    while (!waiting.empty() && server->IsClientConnected(client)) {
        const auto waitingCount = std::ptrdiff_t(waiting.size());
        if (!co_await IsResponding(client)) {
            co_await Clock::Seconds(1);
            continue;
        }
        const std::vector delivered(waiting.begin(), waiting.begin() + waitingCount);
        waiting.erase(waiting.begin(), waiting.begin() + waitingCount);
        for (const auto &callback : delivered)
            callback();
    }
    callbacks.erase(client);
}
