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

/// A client that knows nothing but frames and messages.
class BareClient
{
public:
    explicit BareClient(int port) : link(std::make_shared<FramedTcpClient>("127.0.0.1", port))
    {
        received = link->Events.MessageReceived.Subscribe([inbox = inbox](auto &, auto &message) {
            const std::lock_guard lock(inbox->mutex);
            inbox->messages.push_back(ParseJson(*message.Data));
        });
        ended = link->Events.ServerDisconnected.Subscribe([inbox = inbox](auto &, auto &end) {
            const std::lock_guard lock(inbox->mutex);
            inbox->end = end.Reason;
        });
        link->Callbacks.SyncRequestReceived =
            [inbox = inbox](const SyncRequest &request) -> std::optional<SyncResponse> {
            if (inbox->isSilent)
                return {};
            return SyncResponse(request, inbox->answersProbes ? "active" : "busy");
        };
        link->Connect();
    }
    /// Signs in, and waits for the login data. `end` goes when the link has gone.
    BareClient(int port, const std::string &ticket, int configVersion, std::shared_ptr<void> end = {})
        : BareClient(port)
    {
        this->end = std::move(end);
        SignIn(ticket, configVersion);
        LoginData = Await<LoginDataMessage>();
    }
    ~BareClient() { link->Dispose(); }

    LoginDataMessage LoginData; ///< of that sign-in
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
    void SendText(std::string_view text) { link->Send(text); }

    /// The next message, which must be of that kind.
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
        EXPECT_EQ(MessageCodec::KindOf(json), int(Message::Type));
        return FromJson<Message>(json);
    }
    /// The oldest message of that kind; others stay for later. So take, or `Synchronize` for, whatever is
    /// told more than once. The game's time stands while it waits, unless it is told how fast to go on; even
    /// then it stands for what is on its way, or more might have happened than the message says.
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
    /// The same without waiting.
    template<AnyMessage Message>
    std::optional<Message> Take()
    {
        const std::lock_guard lock(inbox->mutex);
        const auto found = std::ranges::find(inbox->messages, int(Message::Type), MessageCodec::KindOf);
        if (found == inbox->messages.end())
            return std::nullopt;
        const auto message = FromJson<Message>(*found);
        inbox->messages.erase(found);
        return message;
    }
    /// Until the server has handled all that was sent, and everything that it has told is here. Only then
    /// does it mean something that a message cannot be taken.
    void Synchronize()
    {
        Send(RequestPvmStatsMessage()); // which is always answered, in its turn
        Await<PvmStatsMessage>();
    }
    /// Nothing when the link stays up.
    std::optional<DisconnectReason> WhyCutOff()
    {
        const auto end = [&] {
            const std::lock_guard lock(inbox->mutex);
            return inbox->end;
        };
        StepUntil([&] { return end().has_value(); });
        return end();
    }
    bool IsCutOff() { return WhyCutOff().has_value(); }
    /// So that the server takes the line for dead as soon as it asks.
    void StopAnsweringProbes() { inbox->answersProbes = false; }
    /// So that it waits for an answer first.
    void FallSilent() { inbox->isSilent = true; }

private:
    std::shared_ptr<void> end; // first, so that it is the last to go
    struct Inbox {
        std::mutex mutex;
        std::deque<Json> messages;
        std::optional<DisconnectReason> end;
        std::atomic<bool> answersProbes = true, isSilent = false;
    };
    std::shared_ptr<Inbox> inbox = std::make_shared<Inbox>();
    std::shared_ptr<FramedTcpClient> link;
    Subscription received, ended;
};
