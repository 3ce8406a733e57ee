#include "transport/Connection.h"

#include <boost/asio/post.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>

#include "transport/Errors.h"
#include "transport/FrameMessageBuilder.h"
#include "transport/Network.h"

namespace asio = boost::asio;
using boost::system::error_code;

namespace
{
/// Frames are gathered up to about this size. More would only wait for each other.
constexpr size_t FullShipment = 256 * 1024;

/// How much is read from the line at once, and how often before the reader has taken any of it.
constexpr size_t BlockSize = 64 * 1024;
constexpr size_t MostBlocks = 8;

std::exception_ptr ErrorOf(const error_code &error)
{
    if (error == asio::error::operation_aborted)
        return std::make_exception_ptr(CancelledError("The connection was closed."));
    return std::make_exception_ptr(IoError(error.message()));
}
} // namespace

/// Frames that go out together and share one result.
struct Connection::Shipment {
    std::string bytes;
    std::int64_t messages = 0;
    std::int64_t payloadBytes = 0;
    std::promise<bool> sent;
    std::shared_future<bool> result = sent.get_future().share();
    /// Its sender wants it on its own: he waits for it, or may call it off.
    bool isSeparate = false;
    bool isAwaited = false;
    std::optional<std::stop_callback<std::function<void()>>> whenCancelled;
};

Connection::Connection(std::shared_ptr<FramedTcpStatistics> statistics, WriteFailure writeFailed,
                       Socket socket)
    : Statistics(std::move(statistics)), socket(std::move(socket)), writeFailed(std::move(writeFailed))
{
}

Connection::Socket Connection::NewSocket()
{
    return Socket(Network::Io());
}

asio::awaitable<void> Connection::Connect(std::vector<asio::ip::tcp::endpoint> addresses, int localPort,
                                          bool noDelay)
{
    const auto self = shared_from_this();
    error_code error = asio::error::host_not_found;
    for (const auto &address : addresses) {
        if (IsClosed())
            throw CancelledError("The connection was closed.");
        socket = NewSocket();
        socket.open(address.protocol());
        socket.set_option(asio::socket_base::linger(true, 0));
        socket.set_option(asio::ip::tcp::no_delay(noDelay));
        if (localPort != 0)
            socket.bind({address.protocol(), std::uint16_t(localPort)});
        co_await socket.async_connect(address, asio::redirect_error(asio::use_awaitable, error));
        if (!error)
            co_return;
    }
    std::rethrow_exception(ErrorOf(error));
}

bool Connection::Open()
{
    auto expected = State::New;
    return state.compare_exchange_strong(expected, State::Open);
}

void Connection::Close()
{
    if (state.exchange(State::Closed) == State::Closed)
        return;
    asio::post(Network::Io(), [self = shared_from_this()] {
        error_code ignored;
        self->socket.close(ignored);
    });
    std::deque<ShipmentPointer> dropped;
    {
        const std::lock_guard lock(mutex);
        dropped.swap(waiting);
    }
    for (const auto &shipment : dropped)
        Fail(shipment, ErrorOf(asio::error::operation_aborted));
}

void Connection::Receive(std::function<void()> then)
{
    const std::lock_guard lock(mutex);
    whenArrived = std::move(then);
    HandOver();
    if (!lineEnd && !std::exchange(reading, true))
        asio::post(Network::Io(), [self = shared_from_this()] { self->ReadNext(); });
}

void Connection::ReadNext()
{
    auto bytes = std::make_unique_for_overwrite<char[]>(BlockSize);
    const auto room = asio::buffer(bytes.get(), BlockSize);
    socket.async_read_some(room, [self = shared_from_this(),
                                  bytes = std::move(bytes)](const error_code &error, size_t count) mutable {
        const std::lock_guard lock(self->mutex);
        if (error)
            self->lineEnd = error;
        else
            self->arrived.push_back({std::move(bytes), count});
        self->HandOver();
        self->reading = !error && self->arrived.size() < MostBlocks;
        if (self->reading)
            self->ReadNext();
    });
}

void Connection::HandOver()
{
    if (!whenArrived || (arrived.empty() && !lineEnd))
        return;
    for (auto &block : arrived)
        reader.Buffer().Add(std::move(block));
    arrived.clear();
    if (lineEnd)
        reader.Buffer().End(lineEnd == asio::error::eof ? nullptr : ErrorOf(lineEnd));
    Network::RunNext(std::exchange(whenArrived, nullptr));
}

std::shared_future<bool> Connection::SendAsync(const FrameMessage &header, std::string_view payload,
                                               std::stop_token token)
{
    if (!token.stop_possible())
        return Queue(header, payload, nullptr)->result;
    const auto shipment = std::make_shared<Shipment>();
    shipment->isSeparate = true;
    Queue(header, payload, shipment);
    shipment->whenCancelled.emplace(token, [self = weak_from_this(), wanted = std::weak_ptr(shipment)] {
        const auto link = self.lock();
        const auto shipment = wanted.lock();
        if (!link || !shipment)
            return;
        const std::unique_lock lock(link->mutex);
        // Once the first byte is out, the rest must follow: the peer would take the next frame for it.
        if (std::erase(link->waiting, shipment) > 0)
            link->Fail(shipment, ErrorOf(asio::error::operation_aborted));
    });
    return shipment->result;
}

void Connection::Send(const FrameMessage &header, std::string_view payload, std::chrono::milliseconds limit)
{
    const auto shipment = std::make_shared<Shipment>();
    shipment->isSeparate = shipment->isAwaited = true;
    Queue(header, payload, shipment);
    if (shipment->result.wait_for(limit) != std::future_status::ready)
        throw TimeoutError("The other side does not read.");
    shipment->result.get();
}

Connection::ShipmentPointer Connection::Queue(const FrameMessage &header, std::string_view payload,
                                              ShipmentPointer separate)
{
    std::unique_lock lock(mutex);
    auto shipment = std::move(separate);
    if (!shipment && !waiting.empty() && !waiting.back()->isSeparate &&
        waiting.back()->bytes.size() < FullShipment)
        shipment = waiting.back();
    else
        waiting.push_back(shipment = shipment ? shipment : std::make_shared<Shipment>());
    if (shipment->bytes.empty())
        shipment->bytes.swap(spare);
    FrameMessageBuilder::AppendHeaderBytes(shipment->bytes, header);
    shipment->bytes += payload;
    ++shipment->messages;
    shipment->payloadBytes += std::int64_t(payload.size());

    if (IsClosed()) {
        std::erase(waiting, shipment);
        Fail(shipment, ErrorOf(asio::error::operation_aborted));
    } else if (!std::exchange(writing, true)) {
        asio::post(Network::Io(), [self = shared_from_this()] { self->WriteNext(); });
    }
    return shipment;
}

void Connection::WriteNext()
{
    ShipmentPointer shipment;
    {
        const std::lock_guard lock(mutex);
        writing = !waiting.empty();
        if (!writing)
            return;
        shipment = std::move(waiting.front());
        waiting.pop_front();
    }
    const auto bytes = asio::buffer(shipment->bytes);
    asio::async_write(socket, bytes, [self = shared_from_this(), shipment](const error_code &error, size_t) {
        if (error) {
            self->Fail(shipment, ErrorOf(error));
        } else {
            self->Statistics->CountSent(shipment->messages, shipment->payloadBytes);
            shipment->sent.set_value(true);
            self->Reuse(std::move(shipment->bytes));
        }
        self->WriteNext();
    });
}

void Connection::Reuse(std::string buffer)
{
    buffer.clear();
    const std::lock_guard lock(mutex);
    if (buffer.capacity() > spare.capacity())
        spare = std::move(buffer);
}

void Connection::Fail(const ShipmentPointer &shipment, std::exception_ptr error)
{
    if (shipment->isAwaited)
        return shipment->sent.set_exception(error);
    Network::Run([self = shared_from_this(), shipment, error] {
        try {
            shipment->sent.set_value(self->writeFailed(error));
        } catch (...) {
            shipment->sent.set_exception(std::current_exception());
        }
    });
}
