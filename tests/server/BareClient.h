#pragma once

#include <gtest/gtest.h>

#include <atomic>
#include <deque>
#include <mutex>

#include "base/Json.h"
#include "base/RSAManager.h"
#include "engine/DeploymentConfig.h"
#include "messages/AccountMessages.h"
#include "messages/CombatMessages.h"
#include "tests/StepUntil.h"
#include "transport/FramedTcpClient.h"

/// A client for tests that only sends and receives messages, without any state of the game.
class BareClient
{
public:
    explicit BareClient(int port) : connection(std::make_shared<FramedTcpClient>("127.0.0.1", port))
    {
        received = connection->Events.MessageReceived.Subscribe([inbox = inbox](auto &, auto &message) {
            const std::lock_guard lock(inbox->mutex);
            inbox->messages.push_back(ParseJson(*message.Data));
        });
        ended = connection->Events.ServerDisconnected.Subscribe([inbox = inbox](auto &, auto &disconnect) {
            const std::lock_guard lock(inbox->mutex);
            inbox->disconnectReason = disconnect.Reason;
        });
        connection->Callbacks.SyncRequestReceived =
            [inbox = inbox](const SyncRequest &request) -> std::optional<SyncResponse> {
            if (inbox->isSilent)
                return {};
            return SyncResponse(request, inbox->confirmsSyncRequests ? "active" : "busy");
        };
        connection->Connect();
    }
    /// Signs in, and waits for the response. The destructor disconnects, and then releases
    /// `releasedAfterDisconnect`, whose deleter can wait for the server.
    BareClient(int port, const std::string &ticket, int configVersion,
               std::shared_ptr<void> releasedAfterDisconnect = {})
        : BareClient(port)
    {
        this->releasedAfterDisconnect = std::move(releasedAfterDisconnect);
        SignIn(ticket, configVersion);
        LoginData = Await<LoginDataMessage>();
    }
    ~BareClient() { connection->Dispose(); }

    LoginDataMessage LoginData; ///< the response to the sign-in in the constructor
    static constexpr auto Device = "device";
    std::string DeviceId = Device;

    void SignIn(const std::string &ticket, int configVersion, bool force = false, double build = 1)
    {
        const auto &key =
            DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
        Send(SessionTicketMessage{.SessionTicket = RSAManager::EncryptString(ticket, key),
                                  .UniqueDeviceId = RSAManager::EncryptString(DeviceId, key),
                                  .ClientVersion = std::to_string(build),
                                  .ConfigVersion = float(configVersion),
                                  .ForceLogIn = force});
    }
    template<AnyMessage Message>
    void Send(const Message &message)
    {
        SendText(ToJson(message));
    }
    void SendText(std::string_view text) { connection->Send(text); }

    /// Waits for the next message, which must be of this type.
    template<AnyMessage Message>
    Message Receive()
    {
        const auto arrived = [&] {
            const std::lock_guard lock(inbox->mutex);
            return !inbox->messages.empty();
        };
        if (!StepUntil(arrived))
            throw std::runtime_error("No message came");
        const std::lock_guard lock(inbox->mutex);
        const auto json = inbox->messages.front();
        inbox->messages.pop_front();
        EXPECT_EQ(MessageCodec::ReadMessageNumber(json), int(Message::Type));
        return FromJson<Message>(json);
    }
    /// Waits for a message of this type, and returns the oldest one. Other messages stay in the inbox. The
    /// game clock is paused if `secondsPerFrame` is 0. Otherwise each frame advances it by this time, and
    /// waits until the server has handled all requests.
    template<AnyMessage Message>
    Message Await(double secondsPerFrame = 0)
    {
        std::optional<Message> message;
        const auto arrived = [&] {
            if (secondsPerFrame > 0)
                Synchronize();
            return (message = Take<Message>()).has_value();
        };
        if (!StepUntil(arrived, secondsPerFrame))
            throw std::runtime_error("No message of kind " + std::to_string(int(Message::Type)) + " came");
        return *message;
    }
    /// Returns the oldest message of this type, or `std::nullopt` if none has arrived yet.
    template<AnyMessage Message>
    std::optional<Message> Take()
    {
        const std::lock_guard lock(inbox->mutex);
        const auto found =
            std::ranges::find(inbox->messages, int(Message::Type), MessageCodec::ReadMessageNumber);
        if (found == inbox->messages.end())
            return std::nullopt;
        const auto message = FromJson<Message>(*found);
        inbox->messages.erase(found);
        return message;
    }
    /// Waits until the server has handled all requests, and all its messages have arrived. Call this before
    /// checking that a message was not sent.
    void Synchronize()
    {
        Send(RequestPvmStatsMessage()); // the server always responds, and in order
        Await<PvmStatsMessage>();
    }
    /// Waits until the server closes the connection, and returns the reason. Returns `std::nullopt` if the
    /// connection stays open.
    std::optional<DisconnectReason> WaitForDisconnect()
    {
        const auto getReason = [&] {
            const std::lock_guard lock(inbox->mutex);
            return inbox->disconnectReason;
        };
        StepUntil([&] { return getReason().has_value(); });
        return getReason();
    }
    bool IsDisconnected() { return WaitForDisconnect().has_value(); }
    /// Makes the client respond to sync requests with an error. The server then closes the connection
    /// immediately.
    void FailSyncRequests() { inbox->confirmsSyncRequests = false; }
    /// Makes the client ignore sync requests. The server waits for a response until a timeout, and then
    /// closes the connection.
    void IgnoreSyncRequests() { inbox->isSilent = true; }

private:
    std::shared_ptr<void> releasedAfterDisconnect; // declared first, so that it is destroyed last
    struct Inbox {
        std::mutex mutex;
        std::deque<Json> messages;
        std::optional<DisconnectReason> disconnectReason;
        std::atomic<bool> confirmsSyncRequests = true, isSilent = false;
    };
    std::shared_ptr<Inbox> inbox = std::make_shared<Inbox>();
    std::shared_ptr<FramedTcpClient> connection;
    Subscription received, ended;
};
