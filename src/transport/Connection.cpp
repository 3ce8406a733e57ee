#include "transport/Connection.h"

#include "transport/Errors.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/Network.h"
#include "transport/TlsSession.h"

namespace
{
/// Maximum number of received blocks that are stored before the receiver has read them.
constexpr size_t MostBlocks = 4;
} // namespace

/// Frames that are sent together and share one result.
struct Connection::Shipment {
    std::optional<Block> frames;
    std::int64_t messages = 0;
    std::int64_t payloadBytes = 0;
    bool takesMore = false;
    /// True if the sender waits for the result and gets the error as an exception.
    bool isAwaited = false;
    WriteFailure failed; // replaces the connection's own error handler
    std::promise<bool> sent;
    std::shared_future<bool> result = sent.get_future().share();
    std::optional<std::stop_callback<std::function<void()>>> whenCalledOff;

    void Drop()
    {
        if (isAwaited)
            sent.set_exception(std::make_exception_ptr(CancelledError()));
        else
            sent.set_value(false);
    }
};

Connection::Connection(std::shared_ptr<TcpSocket> line, std::shared_ptr<FramedTcpStatistics> statistics,
                       WriteFailure writeFailed)
    : Statistics(std::move(statistics)), line(std::move(line)), writeFailed(std::move(writeFailed))
{
}

void Connection::Connect(TcpSocket::Destination destination, TcpSocket::Done done)
{
    Network::RunOnSockets([self = shared_from_this(), destination, done] {
        self->line->Connect(destination, [self, done](std::exception_ptr error) { done(error); });
    });
}

void Connection::Secure(const TlsSession &session, TcpSocket::Done done)
{
    Network::RunOnSockets([self = shared_from_this(), session, done] {
        self->line->Secure(session, [self, done](std::exception_ptr error) { done(error); });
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

bool Connection::IsDead()
{
    Network::RunOnSockets(
        [self = shared_from_this()] { self->isDead = self->line->Silence() > SilenceLimit; });
    return isDead;
}

void Connection::Close()
{
    if (state.exchange(State::Closed) == State::Closed)
        return;
    Network::RunOnSockets([self = shared_from_this()] { self->line->Close(); });
    const std::lock_guard lock(writeMutex);
    for (const auto &shipment : std::exchange(waiting, {}))
        shipment->Drop();
}

void Connection::Receive(std::function<void()> then)
{
    const std::lock_guard lock(readMutex);
    whenArrived = std::move(then);
    HandOver();
    if (!lineEnd && !std::exchange(isReading, true))
        Network::RunOnSockets([self = shared_from_this()] { self->ReadNext(); });
}

void Connection::ReadNext()
{
    const auto block = std::make_shared<Block>(isBurst ? Block::Large : Block::Small);
    const auto done = [self = shared_from_this(), block](std::exception_ptr error, size_t count) {
        block->Grow(count);
        self->isBurst = count >= Block::Small;
        if (self->Arrived(std::move(*block), error))
            self->ReadNext();
    };
    line->ReadSome(block->Free(), done);
}

bool Connection::Arrived(Block block, std::exception_ptr error)
{
    const std::lock_guard lock(readMutex);
    if (!block.Bytes().empty())
        arrived.push_back(std::move(block));
    else
        lineEnd = error;
    HandOver();
    return isReading = !lineEnd && arrived.size() < MostBlocks;
}

void Connection::HandOver()
{
    if (!whenArrived || (arrived.empty() && !lineEnd))
        return;
    for (auto &block : arrived)
        reader.Buffer().Add(std::move(block));
    arrived.clear();
    if (lineEnd)
        reader.Buffer().End(*lineEnd);
    Network::RunNext(std::exchange(whenArrived, nullptr));
}

std::shared_future<bool> Connection::SendAsync(const FrameMessage &header, std::string_view payload,
                                               std::stop_token token, CalledOff calledOff)
{
    if (!token.stop_possible())
        return Queue(header, payload, nullptr);
    const auto shipment = std::make_shared<Shipment>();
    Queue(header, payload, shipment);
    shipment->whenCalledOff.emplace(token,
                                    [self = weak_from_this(), sent = std::weak_ptr(shipment), calledOff] {
                                        const auto connection = self.lock();
                                        const auto shipment = sent.lock();
                                        if (connection && shipment)
                                            connection->CallOff(shipment, calledOff);
                                    });
    return shipment->result;
}

void Connection::SendAsync(const FrameMessage &header, std::string_view payload, WriteFailure failed)
{
    const auto shipment = std::make_shared<Shipment>();
    shipment->failed = std::move(failed);
    Queue(header, payload, shipment);
}

void Connection::Send(const FrameMessage &header, std::string_view payload, std::chrono::milliseconds limit)
{
    const auto shipment = std::make_shared<Shipment>();
    shipment->isAwaited = true;
    const auto result = Queue(header, payload, shipment);
    if (result.wait_for(limit) != std::future_status::ready)
        throw TimeoutError("The other side does not read.");
    result.get();
}

size_t Connection::Unwritten() const
{
    const std::lock_guard lock(writeMutex);
    size_t size = 0;
    for (const auto &shipment : waiting)
        size += shipment->frames->Bytes().size();
    return size;
}

std::shared_future<bool> Connection::Queue(const FrameMessage &header, std::string_view payload,
                                           ShipmentPointer own)
{
    FrameMessageBuilder::HeaderRoom room;
    const auto head = FrameMessageBuilder::WriteHeader(header, room);
    const auto size = head.size() + payload.size();

    const std::lock_guard lock(writeMutex);
    const bool isGathering = !waiting.empty() && waiting.back()->takesMore;
    if (own) {
        own->frames.emplace(size);
        waiting.push_back(std::move(own));
    } else if (!isGathering || waiting.back()->frames->Free().size() < size) {
        auto &next = *waiting.emplace_back(std::make_shared<Shipment>());
        next.frames.emplace(std::max(size, isGathering ? Block::Large : Block::Small));
        next.takesMore = true;
    }
    auto &shipment = *waiting.back();
    auto result = shipment.result;
    if (IsClosed()) {
        shipment.Drop();
        waiting.pop_back();
        return result;
    }

    shipment.frames->Append(head);
    shipment.frames->Append(payload);
    ++shipment.messages;
    shipment.payloadBytes += std::int64_t(payload.size());
    if (shipment.isAwaited)
        hold.reset();
    BeginToWrite();
    return result;
}

std::shared_ptr<void> Connection::Hold()
{
    const std::lock_guard lock(writeMutex);
    auto held = hold.lock();
    if (!held)
        hold = held = std::shared_ptr<void>(this, [self = weak_from_this()](void *) {
            if (const auto connection = self.lock())
                connection->LetGo();
        });
    return held;
}

void Connection::LetGo()
{
    const std::lock_guard lock(writeMutex);
    BeginToWrite();
}

void Connection::BeginToWrite()
{
    if (hold.expired() && !waiting.empty() && !std::exchange(isWriting, true))
        Network::RunOnSockets([self = shared_from_this()] { self->WriteNext(); });
}

void Connection::CallOff(const ShipmentPointer &shipment, CalledOff calledOff)
{
    const std::lock_guard lock(writeMutex);
    // A frame that is partly sent cannot be cancelled, because the remote side would read the next frame as
    // its rest.
    if (std::erase(waiting, shipment) == 0)
        return;
    shipment->isAwaited = calledOff == CalledOff::Throws;
    shipment->Drop();
}

void Connection::WriteNext()
{
    ShipmentPointer shipment;
    {
        const std::lock_guard lock(writeMutex);
        isWriting = !waiting.empty() && hold.expired();
        if (!isWriting)
            return;
        shipment = std::move(waiting.front());
        waiting.pop_front();
    }
    line->Write(shipment->frames->Bytes(), [self = shared_from_this(), shipment](std::exception_ptr error) {
        self->Written(shipment, error);
        self->WriteNext();
    });
}

void Connection::Written(const ShipmentPointer &shipment, std::exception_ptr error)
{
    if (!error) {
        Statistics->CountSent(shipment->messages, shipment->payloadBytes);
        shipment->sent.set_value(true);
    } else if (IsClosed()) {
        shipment->Drop();
    } else if (shipment->isAwaited) {
        shipment->sent.set_exception(error);
    } else {
        Network::Run([self = shared_from_this(), shipment, error] {
            (shipment->failed ? shipment->failed : self->writeFailed)(self, error);
            shipment->sent.set_value(false);
        });
    }
}
