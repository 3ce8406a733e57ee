#pragma once

#include "transport/Backlog.h"
#include "transport/ClientMetadata.h"
#include "transport/Connection.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FrameStream.h"
#include "transport/Network.h"

/// Reads the frames of a connection and raises the events of its `Owner`, a FramedTcpClient or
/// FramedTcpServer. Subclasses handle the status of a frame, which differs between client and server.
///
/// The receiver keeps its owner alive only while it processes received data.
template<class Owner>
class Receiver : public std::enable_shared_from_this<Receiver<Owner>>
{
public:
    virtual ~Receiver() = default;

    /// Reads frames on handler threads until the connection ends. Returns immediately.
    void StartReading()
    {
        connection->WaitForData([self = this->shared_from_this()] {
            if (const auto alive = self->weakOwner.lock())
                self->ReadFrames();
        });
    }

protected:
    /// `client` is `nullptr` if the owner is a FramedTcpClient.
    Receiver(Owner &owner, std::shared_ptr<Connection> connection, ClientPointer client)
        : owner(owner), connection(std::move(connection)), client(std::move(client))
    {
    }

    /// Returns the remote side's name for log messages.
    virtual std::string RemoteName() const = 0;
    virtual bool HasPayload(const FrameMessage &frame) const = 0;
    /// Returns false to close the connection.
    virtual bool HandleFrame(const FrameMessage &frame) = 0;
    /// Called for a stream whose payload has been copied to memory, so it can be read after the connection
    /// has ended.
    virtual void HandleCopiedStream(const StreamReceivedEventArgs &stream) = 0;
    virtual void HandleResponseError(std::exception_ptr error) = 0;
    virtual void HandleEnd() = 0;

    /// Handles a message, a sync request or a sync response. Returns false if the owner has no event handler
    /// for it.
    bool HandleData(const FrameMessage &frame)
    {
        if (frame.SyncRequest) {
            HandleSyncRequest(frame);
        } else if (frame.SyncResponse) {
            HandleSyncResponse(frame);
        } else if (owner.Events.IsUsingMessages()) {
            owner.Raise(owner.Events.MessageReceived,
                        {client,
                         {},
                         FrameCommon::ReadMessageData(frame, owner.Settings.StreamBufferSize),
                         &messageBacklog,
                         frame.TimestampUtc});
        } else if (owner.Events.IsUsingStreams()) {
            HandleStream(frame);
        } else {
            owner.Log(Severity::Error, "event handler not set for either MessageReceived or StreamReceived");
            return false;
        }
        connection->Statistics->CountReceived(1, frame.ContentLength);
        return true;
    }

    /// Runs work on another handler thread, so that reading continues in the meantime.
    void RunInParallel(std::function<void()> work)
    {
        Network::RunOnHandlers([self = this->shared_from_this(), alive = weakOwner.lock(), work] { work(); });
    }

    Owner &owner;
    const std::shared_ptr<Connection> connection;
    const ClientPointer client;

private:
    /// What to do after all available frames have been handled: wait for new frames, wait until enough
    /// messages have been processed, or stop reading.
    enum class NextStep { WaitForFrames, WaitForBacklog, End };

    void ReadFrames()
    {
        try {
            const auto nextStep = HandleArrivedFrames();
            if (nextStep != NextStep::End)
                return nextStep == NextStep::WaitForBacklog ? WaitForBacklog() : StartReading();
        } catch (...) {
            const auto error = std::current_exception();
            const auto [severity, text] = FrameCommon::DescribeReceiveError(error, RemoteName());
            owner.Log(severity, text);
            owner.Raise(owner.Events.ExceptionEncountered, {error});
        }
        connection->Responses.End();
        HandleEnd();
    }

    /// Pauses reading until enough of the received messages have been processed.
    void WaitForBacklog()
    {
        messageBacklog.CallWhenNotFull([self = this->shared_from_this()] {
            if (const auto alive = self->weakOwner.lock())
                self->ReadFrames();
        });
    }

    NextStep HandleArrivedFrames()
    {
        if (!connection->IsOpen())
            throw CancelledError(); // closed by this side in the meantime
        const FrameReader::PayloadRule rule = [this](const auto &frame) { return HasPayload(frame); };
        while (const auto *frame = connection->Reader().Next(owner.Settings.MaxHeaderSize, rule)) {
            connection->LastActivity.store(Connection::Clock::now(), std::memory_order_relaxed);
            if (!HandleFrame(*frame) || !connection->IsOpen())
                return NextStep::End;
            if (messageBacklog.IsFull())
                return NextStep::WaitForBacklog;
        }
        return NextStep::WaitForFrames;
    }

    void HandleSyncRequest(const FrameMessage &frame)
    {
        LogReceived("request", frame);
        const auto expiration = FrameCommon::GetExpirationTimestamp(frame);
        const auto request = FrameCommon::ReadSyncRequest(frame, client, owner.Settings.StreamBufferSize);
        if (DateTime::SystemNow() >= expiration)
            LogExpired("request");
        else if (const auto entry = AddToBacklog(request.Data))
            RunInParallel([this, request, entry] { SendResponse(request); });
    }

    void SendResponse(const SyncRequest &request)
    {
        const auto response = owner.Callbacks.HandleSyncRequestReceived(request);
        const auto entry = response ? AddToBacklog(response->Data) : nullptr;
        if (!entry)
            return;
        // Does not wait until the response is sent. Otherwise a remote side that sends requests but never
        // reads the responses could block all handler threads.
        connection->SendAsync(
            FrameMessageBuilder::ConstructSyncResponse(request, *response), response->Data.value_or(""),
            [self = this->shared_from_this(), entry](const auto &, std::exception_ptr error) {
                if (const auto alive = self->weakOwner.lock())
                    self->HandleResponseError(error);
            });
    }

    /// Adds a request or response to the backlog. If the remote side has sent too many requests without
    /// reading the responses, closes the connection and returns `nullptr`.
    Backlog::Entry AddToBacklog(const std::optional<std::string> &payload)
    {
        auto entry = requestBacklog.Add(payload ? payload->size() : 0);
        if (!requestBacklog.IsFull())
            return entry;
        if (connection->IsOpen()) {
            connection->Close();
            owner.Log(Severity::Warn, "disconnecting from " + RemoteName() +
                                          ", because it sends requests without reading the responses");
        }
        return nullptr;
    }

    void HandleSyncResponse(const FrameMessage &frame)
    {
        LogReceived("response", frame);
        auto response = FrameCommon::ReadSyncResponse(frame, owner.Settings.StreamBufferSize);
        if (DateTime::SystemNow() < response.ExpirationUtc)
            connection->Responses.Deliver(std::move(response));
        else
            LogExpired("response");
    }

    void HandleStream(const FrameMessage &frame)
    {
        const auto length = frame.ContentLength;
        if (length >= owner.Settings.MaxProxiedStreamSize)
            return owner.Raise(owner.Events.StreamReceived,
                               {client, {}, length, std::make_shared<FrameStream>(length, frame.DataStream)});
        auto payload =
            FrameCommon::ReadFromStream(*frame.DataStream, length, owner.Settings.StreamBufferSize);
        const auto copy = std::make_shared<MemoryStream>(std::move(payload));
        HandleCopiedStream({client, {}, length, std::make_shared<FrameStream>(length, copy)});
    }

    void LogReceived(const std::string &what, const FrameMessage &frame) const
    {
        owner.Log(Severity::Debug, (client ? RemoteName() + ' ' : "") + "synchronous " + what +
                                       " received: " + frame.ConversationGuid.ToText());
    }
    void LogExpired(const std::string &what) const
    {
        owner.Log(Severity::Debug, "expired synchronous " + what + " received and discarded" +
                                       (client ? " from " + RemoteName() : ""));
    }

    const std::weak_ptr<Owner> weakOwner = owner.weak_from_this();
    /// Limit for unfinished requests and unread responses: 32 MB. A remote side that reads its responses
    /// stays far below this limit.
    const Backlog requestBacklog{32 << 20};
    /// Limit for unprocessed messages: 1 MB. Their parsed content can take up to twenty times as much memory.
    const Backlog messageBacklog{1 << 20};
};
