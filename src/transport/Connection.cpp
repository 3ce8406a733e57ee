#include "transport/Connection.h"

#include "transport/Errors.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/Network.h"
#include "transport/TlsSession.h"

namespace
{
/// Maximum number of received blocks that wait for the receiver. After that, nothing more is read from the
/// socket.
constexpr size_t MaxUnreadBlocks = 4;
} // namespace

/// Frames that are sent together. An error applies to all of them.
struct Connection::Batch {
    std::optional<Block> frames;
    std::int64_t messageCount = 0;
    std::int64_t payloadBytes = 0;
    bool acceptsMoreFrames = false;
    /// True if the sender waits for the result and gets the error as an exception.
    bool isAwaited = false;
    WriteErrorHandler onError; // replaces the connection's own error handler
    std::promise<bool> sent;
    std::shared_future<bool> result = sent.get_future().share();
    std::optional<std::stop_callback<std::function<void()>>> onCancel;

    void Drop()
    {
        if (isAwaited)
            sent.set_exception(std::make_exception_ptr(CancelledError()));
        else
            sent.set_value(false);
    }
};

Connection::Connection(std::shared_ptr<TcpSocket> socket, std::shared_ptr<FramedTcpStatistics> statistics,
                       WriteErrorHandler onWriteError)
    : Statistics(std::move(statistics)), socket(std::move(socket)), onWriteError(std::move(onWriteError))
{
}

void Connection::Connect(TcpSocket::Destination destination, TcpSocket::Done done)
{
    Network::RunOnSockets([self = shared_from_this(), destination, done] {
        self->socket->Connect(destination, [self, done](std::exception_ptr error) { done(error); });
    });
}

void Connection::Secure(const TlsSession &session, TcpSocket::Done done)
{
    Network::RunOnSockets([self = shared_from_this(), session, done] {
        self->socket->Secure(session, [self, done](std::exception_ptr error) { done(error); });
    });
}

bool Connection::Open()
{
    auto expected = State::New;
    if (!state.compare_exchange_strong(expected, State::Open))
        return false;
    LastActivity = Clock::now();
    Network::RunOnSockets([self = shared_from_this()] { self->WriteNext(); });
    return true;
}

bool Connection::IsSilentFor(std::chrono::milliseconds limit) const
{
    return limit.count() != 0 && Clock::now() - LastActivity.load() > limit;
}

bool Connection::IsLost()
{
    Network::RunOnSockets(
        [self = shared_from_this()] { self->isLost = self->socket->TimeSinceLastPacket() > MaxSilence; });
    return isLost;
}

void Connection::Close()
{
    if (state.exchange(State::Closed) == State::Closed)
        return;
    Network::RunOnSockets([self = shared_from_this()] { self->socket->Close(); });
    const std::lock_guard lock(writeMutex);
    for (const auto &batch : std::exchange(queuedBatches, {}))
        batch->Drop();
}

void Connection::WaitForData(std::function<void()> callback)
{
    const std::lock_guard lock(readMutex);
    onDataArrived = std::move(callback);
    PassToReceiver();
    if (!endError && !std::exchange(isReading, true))
        Network::RunOnSockets([self = shared_from_this()] { self->ReadNext(); });
}

void Connection::ReadNext()
{
    const auto block = std::make_shared<Block>(hasMuchTraffic ? Block::LargeCapacity : Block::SmallCapacity);
    const auto done = [self = shared_from_this(), block](std::exception_ptr error, size_t count) {
        block->MarkFilled(count);
        self->hasMuchTraffic = count >= Block::SmallCapacity;
        if (self->HandleReceived(std::move(*block), error))
            self->ReadNext();
    };
    socket->ReadSome(block->FreeSpace(), done);
}

bool Connection::HandleReceived(Block block, std::exception_ptr error)
{
    const std::lock_guard lock(readMutex);
    if (!block.Bytes().empty())
        receivedBlocks.push_back(std::move(block));
    else
        endError = error;
    PassToReceiver();
    return isReading = !endError && receivedBlocks.size() < MaxUnreadBlocks;
}

void Connection::PassToReceiver()
{
    if (!onDataArrived || (receivedBlocks.empty() && !endError))
        return;
    for (auto &block : receivedBlocks)
        reader.Buffer().Add(std::move(block));
    receivedBlocks.clear();
    if (endError)
        reader.Buffer().End(*endError);
    Network::ContinueOnHandlers(std::exchange(onDataArrived, nullptr));
}

std::shared_future<bool> Connection::SendAsync(const FrameMessage &header, std::string_view payload,
                                               std::stop_token token, CancelResult cancelResult)
{
    if (!token.stop_possible())
        return Queue(header, payload, nullptr);
    const auto batch = std::make_shared<Batch>();
    Queue(header, payload, batch);
    batch->onCancel.emplace(token, [self = weak_from_this(), sent = std::weak_ptr(batch), cancelResult] {
        const auto connection = self.lock();
        const auto batch = sent.lock();
        if (connection && batch)
            connection->Cancel(batch, cancelResult);
    });
    return batch->result;
}

void Connection::SendAsync(const FrameMessage &header, std::string_view payload, WriteErrorHandler onError)
{
    const auto batch = std::make_shared<Batch>();
    batch->onError = std::move(onError);
    Queue(header, payload, batch);
}

void Connection::Send(const FrameMessage &header, std::string_view payload, std::chrono::milliseconds limit)
{
    const auto batch = std::make_shared<Batch>();
    batch->isAwaited = true;
    const auto result = Queue(header, payload, batch);
    if (result.wait_for(limit) != std::future_status::ready)
        throw TimeoutError("The remote side does not read.");
    result.get();
}

size_t Connection::QueuedBytes() const
{
    const std::lock_guard lock(writeMutex);
    size_t size = 0;
    for (const auto &batch : queuedBatches)
        size += batch->frames->Bytes().size();
    return size;
}

std::shared_future<bool> Connection::Queue(const FrameMessage &header, std::string_view payload,
                                           BatchPointer ownBatch)
{
    FrameMessageBuilder::HeaderBuffer buffer;
    const auto headerBytes = FrameMessageBuilder::WriteHeader(header, buffer);
    const auto size = headerBytes.size() + payload.size();

    const std::lock_guard lock(writeMutex);
    const bool canAppend = !queuedBatches.empty() && queuedBatches.back()->acceptsMoreFrames;
    if (ownBatch) {
        ownBatch->frames.emplace(size);
        queuedBatches.push_back(std::move(ownBatch));
    } else if (!canAppend || queuedBatches.back()->frames->FreeSpace().size() < size) {
        auto &next = *queuedBatches.emplace_back(std::make_shared<Batch>());
        next.frames.emplace(std::max(size, canAppend ? Block::LargeCapacity : Block::SmallCapacity));
        next.acceptsMoreFrames = true;
    }
    auto &batch = *queuedBatches.back();
    auto result = batch.result;
    if (IsClosed()) {
        batch.Drop();
        queuedBatches.pop_back();
        return result;
    }

    batch.frames->Append(headerBytes);
    batch.frames->Append(payload);
    ++batch.messageCount;
    batch.payloadBytes += std::int64_t(payload.size());
    if (batch.isAwaited)
        sendDelay.reset();
    StartWriting();
    return result;
}

std::shared_ptr<void> Connection::DelaySending()
{
    const std::lock_guard lock(writeMutex);
    auto delay = sendDelay.lock();
    if (!delay)
        sendDelay = delay = std::shared_ptr<void>(this, [self = weak_from_this()](void *) {
            if (const auto connection = self.lock())
                connection->ResumeSending();
        });
    return delay;
}

void Connection::ResumeSending()
{
    const std::lock_guard lock(writeMutex);
    StartWriting();
}

void Connection::StartWriting()
{
    if (sendDelay.expired() && !queuedBatches.empty() && !std::exchange(isWriting, true))
        Network::RunOnSockets([self = shared_from_this()] { self->WriteNext(); });
}

void Connection::Cancel(const BatchPointer &batch, CancelResult cancelResult)
{
    const std::lock_guard lock(writeMutex);
    // Cancels only frames that are still queued. A frame that has been partly sent must be completed, because
    // the remote side would otherwise misread the next frame.
    if (std::erase(queuedBatches, batch) == 0)
        return;
    batch->isAwaited = cancelResult == CancelResult::Throws; // decides what Drop() does
    batch->Drop();
}

void Connection::WriteNext()
{
    BatchPointer batch;
    {
        const std::lock_guard lock(writeMutex);
        isWriting = !queuedBatches.empty() && sendDelay.expired();
        if (!isWriting)
            return;
        batch = std::move(queuedBatches.front());
        queuedBatches.pop_front();
    }
    socket->Write(batch->frames->Bytes(), [self = shared_from_this(), batch](std::exception_ptr error) {
        self->HandleWritten(batch, error);
        self->WriteNext();
    });
}

void Connection::HandleWritten(const BatchPointer &batch, std::exception_ptr error)
{
    if (!error) {
        Statistics->CountSent(batch->messageCount, batch->payloadBytes);
        batch->sent.set_value(true);
    } else if (IsClosed()) {
        batch->Drop();
    } else if (batch->isAwaited) {
        batch->sent.set_exception(error);
    } else {
        Network::RunOnHandlers([self = shared_from_this(), batch, error] {
            (batch->onError ? batch->onError : self->onWriteError)(self, error);
            batch->sent.set_value(false);
        });
    }
}
