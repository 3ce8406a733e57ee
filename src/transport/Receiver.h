#pragma once

#include "transport/Backlog.h"
#include "transport/ClientMetadata.h"
#include "transport/Connection.h"
#include "transport/FrameCommon.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/FrameStream.h"
#include "transport/Network.h"

/// Reads the frames of one link, one after the other, and turns them into the events of its `Owner`, a
/// client or a server. What the two sides make of a frame's status is up to their own receivers.
///
/// It keeps its owner alive only while it works on what has arrived.
template<class Owner>
class Receiver : public std::enable_shared_from_this<Receiver<Owner>>
{
public:
    virtual ~Receiver() = default;

    /// Returns at once, and reads on the threads for handlers until the link ends.
    void WaitForFrames()
    {
        connection->Receive([self = this->shared_from_this()] {
            if (const auto alive = self->weakOwner.lock())
                self->ReadFrames();
        });
    }

protected:
    /// A client has no record of the other side.
    Receiver(Owner &owner, std::shared_ptr<Connection> connection, ClientPointer client)
        : owner(owner), connection(std::move(connection)), client(std::move(client))
    {
    }

    /// The other side, for the log.
    virtual std::string Peer() const = 0;
    virtual bool CarriesPayload(const FrameMessage &frame) const = 0;
    /// False ends the link.
    virtual bool HandleFrame(const FrameMessage &frame) = 0;
    /// A stream that does not depend on the link any more.
    virtual void HandleCopiedStream(const StreamReceivedEventArgs &stream) = 0;
    virtual void AnswerFailed(std::exception_ptr error) = 0;
    virtual void Ended() = 0;

    /// A message, a question or an answer. False when the owner has no handler for it.
    bool HandleData(const FrameMessage &frame)
    {
        if (frame.SyncRequest) {
            HandleQuestion(frame);
        } else if (frame.SyncResponse) {
            HandleAnswer(frame);
        } else if (owner.Events.IsUsingMessages()) {
            owner.Raise(owner.Events.MessageReceived,
                        {client,
                         {},
                         FrameCommon::ReadMessageData(frame, owner.Settings.StreamBufferSize),
                         &unhandled,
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

    /// Beside the reading, which does not wait for it.
    void RunAside(std::function<void()> work)
    {
        Network::Run([self = this->shared_from_this(), alive = weakOwner.lock(), work] { work(); });
    }

    Owner &owner;
    const std::shared_ptr<Connection> connection;
    const ClientPointer client;

private:
    /// What the reading waits for when it has handled what it can.
    enum class Next { Frames, Room, End };

    void ReadFrames()
    {
        try {
            const auto next = HandleArrivedFrames();
            if (next != Next::End)
                return next == Next::Room ? WaitForRoom() : WaitForFrames();
        } catch (...) {
            const auto error = std::current_exception();
            const auto [severity, text] = FrameCommon::DescribeReceiveError(error, Peer());
            owner.Log(severity, text);
            owner.Raise(owner.Events.ExceptionEncountered, {error});
        }
        connection->Answers.End();
        Ended();
    }

    /// Until enough of what has been read is dealt with.
    void WaitForRoom()
    {
        unhandled.WhenThereIsRoom([self = this->shared_from_this()] {
            if (const auto alive = self->weakOwner.lock())
                self->ReadFrames();
        });
    }

    Next HandleArrivedFrames()
    {
        if (!connection->IsOpen())
            throw CancelledError(); // closed on this side while we waited
        const FrameReader::PayloadRule rule = [this](const auto &frame) { return CarriesPayload(frame); };
        while (const auto *frame = connection->Reader().Next(owner.Settings.MaxHeaderSize, rule)) {
            connection->LastActivity.store(Connection::Clock::now(), std::memory_order_relaxed);
            if (!HandleFrame(*frame) || !connection->IsOpen())
                return Next::End;
            if (unhandled.IsFull())
                return Next::Room;
        }
        return Next::Frames;
    }

    void HandleQuestion(const FrameMessage &frame)
    {
        LogReceived("request", frame);
        const auto expiration = FrameCommon::GetExpirationTimestamp(frame);
        const auto request = FrameCommon::ReadSyncRequest(frame, client, owner.Settings.StreamBufferSize);
        if (DateTime::SystemNow() >= expiration)
            LogExpired("request");
        else if (const auto entry = Owe(request.Data))
            RunAside([this, request, entry] { Answer(request); });
    }

    void Answer(const SyncRequest &request)
    {
        const auto answer = owner.Callbacks.HandleSyncRequestReceived(request);
        const auto entry = answer ? Owe(answer->Data) : nullptr;
        if (!entry)
            return;
        // Without waiting: a peer that asks and never reads would use up all threads.
        connection->SendAsync(
            FrameMessageBuilder::ConstructAnswer(request, *answer), answer->Data.value_or(""),
            [self = this->shared_from_this(), entry](const auto &, std::exception_ptr error) {
                if (const auto alive = self->weakOwner.lock())
                    self->AnswerFailed(error);
            });
    }

    /// Null, and the link ends, when the other side asks on and on without taking the answers.
    Backlog::Entry Owe(const std::optional<std::string> &payload)
    {
        auto entry = questions.Add(payload ? payload->size() : 0);
        if (!questions.IsFull())
            return entry;
        if (connection->IsOpen()) {
            connection->Close();
            owner.Log(Severity::Warn, "disconnecting from " + Peer() + ", who asks and does not read");
        }
        return nullptr;
    }

    void HandleAnswer(const FrameMessage &frame)
    {
        LogReceived("response", frame);
        auto response = FrameCommon::ReadSyncResponse(frame, owner.Settings.StreamBufferSize);
        if (DateTime::SystemNow() < response.ExpirationUtc)
            connection->Answers.Deliver(std::move(response));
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
        owner.Log(Severity::Debug, (client ? Peer() + ' ' : "") + "synchronous " + what +
                                       " received: " + frame.ConversationGuid.ToText());
    }
    void LogExpired(const std::string &what) const
    {
        owner.Log(Severity::Debug, "expired synchronous " + what + " received and discarded" +
                                       (client ? " from " + Peer() : ""));
    }

    const std::weak_ptr<Owner> weakOwner = owner.weak_from_this();
    /// Far more than a peer causes who waits for his answers.
    const Backlog questions{32 << 20};
    /// Once read, a message can take twenty times as much.
    const Backlog unhandled{1 << 20};
};
